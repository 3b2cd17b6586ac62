#include "game/match3/windows/UILevelCompleteWindow.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GameRun.h"
#include "game/core/GameSettings.h"
#include "game/core/PlayedLevel.h"
#include "game/economy/products/UICurrencyController.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/hud/LevelTitle.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/LevelScenery.h"
#include "game/match3/windows/LevelTrophy.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/match3/windows/UIMatch3TaskWindow.h"
#include "game/online/accounts/Achievements.h"
#include "game/player/BoostersSettings.h"
#include "game/player/CurrencySettings.h"
#include "game/player/Player.h"
#include "game/publisher/QvSDKManager.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIWonReward) {
    type.Base<UICurrencyItem>();
    type.Field<&UIWonReward::Tick>();
}
DESCRIBE(UILevelCompleteWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UILevelCompleteWindow::LevelNum, &UILevelCompleteWindow::bonusItems,
                &UILevelCompleteWindow::templateReward, &UILevelCompleteWindow::quitButton,
                &UILevelCompleteWindow::playButton, &UILevelCompleteWindow::continueButton,
                &UILevelCompleteWindow::CurrencyContainer, &UILevelCompleteWindow::WonStar,
                &UILevelCompleteWindow::WonNumber>();
    type.Operation("ButtonContinueAction", &UILevelCompleteWindow::ButtonContinueAction);
    type.Operation("ButtonNextLevelAction", &UILevelCompleteWindow::ButtonNextLevelAction);
    type.Operation("ButtonQuitMatch3Action", &UILevelCompleteWindow::ButtonQuitMatch3Action);
}

// --- what it shows

void UILevelCompleteWindow::SetData(std::vector<LevelReward> rewards, int bonus1count, int bonus2count, bool timerLevel) {
    isAnimationPlayed = false;
    comesLater.clear();
    CheckMaxLevel();
    LevelNum->text = LevelTitle::Get();

    const int bonuses[] = {bonus1count, bonus2count};
    for (size_t i = 0; i < bonusItems.size() && i < std::size(bonuses); ++i) {
        bonusItems[i]->SetType(SoftCurrencyType::Coins);
        bonusItems[i]->SetText(std::to_string(bonuses[i]));
        if (i > 0) bonusItems[i]->object->SetActive(!timerLevel);
    }
    rewardsData = std::move(rewards);
    std::erase_if(rewardsData, [](const LevelReward& reward) { return reward.count == 0; });
    ClearUIRewards();
    CreateUIRewards();
    ShowTrophy();
}

// A star only where one is paid, and planks where the animals' levels bring them.
void UILevelCompleteWindow::ShowTrophy() {
    const auto paid = std::ranges::find_if(rewardsData, [](const LevelReward& reward) { return reward.type != SoftCurrencyType::Coins; });
    const bool isPaid = paid != rewardsData.end();
    shines = isPaid ? std::optional(paid->type) : std::nullopt;
    const LevelTrophy trophy = isPaid ? LevelTrophy{uiRewardsData[static_cast<size_t>(paid - rewardsData.begin())]->GetIcon()->sprite, ""}
                                      : LevelTrophy::OfThisLevel();
    if (WonStar) WonStar->sprite = trophy.picture, WonStar->object->SetActive(trophy.picture);
    if (WonNumber) WonNumber->text = trophy.number;
}

void UILevelCompleteWindow::CheckMaxLevel() {
    const GameSettings& settings = Player::Instance()->GameSettings();
    const int last = settings.GetMaxMatch3Level(PlayedLevel::Match3Type, PlayedLevel::LevelKey.Get());
    const bool isLast = PlayedLevel::CurrentLevel + 1 >= last;
    quitButton->SetActive(settings.useNextButtonInMatch3 && isLast);
    playButton->SetActive(settings.useNextButtonInMatch3 && !isLast);
    continueButton->SetActive(!settings.useNextButtonInMatch3);
}

void UILevelCompleteWindow::ClearUIRewards() {
    templateReward->object->SetActive(false);   // it is seen while the window is designed
    for (auto& item : uiRewardsData)
        if (item) item->object->SetActive(false), Destroy(item->object);
    uiRewardsData.clear();
}
void UILevelCompleteWindow::CreateUIRewards() {
    for (const LevelReward& reward : rewardsData) {
        UIWonReward* item = Clone(templateReward.Get(), templateReward->object->Parent());
        item->object->SetActive(true);
        item->SetType(reward.type);
        item->SetText(std::to_string(reward.count));
        item->Tick->SetActive(false);
        uiRewardsData.push_back(item);
    }
}

// --- opening

static void ShowAnimal(bool shown) {
    if (LevelScenery::HasInstance() && LevelScenery::Instance()->seat) LevelScenery::Instance()->seat->SetActive(shown);
}

void UILevelCompleteWindow::OpenWindow() {
    QvSDKManager::ShowInterstitialAd6();
    UIBaseWindow::OpenWindow();
    if (Player::Instance()->GameSettings().useNextButtonInMatch3) StorageController::Instance()->WaitForReapply = false;
    ShowAnimal(false);   // it would look out between the panels
    HUDController::HideHUD();
    HUDController::ClearFront();
    HUDController::ShowInventory();
    HUDController::ShowRuroz(true);
    HUDController::DisableButtons();
    AudioAssistant::Shot("StarGet");
    if (isAnimationPlayed) return;
    ShowAmounts([this](size_t reward) { return AmountBefore(reward); });   // until they have landed
    Run(PlayAnimationsRoutine());
}

// What the player had of it before this level.
int UILevelCompleteWindow::AmountBefore(size_t reward) {
    const auto& [type, count] = rewardsData[reward];
    return Player::Instance()->GetCurrency(type) - count - comesLater[type];
}

Routine UILevelCompleteWindow::PlayAnimationsRoutine() {
    isAnimationPlayed = true;
    co_await Seconds(1);
    for (size_t i = 0; i < rewardsData.size(); ++i) co_await FlyReward(rewardsData[i], uiRewardsData[i], AmountBefore(i));
}

Routine UILevelCompleteWindow::FlyReward(LevelReward reward, Ref<UIWonReward> shown, int before) {
    HUDController* hud = HUDController::Instance();
    if (!hud) co_return;
    constexpr int kMostIcons = 10;
    constexpr float kBetweenIcons = 0.1f;
    const int icons = std::min(reward.count, kMostIcons);
    const float seconds = static_cast<float>(icons) * kBetweenIcons;
    Ref<UICurrencyItem> counter = hud->currencyController->GetCurrencyItem(reward.type);
    const CurrencySettings* settings = ResourceManager::GetCurrencySettings();
    Ref<SceneObject> effect = settings ? settings->FindEffect(reward.type) : nullptr;
    Ref<UIImage> icon = reward.type == shines && WonStar ? WonStar.Get() : shown->GetIcon();

    auto count = [&](UICurrencyItem* item, int from, int to) {
        return Tween::Value(item, from, to, seconds, [item](int amount) { item->SetText(std::to_string(amount)); }).Ease(Easing::Linear);
    };
    _startedTweens = {count(counter, before, before + reward.count).After(1)};
    if (reward.count > 1) _startedTweens.push_back(count(shown, reward.count, 0));   // a single star flies as it stands
    for (int i = 0; i < icons; ++i) {
        FlyIcon(*icon, *counter->GetIcon(), effect);
        co_await Seconds(kBetweenIcons);
    }
    co_await Seconds(1);
    shown->SetText(std::to_string(reward.count));   // what was won stays written
    shown->Tick->SetActive(true);
}

// It shrinks on its way to the size of the counter's own.
void UILevelCompleteWindow::FlyIcon(const UIImage& from, const UIImage& to, SceneObject* effect) {
    const Vec3 target = to.object->Position();
    const Vec2 size = to.GetRect().Size();
    UIImage* icon = Clone(&from, from.object->Parent());
    icon->object->SetParent(CurrencyContainer->object, Keep::WorldPlace);
    icon->object->SetLocalScale(icon->object->LocalScale() * (from.GetRect().Width() / size.x));
    icon->GetRect().SetSize(size);
    _startedTweens.push_back(Tween::Scale(icon->object, 1, 0.8f));
    FlyTo(icon->object, target);
    Destroy(icon->object, 1);
    AudioAssistant::Shot("CoinsAdd");
    if (!effect) return;
    SceneObject* sparks = Clone(effect, CurrencyContainer->object);
    sparks->SetPosition(from.object->Position());
    FlyTo(sparks, target);
    Destroy(sparks, 1.5f);
}

// What comes out of the panel leaves along its side: above it stands the praise.
void UILevelCompleteWindow::FlyTo(SceneObject* flying, Vec3 target) {
    Vec3 panel[4];
    windowBase->WorldCorners(panel);
    if (flying->Position().y > panel[1].y) {
        _startedTweens.push_back(Tween::MoveX(flying, target.x, 0.8f));
        _startedTweens.push_back(Tween::MoveY(flying, target.y, 1));
        return;
    }
    _startedTweens.push_back(Sequence().Append(Tween::MoveX(flying, panel[0].x, 0.3f)).Append(Tween::MoveX(flying, target.x, 0.5f).Ease(Easing::InQuad)));
    _startedTweens.push_back(Tween::MoveY(flying, target.y, 1).Ease(Easing::InOutQuad));
}

void UILevelCompleteWindow::StopAllTweens() {
    for (Tween& tween : _startedTweens) tween.Kill();
    _startedTweens.clear();
}

void UILevelCompleteWindow::CompleteLevel() {
    if (!Player::Instance()) return;
    ShowAnimal(true);
    CloseWindow();
    StopAllRoutines();
    StopAllTweens();
    ShowAmounts([this](size_t reward) { return Player::Instance()->GetCurrency(rewardsData[reward].type); });
}

void UILevelCompleteWindow::ShowAmounts(const std::function<int(size_t reward)>& amount) {
    HUDController* hud = HUDController::Instance();
    for (size_t i = 0; hud && i < rewardsData.size(); ++i)
        hud->currencyController->GetCurrencyItem(rewardsData[i].type)->SetText(std::to_string(amount(i)));
}

bool UILevelCompleteWindow::TryOpenUnlockBoosterPopup(UIPopupWindow::Callback action) {
    Player& player = *Player::Instance();
    BoosterType booster;
    if (!player.BoostersSettings() || !player.BoostersSettings()->IsNewBoosterUnlocked(player.GetMatch3Level(), booster)) return false;
    if (PlayedLevel::Match3Type != Match3Type::Default) return false;
    if (Achievements* achievements = Achievements::Instance()) achievements->BoosterUnlocked(booster);
    auto* popup = FindWindow<UIBoosterUnlockedWindow>();
    if (!popup) return false;
    popup->SetData(booster)->OpenPopup(std::move(action), false);
    return true;
}

// --- the way on. A second press finds the window closing.

void UILevelCompleteWindow::ButtonContinueAction() {
    if (!IsWindowVisible()) return;
    CompleteLevel();
    if (!TryOpenUnlockBoosterPopup([self = Ref(this)](const PopupCallbackParameters&) { self->LeaveLevel(); })) LeaveLevel();
}

void UILevelCompleteWindow::ButtonQuitMatch3Action() {
    if (!IsWindowVisible()) return;
    CompleteLevel();
    LeaveLevel();
}

void UILevelCompleteWindow::ButtonNextLevelAction() {
    if (!IsWindowVisible()) return;
    CompleteLevel();
    if (!TryOpenUnlockBoosterPopup([self = Ref(this)](const PopupCallbackParameters&) { self->LoadNextLevel(); })) LoadNextLevel();
}

void UILevelCompleteWindow::LeaveLevel() { GameRun::Instance()->QuitMatch3Level(); }

void UILevelCompleteWindow::LoadNextLevel() {
    HUDController::HideRuroz(true);
    using Level = LevelLoadController;
    Level::Choose(Level::Match3Type, Level::LevelKey.Get(), Level::CurrentLevel + 1);
    if (auto* next = FindWindow<UIMatch3TaskWindow>()) next->OpenWindow(true);
}
