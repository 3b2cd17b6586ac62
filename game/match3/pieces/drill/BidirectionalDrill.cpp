/*
 * Runs a block that collects fruit of one colour and then drills away from itself in two opposite
 * directions. Initialize sets up its look and waits for the session to start; CreateTask then asks
 * for a collecting task, whose updates raise the juice and whose completion starts DrillRoutine.
 * That routine sends both tips out at once, waits for them, ends the charge and takes the block
 * away. WhenDestroyed undoes the subscription and the charge if the block goes earlier.
 */
#include "game/match3/pieces/drill/BidirectionalDrill.h"

#include <algorithm>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/core/GeneralSettings.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectingTask.h"
#include "game/match3/pieces/SpriteListResource.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(BidirectionalDrill) {
    type.Base<Block>();
    type.Fields<&BidirectionalDrill::fruits, &BidirectionalDrill::juices, &BidirectionalDrill::wanted,
                &BidirectionalDrill::eaten, &BidirectionalDrill::lying, &BidirectionalDrill::upright,
                &BidirectionalDrill::tips>();
}

void BidirectionalDrill::ReadCell(const CellData& cell) {
    color = cell.fruit;   // no line beside it has this one
    targetColor = cell.lawnmowerTargetColor;
    // At least one fruit is needed, which also keeps UpdateBottle from dividing by zero.
    activateCount = std::max(cell.lawnmowerBottleCount, 1);
    viewDirection = static_cast<MoveDirection>(cell.lawnmowerDirection);
}

void BidirectionalDrill::Initialize() {
    slot->gravity = false;
    // The direction comes unchecked from the level data. One that names no side is replaced here,
    // before it is used as an index into kTurns and to find the neighbours in DrillLine.
    if (Utils::SideOf(viewDirection) == Side::Null) {
        Log::Error("{},{}: a drill cannot look to {}", slot->x, slot->y, static_cast<int>(viewDirection));
        viewDirection = MoveDirection::Left;
    }
    const bool isUpright = viewDirection == MoveDirection::Up || viewDirection == MoveDirection::Down;
    Get<SpriteRenderer>()->sprite = isUpright ? upright : lying;
    static constexpr float kTurns[] = {90, -90, 0, 180};   // of what points to the left
    // The table is indexed by MoveDirection, so its order has to follow that enum. The second tip
    // gets half a turn more: where the first stands at -90, the second stands at 90.
    const float turn = kTurns[static_cast<size_t>(viewDirection)];
    tips[0]->SetLocalAngles({0, 0, turn});
    tips[1]->SetLocalAngles({0, 0, turn + 180});
    wanted->sprite = fruits->GetSprite(targetColor);
    eaten->sprite = juices->GetSprite(targetColor);
    // The task is asked for when the session starts, not here.
    SessionAssistant::OnSessionStart->Add(this, &BidirectionalDrill::CreateTask);
}

// --- charging

void BidirectionalDrill::CreateTask() {
    // The task must be asked for once, so the subscription ends with its first call.
    SessionAssistant::OnSessionStart->Remove(this, &BidirectionalDrill::CreateTask);
    CollectingTask* task = charge.Ask(targetColor, activateCount, *object);
    // Without a task nothing feeds the drill, and it stays as it is.
    if (!task) return;
    task->OnUpdate.Add(this, &BidirectionalDrill::UpdateBottle);
    task->OnComplete.Add(this, &BidirectionalDrill::Activate);
}

void BidirectionalDrill::UpdateBottle(CollectingTask* task) {
    _bottleCount = task->Collected();
    DebugLog("UpdateBottle {}", _bottleCount);
    // The shader gets the filled share: 3 fruits of 4 give 0.75. The casts matter, as whole
    // numbers would give 0 until the last fruit.
    eaten->OwnMaterial().SetFloat("_Filled", static_cast<float>(_bottleCount) / static_cast<float>(activateCount));
}

void BidirectionalDrill::Activate() {
    DebugLog("Activate!");
    Run(DrillRoutine());
}

// --- drilling

Routine BidirectionalDrill::DrillRoutine() {
    // The hold covers both lines and ends with this routine.
    BusyHold busy = SessionAssistant::main->Hold(Busy::Animate);
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);   // the match that fed it spares nobody
    AudioAssistant::Shot(Constants::MOTOR_SOUND);
    AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::MOTOR_ANIM);
    const Side side = Utils::SideOf(viewDirection);
    // Both lines are started before either is awaited, so the tips move at the same time. Awaiting
    // the first one before starting the second would drill one side after the other.
    RoutineHandle there = Run(DrillLine(side, tips[0])), back = Run(DrillLine(Utils::MirrorSide(side), tips[1]));
    co_await there;
    co_await back;
    co_await NextFrame{};
    // The charge is ended before the block leaves; WhenDestroyed calls End as well, for a drill
    // that goes without having drilled.
    charge.End();
    Leave();
}

Routine BidirectionalDrill::DrillLine(Side side, Ref<SceneObject> tip) {
    constexpr float kCell = 0.1f;   // seconds
    tip->Get<SpriteRenderer>()->sortingLayer = Constants::PARTICLES_RENDER_LAYER;
    if (auto* dust = tip->GetBelow<ParticleSystem>()) dust->Play();
    // Starts at the neighbour, so the drill's own cell is not hit. The line ends at the edge of
    // the board or before the first block or obstacle, which takes no blow. The next cell is
    // looked at when the tip is ready to enter it, so what has changed on the way counts.
    for (Ref<Slot> next = slot->GetNearSlot(side); next && !next->GetBlock() && !next->GetObstacle(); next = next->GetNearSlot(side)) {
        Tween::Move(tip, next->object->Position(), kCell).Ease(Easing::Linear);
        // The blow falls when the tip arrives, not when it sets off. Four open cells take about
        // 0.4 seconds, the first being hit after 0.1.
        co_await Seconds(kCell);
        if (Chip* chip = next->GetChip()) chip->OnExplode(Interact::Explosion::Fire);
    }
    tip->SetActive(false);
}

void BidirectionalDrill::WhenDestroyed() {
    Block::WhenDestroyed();
    // The block can go before the session starts or before it is fully charged, and then neither
    // CreateTask nor DrillRoutine has cleaned up.
    SessionAssistant::OnSessionStart->Remove(this, &BidirectionalDrill::CreateTask);
    charge.End();
}
