#include "game/ui/windows/UITweenWindowAnimation.h"

#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"

DESCRIBE(UIBaseWindowAnimation) {
    type.Base<Component>();
    type.Fields<&UIBaseWindowAnimation::openClipType, &UIBaseWindowAnimation::closeClipType>();
}
DESCRIBE(UITweenWindowAnimation) {
    type.Base<UIBaseWindowAnimation>();
    type.Field<&UITweenWindowAnimation::goTargets>();
}

static void PlaySound(AudioClipType type) {
    if (AudioManager::HasInstance()) AudioManager::Instance()->PlayDefaultUISound(type);
}
void UIBaseWindowAnimation::PlayOpenAudio() const { PlaySound(openClipType); }
void UIBaseWindowAnimation::PlayCloseAudio() const { PlaySound(closeClipType); }

void UITweenWindowAnimation::Collect() {
    if (std::exchange(initialized, true)) return;
    for (auto& target : goTargets)
        if (target)
            for (auto* tween : target->GetAll<TweenComponent>()) _tweenAnimations.push_back(tween);
}

static void RestartAll(const std::vector<Ref<SceneObject>>& targets, const char* id) {
    for (auto& target : targets) RestartTweens(target, id);
}

void UITweenWindowAnimation::PlayOpenAnimation() {
    RestartAll(goTargets, OPEN_ANIMATION_NAME);
    wasClosed = false;
    PlayOpenAudio();
}
void UITweenWindowAnimation::PlayCloseAnimation() {
    RestartAll(goTargets, CLOSE_ANIMATION_NAME);
    wasClosed = true;
    PlayCloseAudio();
}

bool UITweenWindowAnimation::IsAnimationPlaying() const {
    for (auto& tween : _tweenAnimations)
        if (tween && tween->IsPlaying() && !tween->doNotWait) return true;
    return false;
}

void UITweenWindowAnimation::HideImmediately() {
    for (auto& tween : _tweenAnimations)
        if (tween && tween->id == CLOSE_ANIMATION_NAME) tween->Complete();
}

// After a closing all stands at that one's end, so the opening must be gone through again.
void UITweenWindowAnimation::ShowImmediately() {
    for (auto& tween : _tweenAnimations) {
        if (tween && tween->id == CLOSE_ANIMATION_NAME) tween->Kill();
        if (!tween || tween->id != OPEN_ANIMATION_NAME) continue;
        if (wasClosed) tween->Restart();
        tween->Complete();
    }
    wasClosed = false;
}

void UITweenWindowAnimation::StopAnimation() {
    for (auto& tween : _tweenAnimations)
        if (tween && tween->IsPlaying()) Tween(tween->Current()).Complete(Callbacks::Skipped);
}

void UITweenWindowAnimation::SetDelay(float seconds) {
    Collect();
    for (auto& tween : _tweenAnimations)
        if (tween) tween->SetDelay(seconds);
}
