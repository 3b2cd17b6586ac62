// The show of a win: power-ups that are left go off, then the moves that are left become bombs, and all pay coins.

#include <algorithm>

#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/chipsets/ChipsetResource.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/levels/LevelsBalance.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/player/GameController.h"
#include "game/tutorials/levels/Match3FUEController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

void LevelLogic::CheckComplete() {
    if (IsComplete() && !_finished) Run(FinishLevelRoutine());
}
void LevelLogic::ForceFinish() {
    if (!_finished) Run(FinishLevelRoutine());
}

void LevelLogic::EndLesson() {
    Match3Engine::FUEController* lesson = Match3Engine::FUEController::fueInProgress.Get();
    if (!lesson) return;
    UIMainController* windows = UIMainController::Instance();
    if (windows && windows->HasWindow(UIConstants::POPUP_MATCH3_FUE))
        windows->GetWindow(UIConstants::POPUP_MATCH3_FUE)->HideWindowImmediately();
    lesson->StopAllRoutines();
}

Routine LevelLogic::FinishLevelRoutine() {
    if (std::exchange(_finished, true)) co_return;
    EndLesson();
    if (IsDebugMode) co_return;
    ControlAssistant::LockInput();
    HUDController::HiddenLockBoosterButton(true);
    EventManager::Notify<IMatch3TaskLogic>([this](auto& logic) { logic.SendRewardsBeforeConvert(*rewards); });
    BookWin();
    co_await Until([] { return SessionAssistant::main->CanIFinish(); });
    if (auto* chips = ResourceManager::GetResource<ChipsetResource>(Constants::PATH_TO_CHIPSET_SETTINGS))
        ChipSet::SetChipset(chips->GetChipSet());
    _timerRoutineRef.Stop();
    _mainRoutineRef.Stop();
    if (!_timerSession) {
        EventManager::AddHandler(this);   // the player may skip it
        HUDController::ShowSkipEndButton();
        co_await ConvertToRewardRoutine();
        EventManager::RemoveHandler(this);
        HUDController::HideSkipEndButton();
    }
    if (!_skipReward) co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 1);
    co_await HideField();
    if (coinsOnTheirWay > 0) AddCollectSlotValue(Constants::Coin, std::exchange(coinsOnTheirWay, 0));
    EventManager::Notify<IMatch3TaskLogic>([this](auto& logic) { logic.SendRewardsAfterConvert(*rewards); });
    BookExtraRewards();
    SessionAssistant::main->EndSession();
    HUDController::HiddenLockBoosterButton(false);
    co_await RunTaskLogics(&IMatch3TaskLogic::FinishLevelRoutine);
}

// --- the player's own

// The level is won before anybody sees it: whatever happens to the phone now, only the show is lost.
void LevelLogic::BookWin() {
    GameController* game = GameController::Instance();
    if (!game) return;
    game->Match3LevelStarted(false);
    game->Match3Entered(false);
    booked = *rewards;
    game->CompleteMatch3Level(booked);
    SaveProgress();
}

// What the show has brought on top. Rewards grow and others join them; their order stays.
void LevelLogic::BookExtraRewards() {
    GameController* game = GameController::Instance();
    if (!game) return;
    std::vector<LevelReward> extra = *rewards;
    for (size_t i = 0; i < std::min(booked.size(), extra.size()); ++i) extra[i].count -= booked[i].count;
    std::erase_if(extra, [](const LevelReward& reward) { return reward.count <= 0; });
    if (extra.empty()) return;
    game->AddLevelRewards(extra);
    SaveProgress();
}

// --- rewards

static LevelReward* FindCoins(std::vector<LevelReward>& rewards) {
    auto found = std::ranges::find(rewards, SoftCurrencyType::Coins, &LevelReward::type);
    return found == rewards.end() ? nullptr : &*found;
}

void LevelLogic::TakeRewards() {
    const auto& balance = LevelLoadController::currLevelBalance.Get();
    if (!balance) {
        rewards->push_back({SoftCurrencyType::Coins, 50});
    } else if (balance->levelRewards.empty()) {
        if (balance->coins != 0) rewards->push_back({SoftCurrencyType::Coins, balance->coins});
        if (!balance->withoutReward) rewards->push_back({SoftCurrencyType::Stars, 1});
    } else {   // the row's own list, whose coins are set anew at each start; not where rows are edited and saved
        bool isEdited = CreatorFieldAssistant::currentLevel != -1;
        rewards = isEdited ? std::make_shared<std::vector<LevelReward>>(balance->levelRewards) : std::shared_ptr<std::vector<LevelReward>>(balance, &balance->levelRewards);
        if (LevelReward* coins = FindCoins(*rewards)) coins->count = balance->coins;
        else rewards->push_back({SoftCurrencyType::Coins, balance->coins});
    }
}

void LevelLogic::AddCollectSlotValue(int slotId, int count) {
    LevelReward* coins = FindCoins(*rewards);
    if (!coins) coins = &rewards->emplace_back(SoftCurrencyType::Coins, 0);
    coins->count += count;
    EventManager::Notify<IMatch3TaskLogic>([&](auto& logic) { logic.AddCollectItem(slotId, coins->count); });
}

// Each power-up pays once, whether it goes off or is left over.
bool LevelLogic::TakePay(Chip& powerup) {
    if (std::ranges::any_of(paid, [&](auto& each) { return each.Get() == &powerup; })) return false;
    paid.emplace_back(&powerup);
    return true;
}

void LevelLogic::CollectCoinsFromBombs(SceneObject* from, int coins) {
    std::optional<Vec3> place = HUDController::GetCollectPanelSlotPos(Constants::Coin);
    if (!from || !place) return;
    for (int i = 0; i < coins; ++i) {
        SceneObject* coin = ContentAssistant::main->GetItem(Constants::FLY_COIN, from->Position());
        float seconds = 0;
        if (coin) {
            seconds = FlyOut(coin, *place, 5);
            Destroy(coin, seconds + 0.1f);
        }
        ++coinsOnTheirWay;
        Run(AddCoinRoutine(seconds + 0.1f));
    }
}

Routine LevelLogic::AddCoinRoutine(float delay) {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);
    co_await Seconds(delay);
    if (coinsOnTheirWay == 0) co_return;   // the rewards are closed, and this one is in them
    --coinsOnTheirWay;
    AddCollectSlotValue(Constants::Coin, 1);
}

// --- what is left on the board

static bool IsConvertible(const Chip& chip) {
    const Slot* slot = chip.parentSlot ? chip.parentSlot->slot.Get() : nullptr;
    if (!slot || !chip.EmptyAbilityList()) return false;
    const Field& field = *FieldAssistant::main->field;
    return !slot->GetBlock() && field.blocks(slot->x, slot->y) < 1 && field.honey(slot->x, slot->y) < 1;
}

std::vector<Ref<Chip>> LevelLogic::GetConvertableBombs() const {
    std::vector<Ref<Chip>> bombs;
    for (Bomb* bomb : FieldAssistant::main->GetCachedItems<Bomb>())
        if (IsConvertible(*bomb)) bombs.emplace_back(bomb);
    return bombs;
}
std::vector<Ref<Chip>> LevelLogic::GetConvertableRainbows() const {
    std::vector<Ref<Chip>> rainbows;
    for (Rainbow* rainbow : FieldAssistant::main->GetCachedItems<Rainbow>())
        if (rainbow->chip && IsConvertible(*rainbow->chip)) rainbows.push_back(rainbow->chip);
    return rainbows;
}

static Ref<Chip> TakeOne(std::vector<Ref<Chip>>& chips) {
    auto drawn = chips.begin() + Utils::Chance().Below(static_cast<int>(chips.size()));
    Ref<Chip> chip = *drawn;
    chips.erase(drawn);
    return chip;
}

// Nobody waits for a player in a hurry.
Routine LevelLogic::WaitForBoard(float seconds) {
    co_await Utils::WaitFor([this] { return _skipReward || SessionAssistant::main->CanIWait(); }, seconds);
}

Routine LevelLogic::ConvertToRewardRoutine() {
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIFinish(); }, 0.15f);
    co_await ConvertRainbowsRoutine();
    co_await ConvertBombsRoutine();
    co_await ConvertMovesRoutine();
    co_await WaitForBoard(0.1f);
    while (!_skipReward && HaveBombs()) {   // lines have made more of them
        co_await ConvertBombsRoutine();
        co_await WaitForBoard(0.1f);
    }
    if (_skipReward) PayWhatIsLeft();
}

// Each one goes off against the colour of some fruit. Without any it stays.
Routine LevelLogic::ConvertRainbowsRoutine() {
    std::vector<Ref<Chip>> rainbows = GetConvertableRainbows();
    while (!rainbows.empty() && !_skipReward) {
        Ref<Chip> rainbow = TakeOne(rainbows);
        if (rainbow && rainbow->parentSlot) {
            Slot* target = FieldAssistant::main->GetRandomSlotToReplaceChip({.simple = true});
            rainbow->prevSlot = target ? target->Get<SlotForChip>() : nullptr;
            rainbow->SetLockDestroy(false);
            rainbow->DestroyChip(true);
        }
        co_await WaitForBoard(0.1f);
    }
}

Routine LevelLogic::ConvertBombsRoutine() {
    std::vector<Ref<Chip>> bombs = GetConvertableBombs();
    while (!bombs.empty() && !_skipReward) {
        if (Ref<Chip> bomb = TakeOne(bombs)) bomb->DestroyChip(true);
        co_await Seconds(0.1f);
    }
}

Routine LevelLogic::ConvertMovesRoutine() {
    while (_movesCount > 0 && !_skipReward) {
        co_await WaitForBoard(0.1f);
        for (int left = std::min(_movesCount, Constants::CONVERT_TO_POWERUP_MAX_BOMBS_COUNT); left > 0 && !_skipReward; --left) {
            SessionAssistant::SetMovesCount(_movesCount - 1);
            Ref<Slot> slot = FieldAssistant::main->GetRandomSlotToReplaceChip({.simple = true});
            if (!slot) continue;
            AudioAssistant::Shot(Constants::BOMB_CREATE_SOUND);
            ContentAssistant::main->GetItem(Constants::BOMB_APPEAR_EFFECT, slot->object->Position());
            int radius = Utils::Chance().Value() < Constants::R2_BOMB_CHANCE ? 1 : 0;
            co_await AddPowerupWithDelay(slot->x, slot->y, radius, Constants::WAIT_BOMB_APPEAR_EFFECT);
        }
        if (_skipReward) break;
        co_await Seconds(0.5f);
        co_await ConvertBombsRoutine();
    }
}

// What the player does not want to see pays as it lies there. Bombs that go off have paid already, a rainbow pays only
// when its flashes have struck.
void LevelLogic::PayWhatIsLeft() {
    for (Rainbow* rainbow : FieldAssistant::main->GetCachedItems<Rainbow>())
        if (rainbow->chip && rainbow->chip->matching && TakePay(*rainbow->chip)) AddCollectSlotValue(Constants::Coin, Constants::RAINBOW_TO_COIN_REWARD);
    for (auto& rainbow : GetConvertableRainbows()) {
        if (!TakePay(*rainbow)) continue;
        AddCollectSlotValue(Constants::Coin, Constants::RAINBOW_TO_COIN_REWARD);
        EventManager::Notify<IRainbowHandler>([](auto& handler) { handler.OnRainbow(); });
    }
    for (auto& each : GetConvertableBombs()) {
        if (!TakePay(*each)) continue;
        const int radius = static_cast<Bomb&>(*each).Radius;
        AddCollectSlotValue(Constants::Coin, radius + 1);
        EventManager::Notify<IBombDestroyHandler>([&](auto& handler) { handler.OnBomb(radius); });
    }
    if (_movesCount > 0) AddCollectSlotValue(Constants::Coin, _movesCount * Constants::MOVE_TO_COIN_REWARD);
}

Routine LevelLogic::AddPowerupWithDelay(int x, int y, int radius, float delay) {
    co_await Seconds(delay);
    FieldAssistant::main->AddPowerup(x, y, radius);
}
