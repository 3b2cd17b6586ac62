/*
 * Carries chips from a portal with a negative id to the one it is connected to. Initialize sets up
 * the pictures and, for an input that already has Connected, starts WorkRoutine, so the link has
 * to be made first. That loop waits until gravity is allowed and CanTeleport agrees, then awaits
 * one Teleport before it looks again.
 */
#include "game/match3/pieces/Portal.h"

#include <algorithm>
#include <cstdlib>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/ChipAnimations.h"

using Match3Engine::Constants;

DESCRIBE(Portal) {
    type.Base<Immovable>();
    type.Fields<&Portal::isInput, &Portal::Connected, &Portal::inPicture, &Portal::outPicture, &Portal::mark,
                &Portal::marks>();
}

void Portal::Initialize() {
    isInput = id < 0;
    if (inPicture) inPicture->SetActive(isInput);
    if (outPicture) outPicture->SetActive(!isInput);
    // Ids -3 and 3 both give 2 and so marks[2]; pairs beyond the list share its last mark.
    const auto pair = static_cast<size_t>(std::abs(id)) - 1;
    if (mark && !marks.empty()) mark->sprite = marks[std::min(pair, marks.size() - 1)];
    if (!isInput) object->SetLocalAngles({0, 0, 180});   // what comes out of it falls
    if (isInput && Connected) Run(WorkRoutine());
}

bool Portal::IsOpen(const Slot& slot) { return !slot.locked && slot.gravity && !slot.LockGravity(); }
bool Portal::CanTeleport() const {
    const Chip* chip = slot->GetChip();
    if (!chip || chip->destroing || chip->collapseToPowerup || chip->LockGravity()) return false;
    if (chip->move || !chip->RestsInItsCell()) return false;   // it is still falling in
    return IsOpen(*slot) && !Connected->slot->GetChip() && IsOpen(*Connected->slot);
}

Routine Portal::WorkRoutine() {
    while (Connected) {
        // A lost Connected ends the wait as well, so that the loop can finish; the test below
        // keeps Teleport from using a null link.
        co_await Until([this] { return !Connected || (SessionAssistant::main->CanIGravity() && CanTeleport()); });
        if (Connected) co_await Teleport(slot->GetChip());
    }
}

Routine Portal::Teleport(Ref<Chip> chip) {
    Slot &from = *slot, &to = *Connected->slot;
    // IsOpen fails for a locked slot, so no portal's CanTeleport accepts either cell until the
    // passage is over.
    from.locked = to.locked = true;
    Ref<Ability> lock = FieldAssistant::main->AddLayer(Constants::FULL_LOCK_ABILITY, *chip);
    BusyHold carried = chip->swappingAnim.Hold(), kept = to.waitChip.Hold();   // nothing else may fall in there meanwhile
    co_await Seconds(AnimationExtension::PlayAnimation(chip->animController, Constants::CHIP_HIDE_ANIM));
    // The chip may be gone after either animation, so it is tested again before it is used.
    if (chip) {
        chip->object->SetPosition(to.object->Position());
        to.SetChip(chip);
        co_await Seconds(AnimationExtension::PlayAnimation(chip->animController, Constants::CHIP_BORN_ANIM));
    }
    if (chip && chip->animations) chip->animations->PlayIdleAnimation(chip->animController, Start::Queued);
    if (lock) FieldAssistant::RemoveLayer(*lock);
    from.locked = to.locked = false;
}
