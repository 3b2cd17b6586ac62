#include "game/match3/pieces/lawnmower/LawnmowerResources.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(LawnmowerResources) {
    type.Base<Asset>();
    type.Fields<&LawnmowerResources::body, &LawnmowerResources::liquid, &LawnmowerResources::rivet,
                &LawnmowerResources::glass, &LawnmowerResources::blade, &LawnmowerResources::bladeOver>();
}

SpriteDirection LawnmowerResources::ToSpriteDirection(MoveDirection direction) {
    return direction == MoveDirection::Down || direction == MoveDirection::Up ? SpriteDirection::Down : SpriteDirection::Left;
}

Sprite* LawnmowerResources::Find(const std::vector<Ref<SpriteResourceSheet>>& sheets, MoveDirection direction, int colour) {
    auto found = std::ranges::find(sheets, ToSpriteDirection(direction), [](auto& sheet) { return sheet->GetDirection(); });
    return found == sheets.end() ? nullptr : (*found)->GetSprite(colour);
}
Sprite* LawnmowerResources::Find(const std::vector<SpriteResource>& sprites, MoveDirection direction) {
    auto found = std::ranges::find(sprites, ToSpriteDirection(direction), &SpriteResource::GetDirection);
    return found == sprites.end() ? nullptr : found->GetSprite();
}
