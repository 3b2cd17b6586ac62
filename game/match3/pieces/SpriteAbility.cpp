/*
 * Keeps the picture of a layer in step with its strength: strength 1 shows the first sprite, and a
 * strength without a sprite shows nothing. A layer that has no renderer reports sorting order 0
 * and ignores changes to its look.
 */
#include "game/match3/pieces/SpriteAbility.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"

DESCRIBE(SpriteAbility) {
    type.Base<Ability>();
    type.Field<&SpriteAbility::powerSprites>();
}

void SpriteAbility::WhenCreated() { skinRenderer = Get<SpriteRenderer>(); }

int SpriteAbility::GetLayer() const { return skinRenderer ? skinRenderer->sortingOrder : 0; }
void SpriteAbility::SetLayer(int layer) {
    if (skinRenderer) skinRenderer->sortingOrder = layer;
}

void SpriteAbility::ShowPower(int power) {
    if (skinRenderer) skinRenderer->sprite = HasSprite(power) ? powerSprites[static_cast<size_t>(power - 1)].Get() : nullptr;
}

// True means that the layer has been given up, so a caller has to stop setting it up there.
bool SpriteAbility::TakeOffUnless(bool isKnown, std::string_view what, int power) {
    if (isKnown) return false;
    Log::Error("{},{}: no {} has strength {}", X(), Y(), what, power);
    FieldAssistant::RemoveLayer(*this);
    return true;
}

Chip* SpriteAbility::ChipBelow() const { return dynamic_cast<Chip*>(GetRoot()); }
