#include "game/park/buildings/ObjectTransition.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tintable.h"

DESCRIBE(ObjectTransition) { type.Base<Component>(); }
DESCRIBE(FadeObjectTransition) {
    type.Base<ObjectTransition>();
    type.Field<&FadeObjectTransition::duration>();
}

void FadeObjectTransition::AnimateStart(Callback callback) {
    ObjectTransition::AnimateStart(std::move(callback));
    Show(1);
}
void FadeObjectTransition::AnimateDestroy(Callback callback) {
    ObjectTransition::AnimateDestroy(std::move(callback));
    Show(0);
}

void FadeObjectTransition::Show(int value) {
    fade.Kill();
    auto* target = object->GetBelow<Tintable>(Inactive::Included);
    if (!target) return OnComplete();
    Color from = target->Tint();
    from.a = static_cast<float>(1 - value);
    target->SetTint(from);
    fade = Tween::Fade(target, static_cast<float>(value), duration).Then(this, [this] { OnComplete(); });
}

void FadeObjectTransition::OnComplete() {
    const Callback started = m_OnAnimateStartFinish, destroyed = m_OnAnimateDestroyFinish;   // one of them may end this
    if (started) started();
    if (destroyed) destroyed();
}
