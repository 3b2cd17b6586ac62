#include "game/events/infinity/UIInfinityLevelsPopup.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/economy/gifts/UIRewardTooltipPopup.h"
#include "game/events/infinity/InfinityLevelsEventItem.h"
#include "game/events/windows/UIEventWay.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIInfinityLevelsEventItemHandler) { type.Base<UIEventHandler>(); }
DESCRIBE(UIMatch3ButtonInfinityLevelsEventItemHandler) {
    type.Base<UIInfinityLevelsEventItemHandler>();
    type.Field<&UIMatch3ButtonInfinityLevelsEventItemHandler::match3Button>();
}
DESCRIBE(UIInfinityLevelsPopup) {
    type.Base<UISpecialEventPopup>();
    type.Fields<&UIInfinityLevelsPopup::eventSystem, &UIInfinityLevelsPopup::stageText, &UIInfinityLevelsPopup::uiGift,
                &UIInfinityLevelsPopup::presetManager>();
    type.Operation("ShowRewardTooltip", &UIInfinityLevelsPopup::ShowRewardTooltip);
}

InfinityLevelEventPart* UIInfinityLevelsPopup::Levels() const { return m_SpecialEvent->GetPart<InfinityLevelEventPart>(); }

InfinityLevelsEventItem& UIInfinityLevelsPopup::Road() const { return static_cast<InfinityLevelsEventItem&>(*m_SpecialEvent); }

void UIInfinityLevelsPopup::InitElements() {
    if (std::exchange(isInit, true)) return;
    eventSystem->Call<UIInfinityLevelsEventItemHandler>([this](auto& handler) { handler.OnInit(Road()); });
}

void UIInfinityLevelsPopup::OnStartLevel() {
    UISpecialEventPopup::OnStartLevel();
    eventSystem->Call<UIInfinityLevelsEventItemHandler>([this](auto& handler) { handler.OnStartLevel(Road()); });
}

void UIMatch3ButtonInfinityLevelsEventItemHandler::OnInit(InfinityLevelsEventItem&) {
    if (auto* window = FindWindow<UIInfinityLevelsPopup>()) match3Button->OnClick.Add(window, &UIInfinityLevelsPopup::OnStartLevel);
}

// The board is one of the row; the player sees the number of his step.
void UIMatch3ButtonInfinityLevelsEventItemHandler::UpdateProgress(InfinityLevelsEventItem& item) {
    const auto* levels = item.GetPart<InfinityLevelEventPart>();
    if (!levels) return;
    const LevelBlock& block = levels->GetBlock();
    match3Button->object->SetActive(false);
    match3Button->SetButton(block.GetLastLevel(), block.currentLevel, block.blockType, block.blockKey);
    match3Button->object->SetActive(true);
    if (match3Button->numberText) match3Button->numberText->text = FormatText(Language::Get("PopupTitle.Level", "Match3"), block.currentLevel);
}

void UIInfinityLevelsPopup::UpdateElements() {
    if (!Levels()) return;
    const LevelBlock played = Levels()->GetBlock();
    const bool isComplete = Levels()->IsStageComplete();
    Products::ProductsPack* won = isComplete ? TakeReward() : nullptr;
    eventSystem->Call<UIInfinityLevelsEventItemHandler>([this](auto& handler) { handler.UpdateProgress(Road()); });
    if (uiGift && !uiGift->IsPlaying()) uiGift->CloseGift();
    ShowStones(played, std::exchange(Levels()->Progress, played.currentLevel - 1));
    Run(ShowLand(played.stage));
    if (isComplete) Run(EndStage(won));
}

// The present is the player's, and the next stage has begun, before anything is seen of it.
Products::ProductsPack* UIInfinityLevelsPopup::TakeReward() {
    auto* rewards = m_SpecialEvent->GetPart<InfinityLevelRewardPart>();
    Levels()->IncreaseStage();
    if (!rewards) return nullptr;
    Products::ProductsPack* pack = rewards->GetReward();
    rewards->rewardIndexes.clear();
    pack->Use();
    pack->Track(Products::kGranted);
    StorageController::Instance()->SaveAll(false);
    return pack;
}

// The last stone turns green and the present opens; then the next land comes into view, with stones of its own.
Routine UIInfinityLevelsPopup::EndStage(Ref<Products::ProductsPack> won) {
    while (way && way->IsFilling()) co_await NextFrame();
    if (uiGift && won) {
        uiGift->Init(won->Products());
        uiGift->OnGiftClick();
        co_await Until([this] { return !uiGift->IsPlaying(); });
        co_await Seconds(0.5f);   // its box goes
        uiGift->CloseGift();
    }
    const LevelBlock& next = Levels()->GetBlock();
    ShowStones(next, next.currentLevel - 1);
    co_await ShowLand(next.stage);
}

Routine UIInfinityLevelsPopup::ShowLand(int stage) {
    if (!presetManager || presetManager->GetPresetSize() == 0) co_return;
    co_await presetManager->ClearStepByStepCoroutine();
    presetManager->SetPreset(stage % presetManager->GetPresetSize());
}

void UIInfinityLevelsPopup::ShowStones(const LevelBlock& stage, int shownBefore) {
    stageText->text = FormatText(Language::Get("Infinitylevels.Stage"), stage.stage);
    if (!way) return;
    way->firstNumber = stage.minLevel;
    way->SetData(stage.maxLevel - stage.minLevel + 1, stage.currentLevel - stage.minLevel, std::max(0, shownBefore + 1 - stage.minLevel), true, false);
}

void UIInfinityLevelsPopup::ShowRewardTooltip() {
    auto* rewards = m_SpecialEvent->GetPart<InfinityLevelRewardPart>();
    auto* tooltip = FindWindow<UIRewardTooltipPopup>();
    if (!rewards || !tooltip || uiGift->IsPlaying()) return;
    tooltip->SetData(rewards->GetReward()->GetBaseProducts(), uiGift->object->Position());
    tooltip->OpenPopup();
}
