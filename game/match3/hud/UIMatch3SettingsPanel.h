#pragma once

#include "engine/ui/UIToggle.h"

class UIQuitMatch3Window;

// The pause button with what lies behind it: sound, music and the way out of the level.
class UIMatch3SettingsPanel : public Component {
 public:
    Ref<UIToggle> MuteSoundButton, MuteMusicButton;   // on: it is heard
    Ref<UIToggle> settoggle;
    bool isPaused = false;                            // the player is about to leave

    void OnButtonMuteEffectAudioClick(bool value);
    void OnButtonMuteMusicClick(bool value);
    void OnButtonCloseMatch3Click();
    void SettingToggle(UIToggle* toggle, bool isOn);

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void WhenSwitched(bool isOn) { SettingToggle(settoggle, isOn); }
    Routine QuitRoutine();

    Ref<UIQuitMatch3Window> window;
};

// Leaves the level without a question.
class ExitMatch3LevelButton : public Component {
 public:
    void ExitLevel();
};
