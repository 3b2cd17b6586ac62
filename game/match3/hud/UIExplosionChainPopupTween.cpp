#include "game/match3/hud/UIExplosionChainPopupTween.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/Language.h"

DESCRIBE(UIExplosionChainPopupTween) {
    type.Base<UIElementBaseAnimation>();
    type.Fields<&UIExplosionChainPopupTween::scales, &UIExplosionChainPopupTween::colors>();
}

void UIExplosionChainPopupTween::ShowElement(UIAnimationMode) {
    _animate = true;
    UIText& words = *object->GetBelow<UIText>();
    words.text = Language::Get("BoomX" + std::to_string(length), "Match3");
    const Color shown = words.color, hidden = shown.WithAlpha(0);
    if (!colors.empty()) words.gradient = colors[static_cast<size_t>(World::Current().random.Below(static_cast<int>(colors.size())))];
    words.color = hidden;
    object->SetPosition({pos.x, pos.y, 0});
    object->SetLocalScale({0.5f, 0.5f, 0.5f});

    const float scale = scales.empty() ? 1 : scales[std::min(static_cast<size_t>(std::max(length, 0)), scales.size() - 1)];
    Sequence show;
    show.Append(Tween::Scale(object, scale, 0.1f)).Join(Tween::Tint(&words, shown, 0.1f));
    show.Wait(0.5f);
    show.Append(Tween::Scale(object, 0.9f, 0.2f)).Join(Tween::Tint(&words, hidden, 0.2f));
    Destroy(object, show.Duration());
}

void UIExplosionChainPopupTween::HideElement(UIAnimationMode) { Destroy(object); }
