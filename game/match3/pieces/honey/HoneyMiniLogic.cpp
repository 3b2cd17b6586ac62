/*
 * Lets honey spread by one cell at most for each change of the move counter that does not raise
 * it. Two signals meet here: OnHoneyDestroy notes the number of moves at which honey was cleared,
 * and SpawnHoney starts a MainRoutine for the new number. The routine waits until the board is at
 * rest, so that blows still on their way can be noted, and only then reads the notes and picks a
 * cell. Listening begins in Initialize and ends in StopListening.
 */
#include "game/match3/pieces/honey/HoneyMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"
#include "game/match3/goals/PanelCollectingTask.h"
#include "game/match3/pieces/boxes/RiddleBox.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/pieces/lawnmower/Lawnmower.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/rules/CollectLevelLogic.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(HoneyMiniLogic) { type.Base<LevelMiniLogic>(); }

void HoneyMiniLogic::Initialize(const FieldData& fieldData) {
    LevelMiniLogic::Initialize(fieldData);
    EventManager::AddHandler(this);
    SessionAssistant::OnMovesCountWasChanged->Add(this, &HoneyMiniLogic::SpawnHoney);
    _isListening = true;
    _complete = true;   // it keeps nobody from winning
    // This reads the cache, so the honey of the level must have entered it before. A level without
    // any gets no task.
    const int count = FieldAssistant::main->GetCachedItemsCount(typeid(HoneyAbility));
    _isGoal = fieldData.yogurt.count > 0 && count > 0;
    if (auto* level = dynamic_cast<CollectLevelLogic*>(SessionAssistant::logic.Get().Get()); level && _isGoal)
        level->AddTask(std::make_shared<PanelCollectingTask>(Constants::Honey, count));
}

void HoneyMiniLogic::StopListening() {
    // The flag is read and cleared in one step, so WhenDestroyed after ResetAll does not
    // unsubscribe twice.
    if (!std::exchange(_isListening, false)) return;
    EventManager::RemoveHandler(this);
    SessionAssistant::OnMovesCountWasChanged->Remove(this, &HoneyMiniLogic::SpawnHoney);
}
void HoneyMiniLogic::ResetAll() {
    LevelMiniLogic::ResetAll();
    _honeyDestoyed.clear();
    StopListening();
}
void HoneyMiniLogic::WhenDestroyed() { StopListening(); }

void HoneyMiniLogic::OnHoneyDestroy(HoneyAbility* /*target*/, Interact::Explosion type) {
    // It is a set, so several honeys cleared at the same number leave one note.
    if (type != Interact::Explosion::Physical) _honeyDestoyed.insert(SessionAssistant::MovesCount());
}

void HoneyMiniLogic::SpawnHoney(int previousMoves, int moves) {
    // Moves that are added, say 5 to 10, make nothing grow. Without honey on the board there is
    // nothing to grow from.
    if (moves <= previousMoves && FieldAssistant::main->HasCachedItems(typeid(HoneyAbility))) Run(MainRoutine(moves));
}

Routine HoneyMiniLogic::MainRoutine(int moves) {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.1f);
    co_await Seconds(0.2f);
    if (SessionAssistant::logic->IsFinished()) co_return;   // the show of the win spends the moves that are left
    // Moves count down, so earlier notes have higher numbers. With notes 13 and 14, the routine
    // for 14 finds 14, erases it and does not grow; 13 stays for the routine of the next move.
    auto cleared = _honeyDestoyed.lower_bound(moves);   // by this move, or since the one before
    if (cleared != _honeyDestoyed.end()) co_return void(_honeyDestoyed.erase(cleared, _honeyDestoyed.end()));
    std::vector<Slot*> places = FindPlaces();
    if (places.empty()) co_return;
    // A cell that touches two honeys is in the list twice and so has twice the chance.
    Slot* slot = places[static_cast<size_t>(Utils::Chance().Below(static_cast<int>(places.size())))];
    // If the layer is refused, the goal must not rise, or it would ask for honey that does not
    // exist.
    if (!FieldAssistant::main->AddLayer(Constants::HONEY_ABILITY, *slot)) co_return;
    auto* level = dynamic_cast<CollectLevelLogic*>(SessionAssistant::logic.Get().Get());
    if (CollectingTask* goal = _isGoal && level ? level->GetTask(Constants::Honey) : nullptr) goal->SetNeed(goal->Need() + 1);
}

std::vector<Slot*> HoneyMiniLogic::FindPlaces() {
    std::vector<Slot*> places;
    for (const HoneyAbility* honey : FieldAssistant::main->GetCachedItems<HoneyAbility>()) {
        const Slot* from = FieldAssistant::main->GetSlot(honey->X(), honey->Y());
        for (Side side : Utils::straightSides) {
            Slot* near = from ? from->GetNearSlot(side) : nullptr;
            const Chip* chip = near ? near->GetChip() : nullptr;
            // Honey needs a chip to creep over, so bare cells are no places; nor are cells with
            // honey, with a transporter or with a chip still expected.
            if (!chip || near->GetAbility<HoneyAbility>() || near->GetTransporter() || near->waitChip) continue;
            const bool isRefused = dynamic_cast<const Panther*>(chip) || dynamic_cast<const RiddleBox*>(chip) ||
                                   dynamic_cast<const Lawnmower*>(chip) || chip->chipType == Chip::LIZARD_CHIP_TYPE;
            if (!isRefused) places.push_back(near);
        }
    }
    return places;
}
