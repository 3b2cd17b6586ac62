/*
 * A launch is one coroutine, DestroyLine: it spends a move, asks GetNextSlot for one cell after
 * another, waits for MoveTo to arrive, blasts that cell, and sets off the final explosion at the
 * last cell reached. Clicks and swipes go to the visitor and start nothing by themselves here.
 * WhenCreated has to run first, since it builds the explosion and makes sure that the flight can
 * end. The board's allRockets list holds the rocket until WhenDestroyed takes it out.
 */
#include "game/match3/powerups/SwapRocket.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/input/SwapExtension.h"
#include "game/match3/powerups/MapExplosionInstruction.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(SwapRocket) {
    type.Base<Chip>();
    type.Fields<&SwapRocket::explosionRadius, &SwapRocket::flyRocket, &SwapRocket::fire, &SwapRocket::rocketRenderer,
                &SwapRocket::rainbowEnergy, &SwapRocket::speed>();
}

// Not one of the board's chips: hints, shuffles and rainbows pass over it, and the level does not count it.
void SwapRocket::WhenCreated() {
    FindParts();
    if (FieldAssistant* board = FieldAssistant::main.Get()) {
        board->allRockets.push_back(this);
        board->StepWithBoard(this);
    }
    // The radius is read here once; a later change of explosionRadius does not reach the bang.
    _explosion = MapExplosionInstruction::OfRadius(explosionRadius);
    if (speed <= 0) speed = 5;   // it must arrive
    if (fire) fire->SetActive(false);
}
void SwapRocket::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) std::erase(board->allRockets, Ref<Chip>(this));
}

// --- touched

bool SwapRocket::DoClick(IHandlerVisitor& visitor) {
    Slot* slot = parentSlot ? parentSlot->slot.Get() : nullptr;
    if (slot && SwapExtension::SwapUnlocked(*this) && SwapExtension::SwapUnlocked(*slot)) visitor.OnClick(this);
    return true;
}
bool SwapRocket::DoSwap(IHandlerVisitor& visitor, Side swapSide) {
    visitor.OnSwap(this, swapSide);
    return true;
}

// --- in flight

void SwapRocket::Activate(Side side) {
    if (std::exchange(_activated, true)) return;
    destroing = true;
    AudioAssistant::Shot(Constants::ROCKET_FLY_SOUND);
    Run(DestroyLine(side));
}

// From x = 2 to the right, with holes at 3 and 4, it tries 3, 4 and 5 and returns the cell at 5.
// From the last column the first step is already out of bounds, so the loop does not run.
Slot* SwapRocket::GetNextSlot(const Slot& slot, Side side) {
    if (side != Utils::SideHorizontal(side) && side != Utils::SideVertical(side)) return nullptr;
    int dx = Utils::SideOffsetX(side), dy = Utils::SideOffsetY(side);
    if (!dx && !dy) return nullptr;
    int width = FieldAssistant::width(), height = FieldAssistant::height();
    for (int x = slot.x + dx, y = slot.y + dy; x >= 0 && y >= 0 && x < width && y < height; x += dx, y += dy)
        if (Slot* next = FieldAssistant::main->GetSlot(x, y)) return next;
    return nullptr;
}

void SwapRocket::SetFlyState(Side side) {
    if (rocketRenderer && flyRocket) rocketRenderer->sprite = flyRocket;
    if (fire) fire->SetActive(true);
    if (artRootComponent) artRootComponent->SetLayer(Constants::PARTICLES_RENDER_LAYER);
    float turn = side == Side::Bottom ? 180.f : side == Side::Right ? -90.f
                                            : side == Side::Left    ? 90.f
                                                                    : 0.f;
    if (artRoot && turn != 0) artRoot->SetLocalAngles({0, 0, turn});
}

// The test for the end is exact equality, so it relies on MoveTowards to land on the position and
// not step past it. At speed 5 a frame of 0.02 seconds moves it 0.1 units.
Routine SwapRocket::MoveTo(Vec3 position) {
    while (!(object->Position() == position)) {
        co_await EndOfFrame{};
        object->SetPosition(MoveTowards(object->Position(), position, speed * FrameSeconds()));
    }
}

Routine SwapRocket::DestroyLine(Side side) {
    SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - 1);
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    // Lives as long as the routine, so the board stays busy through the final bang too.
    BusyHold busy = SessionAssistant::main->Hold(Busy::Animate);
    SetFlyState(side);
    Ref<Slot> last = parentSlot->slot;
    // The start cell is not blasted on the way. At the edge the loop does not run, last stays the
    // rocket's own cell and the bang happens there.
    while (Slot* next = GetNextSlot(*last, side)) {
        last = next;
        co_await MoveTo(last->object->Position());
        last->ProcessExplode(Interact::Explosion::Fire);
    }
    if (artRoot != object) artRoot->SetActive(false);
    std::shared_ptr<IExplosionInstruction> explosion = _explosion;
    co_await explosion->Do(last);

    if (LevelLogic* logic = SessionAssistant::logic.Get()) logic->CollectEnergy(rainbowEnergy, object);
    EventManager::Notify<IRocketDestroyHandler>([&](IRocketDestroyHandler& handler) { handler.OnRocket(last); });
    ParentRemove();
    Destroy(object);
}
