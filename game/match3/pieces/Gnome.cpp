/*
 * Places and removes a piece hidden under a rectangle of cells. Initialize fits its picture; Crush
 * clears the rectangle's marks on the board, hits each slot there with a fire blast, and destroys
 * the object if asked to. WhenDestroyed clears the marks as well, for a gnome that goes without
 * Crush.
 */
#include "game/match3/pieces/Gnome.h"

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"

DESCRIBE(Gnome) {
    type.Base<Collectible>();
    type.Fields<&Gnome::startX, &Gnome::startY, &Gnome::endX, &Gnome::endY, &Gnome::id, &Gnome::size,
                &Gnome::sprites>();
}

void Gnome::Initialize() {
    auto* picture = object->GetBelow<SpriteRenderer>(Inactive::Included);
    if (!picture || sprites.empty()) return;
    const size_t drawn = std::min(static_cast<size_t>(size), sprites.size() - 1);
    picture->sprite = sprites[drawn];
    // Sizes beyond the list enlarge the last sprite: with two sprites, size 3 draws index 1 at
    // scale 4 / 2 = 2.
    picture->object->SetLocalScale(Vec3(1, 1, 1) * (static_cast<float>(size + 1) / static_cast<float>(drawn + 1)));
    // Its cells go from the first one to the right and up; what lies on its side is turned with its object.
    const float cell = FieldAssistant::main->slotOffset / 2, across = static_cast<float>(size), up = static_cast<float>(2 * size + 1);
    // Size 1 gives half a slotOffset to the right and one and a half up, the middle of 2 by 4
    // cells.
    picture->object->SetLocalPosition({across * cell, up * cell, 0});
}

void Gnome::ClearMarks() const {
    FieldAssistant* board = FieldAssistant::main.Get();
    if (!board || !board->field) return;
    for (int x = startX; x <= endX; ++x)
        for (int y = startY; y <= endY; ++y)
            if (board->field->gnomes.Has(x, y)) board->field->gnomes(x, y) = 0;
}

void Gnome::Crush(bool destroy) {
    ClearMarks();
    for (int x = startX; x <= endX; ++x)
        for (int y = startY; y <= endY; ++y)
            if (Slot* slot = FieldAssistant::main->GetSlot(x, y)) slot->ProcessExplode(Interact::Explosion::Fire);
    if (destroy) Destroy(object);
}

void Gnome::WhenDestroyed() {
    ClearMarks();
    Collectible::WhenDestroyed();
}
