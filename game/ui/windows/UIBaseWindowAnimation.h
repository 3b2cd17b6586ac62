#pragma once

#include "engine/scene/Component.h"
#include "game/content/sound/AudioClipType.h"

// How one window comes and goes, with its sounds.
class UIBaseWindowAnimation : public Component {
 public:
    AudioClipType openClipType = AudioClipType::DefaultWindowOpen;
    AudioClipType closeClipType = AudioClipType::DefaultWindowClose;

    virtual void PlayOpenAnimation() = 0;
    virtual void PlayCloseAnimation() = 0;
    virtual void UpdateAnimation() = 0;          // each frame while it plays
    virtual bool IsAnimationPlaying() const = 0;
    virtual void HideImmediately() = 0;
    virtual void ShowImmediately() = 0;
    virtual void StopAnimation() = 0;
    virtual void SetDelay(float seconds) = 0;

    void PlayOpenAudio() const;
    void PlayCloseAudio() const;
};
