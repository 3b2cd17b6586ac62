#include "game/quests/journal/UIQuestElement.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/ui/UIScrollView.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/sound/AudioManager.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextUtils.h"
#include "game/core/GameSettings.h"
#include "game/economy/gifts/RewardFlights.h"
#include "game/player/Player.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/journal/UIBaseJournalWindow.h"
#include "game/quests/journal/UIQuestJournal.h"

DESCRIBE(UIQuestElement) {
    type.Base<Component>();
    type.Fields<&UIQuestElement::questImage, &UIQuestElement::questTitle, &UIQuestElement::goStages,
                &UIQuestElement::stagesSlider, &UIQuestElement::stagesTextElement, &UIQuestElement::goTimer,
                &UIQuestElement::timerSlider, &UIQuestElement::timerTextElement, &UIQuestElement::timerUpdater,
                &UIQuestElement::finishCoinsButton, &UIQuestElement::finishUsingCoinsButtonTextElement,
                &UIQuestElement::goFinishZeroQuest, &UIQuestElement::goCompleteButton, &UIQuestElement::startLook,
                &UIQuestElement::buttonPanel, &UIQuestElement::templateSimpleButton, &UIQuestElement::KeyIcon,
                &UIQuestElement::KeyWaypoints, &UIQuestElement::spawnAnimation, &UIQuestElement::buttonDoAnimation,
                &UIQuestElement::checkMarkDoAnimationOpen, &UIQuestElement::checkMarkDoAnimationClose,
                &UIQuestElement::itemDoAnimation>();
    type.Operation("OnButtonCompleteClick", &UIQuestElement::OnButtonCompleteClick);
    type.Operation("OnSpeedUpButtonClick", &UIQuestElement::OnSpeedUpButtonClick);
    type.Operation("OnButtonFinishClick", &UIQuestElement::OnButtonFinishClick);
    type.Operation("OnButtonForceFinishClick", &UIQuestElement::OnButtonForceFinishClick);
}

using State = Quests::Quest::State;

static void SetActive(SceneObject* part, bool value) {
    if (part) part->SetActive(value);
}

// --- what it shows

const Quests::QuestGroup* UIQuestElement::Group() const {
    const auto& all = Quests::QuestSystem::Instance()->AllQuestGroups;
    auto found = std::find_if(all.begin(), all.end(), [&](auto* group) { return group->GroupId == groupId; });
    return found == all.end() ? nullptr : *found;
}

void UIQuestElement::UpdateCurrentQuest() {
    const Quests::QuestGroup* group = Group();
    Quests::Quest* now = group ? group->GetAvalailableQuest() : nullptr;
    if (now != quest) SetQuest(now);
    UpdateButtons();
    UpdateTexts();
}

void UIQuestElement::SetQuest(Quests::Quest* newQuest) {
    quest = newQuest;
    if (!quest) return;
    object->name = quest->Id;
    questImage->sprite = AssetBundlesLoader::Instance()->GetResourceAsset<Sprite>("commonresources", "UI/QuestIcons", quest->GetQuestIconName(), "png", true);
    questImage->SetEnabled(questImage->sprite);
    ShowPrice();
    UpdateStages();
}

void UIQuestElement::ShowPrice() {
    constexpr float kTwoBesideEachOther = 0.7f;
    const float scale = quest->PriceCurrency.size() > 1 ? kTwoBesideEachOther : 1;
    templateSimpleButton->object->Parent()->SetLocalScale({scale, scale, 1});
    for (auto& [type, view] : _uiCurrencys) view->object->SetActive(false);
    for (auto& [type, amount] : quest->PriceCurrency) {
        Ref<UICurrencyItem>& view = _uiCurrencys[type];
        if (!view) view = Clone(templateSimpleButton.Get(), templateSimpleButton->object->Parent());
        view->SetType(type);
        view->SetText(std::to_string(amount));
        view->object->SetActive(!quest->IsPaid);
    }
}

void UIQuestElement::UpdateStages() {
    const Quests::QuestGroup* group = Group();
    const bool hasStages = group && !group->IsSingleQuestGroup();
    SetActive(goStages, hasStages);
    if (!hasStages || !goStages) return;
    const int all = group->GetGuestsCount(), done = group->GetCompletedGuestsCount();
    stagesSlider->SetLimits(0, static_cast<float>(all));
    stagesSlider->SetValue(static_cast<float>(done));
    stagesTextElement->text = FormatText("{0} / {1}", done, all);
}

void UIQuestElement::UpdateTexts() {
    if (quest) questTitle->text = Language::Get(FormatText("{0}.Title", quest->Id), "Quests");
}

void UIQuestElement::UpdateButtons() {
    buttonPanel->SetLocalScale({1, 1, 1});
    if (!quest || !quest->IsOpen()) return;
    const bool isNew = quest->Status == State::Available, takesTime = !isNew && quest->TakesTime();
    const bool hasPrice = !quest->PriceCurrency.empty();
    SetActive(goCompleteButton, isNew && hasPrice);
    SetActive(goFinishZeroQuest, isNew ? !hasPrice : !takesTime);
    SetActive(goTimer, takesTime);
    SetActive(finishCoinsButton, takesTime);
    if (isNew) ShowPrice();
    if (takesTime) timerUpdater->StartUpdater([this] { UpdateTimer(); }, 1);
}

void UIQuestElement::UpdateTimer() {
    if (!quest || !quest->TakesTime()) {
        timerUpdater->StopUpdater();
        UpdateButtons();
        return UpdateTexts();
    }
    const int left = quest->GetRemainingTime();
    timerTextElement->text = TextUtils::SecondsToText(left);
    finishUsingCoinsButtonTextElement->text = std::to_string(quest->GetSkipPrice());
    if (timerSlider) timerSlider->SetNormalized(1 - static_cast<float>(left) / static_cast<float>(std::max(1, quest->DurationTotal)));
}

bool UIQuestElement::CanGoOn() const { return quest && UIQuestJournal::CanGoOn(*quest); }

void UIQuestElement::SetMain(bool isMain) {
    if (startLook) startLook->SetState(quest && quest->IsPaid ? 2 : isMain);
}

bool UIQuestElement::ShouldHideQuestElement() const {
    const Quests::QuestGroup* group = Group();
    return quest && group && quest->DurationTotal <= 0 && group->GetCompletedGuestsCount() >= group->GetGuestsCount() - 1;
}

// --- how it moves

static void PlaySound(const char* name) {
    if (AudioManager* sounds = AudioManager::Instance()) sounds->PlayDefaultUISound(name);
}

Tween UIQuestElement::FlyIn(SoftCurrencyType type) {
    SceneObject* counter = GameObjectExtensions::GetItemOnGameUI(type);
    SceneObject* goal = _uiCurrencys[type] ? _uiCurrencys[type]->GetIconTransform() : nullptr;
    auto* window = object->GetAbove<UIBaseJournalWindow>();
    if (!counter || !goal || !window) return {};
    SceneObject* coin = Clone(counter, window->object, Keep::WorldPlace);
    coin->SetPosition(counter->Position());
    coin->SetActive(false);
    std::vector<Vec3> way{counter->Position()};
    if (!KeyWaypoints.empty()) way.push_back(KeyWaypoints.front()->Position());
    way.push_back(goal->Position());
    const float size = UIRect::Of(*goal).Height() / std::max(1.f, UIRect::Of(*counter).Height());
    return Tween::Follow(coin, Path(std::move(way)), 0.5f)
        .OnStart(coin, [coin, size] { coin->SetActive(true), Tween::Scale(coin, size, 0.5f); })
        .Then(coin, [coin] { Destroy(coin); });
}

Sequence UIQuestElement::FlyInAll() {
    Sequence flights;
    if (quest && !quest->IsPaid)
        for (auto& [type, amount] : quest->PriceCurrency) flights.Append(FlyIn(type));
    return flights;
}

void UIQuestElement::PlayFlyingCurrency(std::function<void()> then) { FlyInAll().Call(std::move(then)); }

void UIQuestElement::PlayStartQuestAnimation(std::function<void()> then) {
    Sequence all = FlyInAll();
    if (buttonDoAnimation) all.Append(buttonDoAnimation->Restart());
    all.Call(std::move(then));
    PlaySound("ui_task_get");
}

Tween UIQuestElement::PlaySpawn() {
    object->SetLocalScale({0, 0, 0});
    PlaySound("ui_task");
    return spawnAnimation ? spawnAnimation->Restart() : Tween::Scale(object, 1, 0.3f);
}

// As it stands before anything in it moves.
void UIQuestElement::Straighten() {
    for (SceneObject* part : {object, buttonPanel.Get(), itemDoAnimation ? itemDoAnimation->object : nullptr,
                              checkMarkDoAnimationClose ? checkMarkDoAnimationClose->object : nullptr})
        if (part) part->SetLocalScale({1, 1, 1});
    if (checkMarkDoAnimationOpen) checkMarkDoAnimationOpen->object->SetLocalScale({0, 0, 1});
}

Tween UIQuestElement::PlayRemoval() {
    Straighten();
    Sequence all;
    for (auto& part : {buttonDoAnimation, checkMarkDoAnimationOpen, checkMarkDoAnimationClose, itemDoAnimation})
        if (part) all.Append(part->Restart());
    PlaySound("ui_task");
    return all;
}

// It lies as far down in what is seen as it lies in the whole list.
void UIQuestElement::ScrollIntoView() {
    auto* list = object->GetAbove<UIScrollView>();
    if (!list || !list->content) return;
    const UIRect& all = *list->content;
    list->SetVerticalPosition(std::clamp(all.object->ToLocal(object->Position()).y / std::max(all.Height(), 1.f) + all.Pivot().y, 0.f, 1.f));
}

// --- its buttons

void UIQuestElement::OnButtonCompleteClick() { ParentWindow->OnButtonComplete(*this); }
void UIQuestElement::OnSpeedUpButtonClick() { ParentWindow->OnSpeedUpButton(*this); }
void UIQuestElement::OnButtonFinishClick() { ParentWindow->OnButtonFinish(*this); }
void UIQuestElement::OnButtonForceFinishClick() { ParentWindow->OnButtonForceFinish(*this); }
