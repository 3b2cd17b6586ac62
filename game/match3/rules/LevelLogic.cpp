#include "game/match3/rules/LevelLogic.h"

#include <algorithm>
#include <limits>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Utils.h"
#include "game/match3/goals/HiddenElemMiniLogic.h"
#include "game/match3/goals/JuiceMiniLogic.h"
#include "game/match3/goals/NutsMiniLogic.h"
#include "game/match3/goals/TaskDataBase.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/hud/UIMatch3Window.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/levels/LevelsBalance.h"
#include "game/match3/pieces/honey/HoneyMiniLogic.h"
#include "game/match3/pieces/lizard/LizardMiniLogic.h"
#include "game/match3/powerups/dragon/DragonRocketMiniLogic.h"
#include "game/match3/powerups/firework/FireworkMiniLogic.h"
#include "game/match3/rules/Analyzer.h"
#include "game/match3/rules/EnergyBottle.h"
#include "game/match3/view/FieldCamera.h"
#include "game/player/Player.h"
#include "game/save/StorageController.h"

using Piece = Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(LevelLogic) { type.Base<Component>(); }

LevelLogic::LevelLogic() : rewards(std::make_shared<std::vector<LevelReward>>()) {}

// --- the beginning

void LevelLogic::Initialize(const FieldData& fieldData) {
    _skipReward = false;
    AddEnergyBottle();
    OnFirstMoveMaked.Add(this, [] { EventManager::Notify<IMatch3TaskLogic>([](auto& logic) { logic.FirstMove(); }); });
    if (Player* player = Player::Instance()) player->Match3Entered(true);
    ReadBalance();
    _timerSession = _timeLeft > 0 && _movesCount < 1;
    ++EventCount;
    _playing = true;
    AddMiniLogics(fieldData);
    if (_movesCount <= 0 && _timeLeft <= 0) {
        _movesCount = kDefaultMoves;
        Log::Warning("<color=red>Incorrect level limits! set to default moves 50</color>");
    }
    StartWatching();
    AddMiniLogic<Analyzer>();
    HUDController::SetTimeLimitMode(_timerSession);
}

void LevelLogic::ReadBalance() {
    const LevelBalance* balance = LevelLoadController::currLevelBalance.Get().get();
    _movesCount = balance ? balance->steps : 0;
    _timeLeft = balance ? static_cast<float>(balance->time) : 0;
    _energyBottle->SetMaxLiquid(balance && balance->capacity > 0 ? static_cast<float>(balance->capacity) : kDefaultCapacity);
    TakeRewards();
}

// A level may want pieces that this game does not have. It can be played, and won, without them.
bool LevelLogic::HasPiece(int goalId) {
    auto* bundles = AssetBundlesLoader::Instance();
    const TaskDataBase* goals = bundles ? bundles->GetTaskSettings() : nullptr;
    const std::string piece = goals ? goals->GetPieceByID(goalId) : "";
    const bool has = piece.empty() || ContentAssistant::main->HasItem(piece);
    if (!has) Log::Warning("This game has no {} yet", piece);
    return has;
}

void LevelLogic::AddMiniLogics(const FieldData& fieldData) {
    if (HasCoral(fieldData)) AddMiniLogic<HoneyMiniLogic>()->Initialize(fieldData);
    if (fieldData.jam.total > 0 && HasPiece(fieldData.jam.GoalId())) AddMiniLogic<JuiceMiniLogic>()->Initialize(fieldData);
    if (fieldData.nuts.max > 0 && HasPiece(Piece::Nut)) AddMiniLogic<NutsMiniLogic>()->Initialize(fieldData);
    if (!fieldData.photoFragments.empty()) AddMiniLogic<HiddenElemMiniLogic>()->Initialize(fieldData);
    if (fieldData.lizardSettings.maxOnField > 0 && HasPiece(Piece::Lizard)) AddMiniLogic<LizardMiniLogic>()->Initialize(fieldData);
    if (fieldData.cornSettings.chance != 0 || fieldData.cornSettings.max != 0) AddMiniLogic<FireworkMiniLogic>()->Initialize(fieldData);
    AddMiniLogic<DragonRocketMiniLogic>()->Initialize(fieldData);
}

bool LevelLogic::HasCoral(const FieldData& fieldData) {
    for (const LineData& line : fieldData.lines)
        for (const CellData& cell : line.cells)
            if (cell.yogurt > 0) return true;
    return false;
}

// --- moves and time

void LevelLogic::SetMovesCount(int value) {
    _movesMade += value < _movesCount;
    _movesCount = value;
    HUDController::SetMovesCount(value);
}
void LevelLogic::SetTimeLeft(float value) {
    _timeLeft = value;
    HUDController::SetTimeLeft(value);
}

void LevelLogic::StartWatching() {
    if (_timerSession) {   // swaps cost moves there, too
        SetTimeLeft(_timeLeft);
        _movesCount = std::numeric_limits<int>::max();
    }
    _startMovesCount = _movesCount;
    SetMovesCount(_movesCount);
    SoftRestart();
}

void LevelLogic::SoftRestart() {
    _mainRoutineRef.Stop();
    _timerRoutineRef.Stop();
    if (_timerSession) _timerRoutineRef = Run(TimerRoutine());
    else _mainRoutineRef = Run(MainRoutine());
}

Routine LevelLogic::WaitForFirstMove() {
    while (!IsFirstMoveMaked) {
        if (_movesCount != _startMovesCount) ProcessFirstMove();
        else co_await NextFrame();
    }
}

void LevelLogic::ProcessFirstMove() {
    if (std::exchange(IsFirstMoveMaked, true)) return;
    if (Player* player = Player::Instance()) player->Match3LevelStarted(true);
    OnFirstMoveMaked.RaiseAndClear();
    SaveProgress();   // a game killed from now on has lost a heart, and paid for the boosters on the board
}

void LevelLogic::SaveProgress() {
    if (StorageController* storage = StorageController::Instance()) storage->SaveAll(true);
}

// Nothing is decided behind a window: what the player gets there may save the level.
bool LevelLogic::IsBoardAtRest() { return SessionAssistant::main->CanIFinish() && !UIMatch3Window::IsCovered(); }

Routine LevelLogic::MainRoutine() {
    co_await WaitForFirstMove();
    while (_movesCount > 0) co_await NextFrame();
    ControlAssistant::LockInput();
    co_await Utils::WaitFor(IsBoardAtRest, 0.5f);
    if (IsComplete()) co_return CheckComplete();
    SetMovesCount(0);
    ++_failsCount;
    _mainRoutineRef = Run(NoMovesRoutine());
}

// The player has the board before him, and it is his.
static bool IsClockRunning() {
    const FieldCamera* camera = FieldCamera::Instance();
    return SessionAssistant::IsPlaying() && (!camera || camera->IsFieldShown) && !UIMatch3Window::IsCovered();
}

Routine LevelLogic::TimerRoutine() {
    co_await WaitForFirstMove();
    while (_timeLeft > 0) {
        co_await NextFrame();
        if (IsClockRunning()) SetTimeLeft(_timeLeft - FrameSeconds());
    }
    ControlAssistant::LockInput();
    co_await Utils::WaitFor(IsBoardAtRest, 0.5f);
    if (IsComplete()) co_return CheckComplete();
    _timeLeft = 0;
    ++_failsCount;
    _timerRoutineRef = Run(NoTimeRoutine());
}

// --- the end

Routine LevelLogic::NoMovesRoutine() { return Lose(&IMatch3TaskLogic::NoMovesRoutine); }
Routine LevelLogic::NoTimeRoutine() { return Lose(&IMatch3TaskLogic::NoTimeRoutine); }

Routine LevelLogic::Lose(TaskRoutine routine) {
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait() && !UIMatch3Window::IsCovered(); }, 0.1f);
    if (IsComplete()) {   // the last piece has only just arrived
        --_failsCount;
        co_return CheckComplete();
    }
    SessionAssistant::main->isPlaying = false;
    ControlAssistant::LockInput();
    HUDController::WithdrawOffer();
    co_await HideField();
    co_await Utils::WaitFor([] { return !UIMatch3Window::IsCovered(); }, 0.1f);   // a film for more moves may just have begun
    co_await RunTaskLogics(routine);
}

Routine LevelLogic::HideField() {
    if (FieldCamera* camera = FieldCamera::Instance()) co_await camera->HideFieldRoutine();
}

// One after another: the windows of one part are closed before those of the next one open.
Routine LevelLogic::RunTaskLogics(TaskRoutine routine) {
    std::vector<Routine> routines;
    EventManager::Notify<IMatch3TaskLogic>([&](auto& logic) { routines.push_back((logic.*routine)()); });
    for (Routine& each : routines) co_await std::move(each);
}

bool LevelLogic::IsAllMiniLogicsComplete() const {
    return std::ranges::all_of(miniLogics, [](auto& logic) { return !logic || logic->IsComplete(); });
}

void LevelLogic::ResetAll() {
    StopAllRoutines();
    _playing = _finished = false;
    _timeLeft = 0;
    _movesCount = EventCount = _failsCount = 0;
    if (_energyBottle) _energyBottle->ResetBottle();
    for (auto& logic : miniLogics)
        if (logic) logic->ResetAll();
}

void LevelLogic::WhenDestroyed() {
    EventManager::RemoveHandler(this);
    for (; !miniLogics.empty(); miniLogics.pop_back())
        if (miniLogics.back()) DestroyNow(miniLogics.back().Get());
    if (_energyBottle) DestroyNow(_energyBottle.Get());
}
