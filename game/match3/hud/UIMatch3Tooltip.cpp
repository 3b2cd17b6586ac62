#include "game/match3/hud/UIMatch3Tooltip.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

DESCRIBE(UIMatch3Tooltip) {
    type.Base<Component>();
    type.Fields<&UIMatch3Tooltip::animator, &UIMatch3Tooltip::randomSprite, &UIMatch3Tooltip::sprites,
                &UIMatch3Tooltip::images>();
}

void UIMatch3Tooltip::WhenEnabled() {
    if (animator) animator->SetEnabled(true), animator->Play(PLAY_ANIMATION);
    if (!randomSprite) return;
    if (sprites.empty()) return Log::Error("{} has no pictures to choose from", object->Path());
    const int chosen = World::Current().random.Below(static_cast<int>(sprites.size()));
    for (auto& image : images) image->sprite = sprites[static_cast<size_t>(chosen)];
}
void UIMatch3Tooltip::WhenDisabled() {
    if (animator) animator->SetEnabled(false);
}
