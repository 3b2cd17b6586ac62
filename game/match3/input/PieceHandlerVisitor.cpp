/*
 * Gives every kind of piece its answer to a tap: an effect, a sound, a squash, or nothing of its
 * own. Each OnClick only chooses the answer; Tap finds the slot where the piece lies and passes
 * all three to OnTap, which the mode overrides. So normal play can give the answer with Give or
 * select the slot, while the hammer ignores the answer and strikes the slot.
 */
#include "game/match3/input/PieceHandlerVisitor.h"

#include "engine/animation/ClipPlayer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/BerriesBush.h"
#include "game/match3/pieces/Cap.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/MultiBlock.h"
#include "game/match3/pieces/Stone.h"
#include "game/match3/pieces/bottles/ColorBottle.h"
#include "game/match3/pieces/boxes/HeartBox.h"
#include "game/match3/pieces/boxes/RiddleBox.h"
#include "game/match3/pieces/boxes/ToyBox.h"
#include "game/match3/pieces/crate/BlockAbility.h"
#include "game/match3/pieces/flower/ColoredItem.h"
#include "game/match3/pieces/flowerbed/Flowerbed.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/pieces/ice/IceAbility.h"
#include "game/match3/pieces/lawnmower/Lawnmower.h"
#include "game/match3/pieces/painted/ColorBall.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/pieces/panther/PantherTargetAbility.h"
#include "game/match3/pieces/pumpkin/Pumpkin.h"
#include "game/match3/pieces/ropes/LockAbility.h"
#include "game/match3/pieces/winter/Snowflake.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"
#include "game/match3/view/PoolManager.h"

using C = Match3Engine::Constants;

// The type of the piece picks the way to its slot: a chip through its parent, which may be
// missing, a behaviour through its chip, and an ability by its coordinates on the field.
static Slot* SlotOf(const Chip& piece) { return piece.parentSlot ? piece.parentSlot->slot.Get() : nullptr; }
static Slot* SlotOf(const Immovable& piece) { return piece.slot; }
static Slot* SlotOf(const ChipBehaviour& piece) { return SlotOf(*piece.GetChip()); }
static Slot* SlotOf(const Ability& piece) { return FieldAssistant::main->GetSlot(piece.X(), piece.Y()); }

template <class Piece>
void PieceHandlerVisitor::Tap(Piece* piece, const Answer& answer) {
    // A piece without a slot, such as a chip that has already left its cell, doesn't answer at
    // all.
    if (Slot* slot = SlotOf(*piece)) OnTap(*slot, *piece, answer);
}

// These have an empty answer, which normal play takes as a tap on the slot, so they can be
// selected and swapped. A mode that wants more of them overrides the operation, as it does for the
// bomb.
void PieceHandlerVisitor::OnClick(Chip* piece) { Tap(piece, {}); }
void PieceHandlerVisitor::OnClick(Bomb* piece) { Tap(piece, {}); }
void PieceHandlerVisitor::OnClick(Rainbow* piece) { Tap(piece, {}); }
void PieceHandlerVisitor::OnClick(Panther* piece) { Tap(piece, {}); }

void PieceHandlerVisitor::OnClick(RiddleBox* piece) { Tap(piece, {.effect = C::POKE_CHIP_EFFECT}); }
void PieceHandlerVisitor::OnClick(Lawnmower* piece) { Tap(piece, {.effect = C::POKE_CHIP_EFFECT}); }
void PieceHandlerVisitor::OnClick(BerriesBush* piece) { Tap(piece, {.effect = C::POKE_CHIP_EFFECT}); }
void PieceHandlerVisitor::OnClick(ColorBottle* piece) { Tap(piece, {.effect = C::COLOR_BOTTLE_CLICK_EFFECT}); }
void PieceHandlerVisitor::OnClick(ColorBall* piece) { Tap(piece, {.effect = C::COLORBALL_CLICK_EFFECT}); }
void PieceHandlerVisitor::OnClick(MultiBlock* piece) { Tap(piece, {.effect = C::WALL_CLICK_EFFECT}); }
void PieceHandlerVisitor::OnClick(Block* piece) { Tap(piece, {.effect = C::BLOCK_CLICK_EFFECT}); }
void PieceHandlerVisitor::OnClick(BlockAbility* piece) { Tap(piece, {.effect = C::BLOCK_CLICK_EFFECT}); }
void PieceHandlerVisitor::OnClick(PantherTargetAbility* piece) { Tap(piece, {.effect = C::HEARTBOX_CLICK_EFFECT}); }
// The only answer here that looks at the flowerbed's state: with active ropes it is poked like a
// box, otherwise it has an effect of its own.
void PieceHandlerVisitor::OnClick(Flowerbed* piece) {
    const bool hasRopes = piece->typeFlowerbed == Flowerbed::TypeFlowerBed::ActiveRopes;
    Tap(piece, {.effect = hasRopes ? C::POKE_CHIP_EFFECT : C::FLOWERBED_CLICK_EFFECT});
}

// These move but show no effect; any sound has to be named in the answer, as for the ropes below.
void PieceHandlerVisitor::OnClick(ColoredItem* piece) { Tap(piece, {.squash = true}); }
void PieceHandlerVisitor::OnClick(Cap* piece) { Tap(piece, {.squash = true}); }
void PieceHandlerVisitor::OnClick(Juice* piece) { Tap(piece, {.squash = true}); }
void PieceHandlerVisitor::OnClick(Pumpkin* piece) { Tap(piece, {.squash = true}); }
void PieceHandlerVisitor::OnClick(LockAbility* piece) {
    Tap(piece, {.sound = C::TILES_TIED_TAP_SOUND, .squash = true});
}
void PieceHandlerVisitor::OnClick(ToyBox* piece) { Tap(piece, {.effect = C::TOYBOX_CLICK_EFFECT, .squash = true}); }

// Without names the order is effect, sound, squash; a swapped pair would still compile if both are
// plain strings.
void PieceHandlerVisitor::OnClick(HoneyAbility* piece) {
    Tap(piece, {C::HONEY_CLICK_EFFECT, C::TILES_JELLY_TAP_SOUND});
}
void PieceHandlerVisitor::OnClick(Stone* piece) { Tap(piece, {C::STONE_CLICK_EFFECT, C::TILES_STONE_TAP_SOUND}); }
void PieceHandlerVisitor::OnClick(IceAbility* piece) { Tap(piece, {C::ICE_CLICK_EFFECT, C::TILES_FREEZED_TAP_SOUND}); }
void PieceHandlerVisitor::OnClick(Snowflake* piece) {
    Tap(piece, {C::SNOWFLAKE_CLICK_EFFECT, C::SNOWFLAKE_CLICK_SOUND, true});
}
void PieceHandlerVisitor::OnClick(HeartBox* piece) {
    // While stone blocks it, the box sounds like stone and shows an effect; afterwards it answers
    // with the ordinary tap sound and no effect.
    if (piece->StoneBlocked())
        Tap(piece, {C::HEARTBOX_CLICK_EFFECT, C::TILES_STONE_TAP_SOUND, true});
    else
        Tap(piece, {.sound = C::TILES_TAP_SOUND, .squash = true});
}

// --- answers

void PieceHandlerVisitor::Squash(const Component& piece) {
    auto* player = piece.Get<ClipPlayer>();
    AnimationExtension::PlayAnimation(player, C::CHIP_TAP_SQUASH_ANIM);
    const auto* chip = piece.Get<Chip>();   // the clip before may have left it aside
    // Queued, so that the idle clip waits for the squash to end instead of cutting it off. Pieces
    // that are no chips, or have no animations, get the squash alone.
    if (chip && chip->animations) chip->animations->PlayIdleAnimation(player, Start::Queued);
}
void PieceHandlerVisitor::ShowEffect(const char* name, const Component& piece) {
    // Without a pool the effect is left out, and the rest of the answer still stands.
    if (PoolManager* pool = SessionAssistant::main->Pool())
        pool->Pop(name, PoolManager::Memento{piece.object->Position()});
}
// Each part is optional: a null name skips the sound or the effect, so an empty answer does
// nothing here.
void PieceHandlerVisitor::Give(const Answer& answer, const Component& piece) {
    if (answer.sound) AudioAssistant::Shot(answer.sound);
    if (answer.squash) Squash(piece);
    if (answer.effect) ShowEffect(answer.effect, piece);
}
