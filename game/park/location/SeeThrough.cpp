#include "game/park/location/SeeThrough.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tintable.h"
#include "engine/scene/World.h"

DESCRIBE(SeeThrough) { type.Base<Component>(); }

static constexpr float kSeconds = 0.3f;

void SeeThrough::Fade(SceneObject& whole, float opacity) {
    auto* fading = whole.Get<SeeThrough>();
    if (!fading && opacity < 1) fading = whole.Add<SeeThrough>();
    if (fading && fading->goal != opacity) fading->FadeTo(opacity);
}

bool SeeThrough::IsGone(const SceneObject& whole) {
    const auto* fading = whole.Get<SeeThrough>();
    return fading && fading->shown == 0;
}

void SeeThrough::Appear(SceneObject& whole) {
    Fade(whole, 0);
    auto* fading = whole.Get<SeeThrough>();
    fading->Show(0);
    fading->FadeTo(1);
}

void SeeThrough::Leave(const SceneObject& drawing) {
    SceneObject* picture = Clone(&drawing, nullptr, Keep::WorldPlace);
    Fade(*picture, 0);
    Destroy(picture, kSeconds);
}

void SeeThrough::FadeTo(float opacity) {
    if (parts.empty())
        for (Tintable* part : object->GetAllBelow<Tintable>(Inactive::Included)) parts.push_back({dynamic_cast<Component*>(part), part->Tint().a});
    goal = opacity;
    fade.Kill();
    fade = Tween::Value(this, shown, opacity, kSeconds, [this](float step) { Show(step); });
    fade.Ease(Easing::Linear).Then(this, [this] { if (goal >= 1) parts.clear(); });
}

void SeeThrough::Show(float opacity) {
    shown = opacity;
    for (Part& part : parts) {
        auto* drawn = dynamic_cast<Tintable*>(part.component.Get());
        if (!drawn) continue;
        Color tint = drawn->Tint();
        tint.a = part.opacity * opacity;
        drawn->SetTint(tint);
    }
}
