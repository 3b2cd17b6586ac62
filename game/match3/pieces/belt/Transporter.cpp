/*
 * Moves the chips of a ring of cells one cell on after a spent move. The main cell alone listens
 * to the move count, adds up the steps owed and runs them one after another under an input lock.
 * Each step walks the ring once and starts one routine in every cell, which slides the chip in or
 * hides it and shows it again. The next step waits until none of these routines is under way. The
 * links must lead back to the main cell, or the walk in Shift would not end.
 */
#include "game/match3/pieces/belt/Transporter.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/pieces/belt/TransporterBack.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AnimationExtension.h"

using Match3Engine::Constants;

DESCRIBE(Transporter) {
    type.Base<Immovable>();
    type.Fields<&Transporter::TransportId, &Transporter::Next, &Transporter::Prev, &Transporter::Main,
                &Transporter::Inverse, &Transporter::MoveDuration, &Transporter::arrow, &Transporter::Substrate,
                &Transporter::back>();
}

// --- its place in the belt

Side Transporter::SideOf(const Transporter& other) const {
    for (Side side : Utils::allSides)
        if (slot->x + Utils::SideOffsetX(side) == other.slot->x && slot->y + Utils::SideOffsetY(side) == other.slot->y) return side;
    return Side::Null;
}

void Transporter::Initialize() {
    // Next, Prev and their slots must be set by now. Side::Null marks a break in the ring: Shift
    // then teleports instead of sliding, and UpdateArrow borrows the direction of the cell before.
    _nextSide = SideOf(*Next);
    _prevSide = SideOf(*Prev);
    if (back) back->DetectBorders(*this);
}

void Transporter::WhenStarted() {
    UpdateArrow();
    CheckSubstrateForChip(slot->GetChip());
    if (!Main) return;
    SessionAssistant::OnMovesCountWasChanged->Add(this, &Transporter::MovesChanged);
    listens = true;
}
void Transporter::WhenDestroyed() {
    // The exchange clears the flag, so the handler is removed once, and only by a cell that had
    // added it.
    if (std::exchange(listens, false)) SessionAssistant::OnMovesCountWasChanged->Remove(this, &Transporter::MovesChanged);
    Immovable::WhenDestroyed();
}

// --- its look

void Transporter::UpdateArrow() {
    if (!arrow) return;
    // In a row from x 0 to x 3, the cell at 3 has no neighbour as its Next. It takes the step from
    // 2 to 3, so x is 1, y is 0 and the arrow points right at 0 degrees.
    const Transporter* from = _nextSide == Side::Null ? Prev.Get() : this;   // the last one points on as the one before it
    const int x = from->Next->slot->x - from->slot->x, y = from->Next->slot->y - from->slot->y;
    const Vec2 way = y != 0 ? Vec2(0, y > 0 ? 1 : -1) : Vec2(x < 0 ? -1 : 1, 0);
    arrow->object->SetLocalAngles({0, 0, y > 0 ? 90.f : y < 0 ? -90.f
                                                    : x < 0   ? 180.f
                                                              : 0.f});
    arrow->object->SetLocalPosition(way * (FieldAssistant::main->slotOffset / 2));   // between two fruits, where it is seen
}

// What stands fast hides the belt below it.
void Transporter::CheckSubstrateForChip(const Chip* chip) {
    // Both locks are needed: a chip that cannot fall but can be destroyed leaves the belt in
    // sight.
    const bool isHidden = chip && chip->LockGravity() && chip->LockDestroy();
    const Color color = isHidden ? Color{0, 0, 0, 0} : Color{1, 1, 1, 1};
    if (Substrate) Substrate->color = color;
    if (arrow) arrow->color = color;
}

// --- moving on

static bool IsPlayed() {
    const LevelLogic* logic = SessionAssistant::logic.Get().Get();
    return logic && logic->IsPlaying() && !logic->IsFinished();
}

void Transporter::MovesChanged(int from, int to) {
    // From 12 to 11 moves the belt owes one step, and from 12 to 9 also just one. A rise owes
    // none, nor does the drop from 1 to 0.
    if (to >= from || to <= 0 || !IsPlayed()) return;
    // Only the first step owed starts the routine. A change that comes while it runs raises the
    // count, and the loop there picks it up.
    if (_count++ == 0) Run(ShiftRoutine());
}

Routine Transporter::ShiftRoutine() {
    InputLock locked;
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.4f);
    for (; _count > 0 && IsPlayed(); --_count) {
        // Both holds last until the end of this pass, so they are let go only after the event
        // count has risen.
        BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
        Shift();
        co_await Until([this] { return !IsMoving(); });
        co_await Seconds(0.1f);
        SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    }
    // The loop also ends when play stops with steps still owed. A count left above 0 would keep
    // MovesChanged from ever starting the routine again.
    _count = 0;
}

bool Transporter::IsMoving() const {
    const Transporter* cell = this;
    do {
        if (cell->_movingCounter > 0) return true;
        cell = cell->Next;
    } while (cell && cell != this);
    return false;
}

// All chips set out in the same frame. Where ropes, ice or honey above let nothing fall in, a cell stays empty, and the gap
// travels like a chip.
void Transporter::Shift() {
    Ref<Slot> from = slot;
    Ref<Chip> chip = slot->GetChip();
    if (!chip) Log::Info("To long has no chip! Slot - {}:{}", slot->x, slot->y);
    Transporter* to = this;
    do {
        to = Inverse ? to->Prev : to->Next;
        // The chip here is read before the cell's routine starts, because that routine puts
        // another one in its place. With cells A, B, C holding a, b, c, B gets a, C gets b, and A
        // gets c in the last pass.
        Ref<Chip> next = to->slot->GetChip();
        const bool isNear = (Inverse ? to->_nextSide : to->_prevSide) != Side::Null;
        to->Run(isNear ? to->Slide(from, chip) : to->Teleport(from, chip));
        from = to->slot;
        chip = next;
    } while (to != this);
}

Routine Transporter::Slide(Ref<Slot> from, Ref<Chip> chip) {
    // The holds are locals of the routine, so they last until it ends; the first one is what
    // IsMoving looks at.
    BusyHold moving = _movingCounter.Hold(), kept = slot->waitChip.Hold(), carried = chip ? chip->swappingAnim.Hold() : BusyHold();
    const Vec3 start = from->object->Position(), end = slot->object->Position();
    CheckSubstrateForChip(chip);
    // The plate starts from the previous cell together with the chip. With a duration of 0.4, at
    // 0.1 seconds both are a quarter of the way. The loop stops short of the end, so the exact
    // place is set after it; a duration of 0 skips the loop and its division.
    for (float elapsed = 0; elapsed < MoveDuration; elapsed += World::Current().clock.frameSeconds) {
        const Vec3 place = start + (end - start) * (elapsed / MoveDuration);
        if (chip) chip->object->SetPosition(place);
        if (Substrate) Substrate->object->SetPosition(place);
        co_await NextFrame();
    }
    if (Substrate) Substrate->object->SetPosition(end);
    if (chip) {
        chip->object->SetPosition(end);
        chip->movementID = SessionAssistant::main->GetMovementID();
    }
    slot->SetChip(chip);
}

Routine Transporter::Teleport(Ref<Slot> /*from*/, Ref<Chip> chip) {
    BusyHold moving = _movingCounter.Hold(), kept = slot->waitChip.Hold(), carried = chip ? chip->swappingAnim.Hold() : BusyHold();
    CheckSubstrateForChip(chip);
    if (!chip) co_return;
    // The name has to be taken before the hide clip replaces the one that is playing; it is played
    // again at the end.
    const std::string before(AnimationExtension::GetPlayingAnimation(chip->animController));
    co_await Seconds(AnimationExtension::PlayAnimation(chip->animController, Constants::CHIP_HIDE_ANIM));
    if (!chip) co_return;
    // The chip jumps between the two clips, while it is hidden. It is tested anew after each wait,
    // since it may be gone by then.
    chip->object->SetPosition(slot->object->Position());
    slot->SetChip(chip);
    co_await Seconds(AnimationExtension::PlayAnimation(chip->animController, Constants::CHIP_BORN_ANIM));
    if (chip && !before.empty()) AnimationExtension::PlayAnimation(chip->animController, before);
}
