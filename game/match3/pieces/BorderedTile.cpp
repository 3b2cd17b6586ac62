/*
 * Draws the edge of an area cell by cell. DetectBorders notes in Env which neighbours are outside,
 * then UpdateState asks SpriteOf for the picture of each corner. The two kinds of tile differ in
 * their masks and in how they hide a corner without a picture.
 */
#include "game/match3/pieces/BorderedTile.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Utils.h"

DESCRIBE(BorderedTile) {
    type.Base<Component>();
    type.Fields<&BorderedTile::ltBorderSprites, &BorderedTile::lbBorderSprites, &BorderedTile::rtBorderSprites,
                &BorderedTile::rbBorderSprites, &BorderedTile::borders>();
}
DESCRIBE(PathBorderedTile) { type.Base<BorderedTile>(); }

void BorderedTile::DetectBorders(int x, int y, const std::function<bool(int x, int y)>& isOutside) {
    for (auto [key, offset] : Utils::DirMap) Env[key] = isOutside(x + offset.x, y + offset.y);
    UpdateState();
}

Sprite* BorderedTile::SpriteOf(size_t corner, const Masks& masks) const {
    int mask = 0;
    // A neighbour missing from Env counts as inside. The keys of those outside are joined into one
    // mask.
    for (int near : Utils::GroundBorderNears[corner])
        if (auto found = Env.find(near); found != Env.end() && found->second) mask |= near;
    const std::vector<Ref<Sprite>>* const sprites[] = {&ltBorderSprites, &lbBorderSprites, &rtBorderSprites, &rbBorderSprites};
    // The mask's place in `masks` is also the sprite's place in the corner's list. A mask that is
    // not found, or a list too short for it, gives no sprite.
    auto place = static_cast<size_t>(std::ranges::find(masks, mask) - masks.begin());
    return place < masks.size() && place < sprites[corner]->size() ? (*sprites[corner])[place].Get() : nullptr;
}

void BorderedTile::UpdateState() {
    for (size_t corner = 0; corner < std::min<size_t>(borders.size(), 4); ++corner) {
        SpriteRenderer* border = borders[corner];
        if (!border) continue;
        Sprite* sprite = SpriteOf(corner, Utils::GroundBorderMasks[corner]);
        if (sprite) border->sprite = sprite;
        // The old sprite stays on the renderer but turns fully transparent; white shows a found
        // one in its own colors.
        border->color = sprite ? Color{1, 1, 1, 1} : Color{0, 0, 0, 0};
    }
}
void PathBorderedTile::UpdateState() {
    for (size_t corner = 0; corner < std::min<size_t>(borders.size(), 4); ++corner) {
        SpriteRenderer* border = borders[corner];
        if (!border) continue;
        // Here the sprite is cleared as well, and the renderer is switched off.
        border->sprite = SpriteOf(corner, Utils::PathBorderMasks[corner]);
        border->SetEnabled(border->sprite != nullptr);
    }
}
