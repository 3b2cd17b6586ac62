/*
 * Keeps a cell shut under a block that loses levels to hits. Initialize stops the slot's gravity
 * and locks a chip lying there, after storing its state; Uncover gives both back. Hits go through
 * TryCrush, which lets one through for each event of the board, and the level is mirrored in the
 * field's plan by SetLevel.
 */
#include "game/match3/pieces/Block.h"

#include <algorithm>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(Block) {
    type.Base<Immovable>();
    type.Fields<&Block::level, &Block::color, &Block::colors, &Block::sprites>();
}

void Block::Initialize() {
    eventCountBorn = SessionAssistant::EventCount();
    sr = Get<SpriteRenderer>();
    _defSlotGravity = std::exchange(slot->gravity, false);
    if (Chip* chip = slot->GetChip()) {
        _covered = chip;
        // Must come before CoverChip, or the locks set there would be stored as the chip's own
        // state and stay after Restore.
        _defChip.Set(*chip);
        CoverChip(*chip);
    }
    // A color of -1 becomes a huge index here, fails the test of size, and leaves the picture
    // untinted.
    auto tint = static_cast<size_t>(color);
    if (sr && tint < colors.size()) sr->color = colors[tint];
    ShowLevel();
}

void Block::CoverChip(Chip& chip) {
    chip.SetLockMatch(true);
    chip.SetLockSwap(true);
    chip.SetLockGravity(true);
    chip.SetLockReplace(true);
    if (chip.artRoot) chip.artRoot->SetActive(false);
}

// --- hits

bool Block::ProcessMatchNear(int nearId) {
    // True means that the color fits, even if TryCrush then ignores the hit as part of the same
    // event.
    if (color != -1 && color != nearId) return false;
    TryCrush();
    return true;
}

void Block::TryCrush() {
    if (!IsNewEvent()) return;
    ShowCrush();
    SetLevel(level - 1);
    if (level > 0) {
        AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::BLOCK_CRUSH_ANIM);
        return ShowLevel();
    }
    // The goal is reported once, with the last level, and not for those before it.
    Uncover();
    ReportGoal(Constants::Block, Constants::BLOCK_COLLECT_EFFECT);
    Destroy(object);
}

// Stores the present count and compares the old one with it. Born at 7, it gives false during 7;
// at 8 the first call gives true and the second false. So a hit may ask just once.
bool Block::IsNewEvent() { return std::exchange(eventCountBorn, SessionAssistant::EventCount()) != SessionAssistant::EventCount(); }

void Block::ShowCrush() const {
    PoolManager::Show(Constants::BLOCK_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot(Constants::BLOCK_CRUSH_SOUND);
}

void Block::SetLevel(int value) {
    level = value;
    FieldAssistant::main->field->blocks(slot->x, slot->y) = value;
}
void Block::ShowLevel() {   // above the last picture it looks like that
    // Level 5 with three sprites shows the third, index 2. Without sprites the index is -1 and the
    // picture stays.
    const int index = std::min(level, static_cast<int>(sprites.size())) - 1;
    if (sr && index >= 0) sr->sprite = sprites[static_cast<size_t>(index)];
}

void Block::Uncover() {
    slot->gravity = _defSlotGravity;
    if (slot->GetBlock() == this) slot->SetBlock(nullptr);   // it may still be seen for a while
    // `_covered` is cleared at the end, so a second call does not restore the chip again.
    if (!_covered) return;
    _defChip.Restore(*_covered);
    if (_covered->artRoot) _covered->artRoot->SetActive(true);
    _covered = nullptr;
}

void Block::Leave() {
    SetLevel(0);
    Uncover();
    Destroy(object);
}

void Block::ReportGoal(int goal, std::string_view effect) { CollectItemData::Report(goal, *object, effect); }

// --- touches

bool Block::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
void Block::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) { visitor.OnSwap(this, swapSide); }
