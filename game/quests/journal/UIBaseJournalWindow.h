#pragma once

#include "game/ui/windows/UISimpleWindow.h"

class UIQuestJournal;

// A window with a list of quests, which rests while something in it moves.
class UIBaseJournalWindow : public UISimpleWindow {
 public:
    Ref<SceneObject> InputBlocker;   // lies over all of it and catches every touch
    Ref<UIQuestJournal> questJournal;

    void CreateWindow() override;
    void BlockInput() { SwitchBlocker(true); }
    void UnlockInput() { SwitchBlocker(false); }

 private:
    void ForgetQuests();
    void SwitchBlocker(bool value) {
        if (InputBlocker) InputBlocker->SetActive(value);
    }
};
