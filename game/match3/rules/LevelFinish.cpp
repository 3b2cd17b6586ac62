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

static bool IsQuiet() { return SessionAssistant::main->CanIWait(); }

void LevelLogic::CheckComplete() {
    if (IsComplete() && !_finished) Run(FinishLevelRoutine());
}
void LevelLogic::ForceFinish() {
    if (!_finished) Run(FinishLevelRoutine());
}

static void EndLesson() {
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
    ControlAssistant::LockInput();
    HUDController::HiddenLockBoosterButton(true);
    if (GameController* game = GameController::Instance()) {   // from now on nothing can cost a heart
        game->Match3LevelStarted(false);
        game->Match3Entered(false);
    }
    SaveProgress();
    EventManager::Notify<IMatch3TaskLogic>([this](auto& logic) { logic.SendRewardsBeforeConvert(*rewards); });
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
    if (!_skipReward) co_await Utils::WaitFor(IsQuiet, 1);
    co_await HideField();
    if (coinsOnTheirWay > 0) AddCollectSlotValue(Constants::Coin, std::exchange(coinsOnTheirWay, 0));
    EventManager::Notify<IMatch3TaskLogic>([this](auto& logic) { logic.SendRewardsAfterConvert(*rewards); });
    SessionAssistant::main->EndSession();
    HUDController::HiddenLockBoosterButton(false);
    co_await RunTaskLogics(&IMatch3TaskLogic::FinishLevelRoutine);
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

Routine LevelLogic::ConvertToRewardRoutine() {
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIFinish(); }, 0.15f);
    co_await ConvertRainbowsRoutine();
    co_await ConvertBombsRoutine();
    co_await ConvertMovesRoutine();
    if (!_skipReward) co_await Utils::WaitFor(IsQuiet, 0.1f);
    while (!_skipReward && HaveBombs()) {   // lines have made more of them
        co_await ConvertBombsRoutine();
        co_await Utils::WaitFor(IsQuiet, 0.1f);
    }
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
        co_await Utils::WaitFor(IsQuiet, 0.1f);
    }
    if (rainbows.empty()) co_return;
    AddCollectSlotValue(Constants::Coin, Constants::RAINBOW_TO_COIN_REWARD * static_cast<int>(rainbows.size()));
    for (size_t i = 0; i < rainbows.size(); ++i)
        EventManager::Notify<IRainbowHandler>([](auto& handler) { handler.OnRainbow(); });
}

Routine LevelLogic::ConvertBombsRoutine() {
    std::vector<Ref<Chip>> bombs = GetConvertableBombs();
    while (!bombs.empty() && !_skipReward) {
        if (Ref<Chip> bomb = TakeOne(bombs)) bomb->DestroyChip(true);
        co_await Seconds(0.1f);
    }
    for (auto& each : bombs) {
        auto* bomb = dynamic_cast<Bomb*>(each.Get());
        if (!bomb || bomb->IsExploding()) continue;   // it pays by itself
        AddCollectSlotValue(Constants::Coin, bomb->Radius + 1);
        EventManager::Notify<IBombDestroyHandler>([&](auto& handler) { handler.OnBomb(bomb->Radius); });
    }
}

Routine LevelLogic::ConvertMovesRoutine() {
    while (_movesCount > 0 && !_skipReward) {
        co_await Utils::WaitFor(IsQuiet, 0.1f);
        for (int left = std::min(_movesCount, Constants::CONVERT_TO_POWERUP_MAX_BOMBS_COUNT); left > 0 && !_skipReward; --left) {
            SessionAssistant::SetMovesCount(_movesCount - 1);
            Ref<Slot> slot = FieldAssistant::main->GetRandomSlotToReplaceChip({.simple = true});
            if (!slot) continue;
            AudioAssistant::Shot(Constants::BOMB_CREATE_SOUND);
            ContentAssistant::main->GetItem(Constants::BOMB_APPEAR_EFFECT, slot->object->Position());
            int radius = Utils::Chance().Value() < Constants::R2_BOMB_CHANCE ? 1 : 0;
            co_await AddPowerupWithDelay(slot->x, slot->y, radius, Constants::WAIT_BOMB_APPEAR_EFFECT);
        }
        co_await Seconds(0.5f);
        co_await ConvertBombsRoutine();
    }
    if (_movesCount > 0) AddCollectSlotValue(Constants::Coin, _movesCount * Constants::MOVE_TO_COIN_REWARD);
}

Routine LevelLogic::AddPowerupWithDelay(int x, int y, int radius, float delay) {
    co_await Seconds(delay);
    FieldAssistant::main->AddPowerup(x, y, radius);
}
