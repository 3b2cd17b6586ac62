#pragma once

#include <vector>

#include "game/events/chests/UIChest.h"
#include "game/events/windows/UIEventWindow.h"
#include "game/events/windows/UIGivenThings.h"
#include "game/events/windows/UISpecialEventPopup.h"

namespace LineEvent {

class LineEventItem;
class LineEventPart;

// The trail with its chests, and who walks on it. A panel of a level's windows.
class UILinePart : public UIEventWindow {
 public:
    Ref<SceneObject> parrot;                          // the walker ...
    Ref<SceneObject> start;                           // ... where he begins; these and the chests' places lie side by side
    std::vector<Ref<SceneObject>> m_ChestPlacements;
    Ref<CustomTween::GlidexHelper> lineTweenHelper;   // how he walks
    Ref<UIText> levelLabel;                           // how many steps he has gone
    Ref<UIRect> gone;                                 // the way behind him
    std::vector<Ref<UIGivenThings>> given;            // in place of the chests that he has passed

    void OpenWindow() override;

 protected:
    LineEventItem& Line() const;
    virtual bool IsShown() const;
    virtual int ShownLevel() const;                   // where he stands when the panel opens
    void BuildChests(LineEventPart& part);
    Vec3 PlaceOf(int level) const;
    void ShowWayBehind();
    void ShowGiven(int level);
    void ShowTooltip(UIChest* chest);

    std::vector<Ref<UIAnimatedSendingChest>> m_Chests;
    std::vector<int> m_Levels;                        // of the chests
};

// Before a level: what is ahead.
class UILineTasksForLevelPart : public UILinePart {
 public:
    Ref<UIText> timerTextElement;
    Ref<UIUpdater> timerUpdater;
    void OpenWindow() override;
    void ShowTime();

 protected:
    bool IsShown() const override;                    // the level is one that counts
};

// After a won one: the next step, and the chest that it leads to.
class UILineCompleteLevelPart : public UILinePart {
 public:
    Ref<SceneObject> centerPlacement;                 // where a chest opens
    void OpenWindow() override;

 protected:
    bool IsShown() const override;
    int ShownLevel() const override;

 private:
    void KeepFromCounters(const UIChest& chest);
    Routine Walk();
};

// In the park: a feather for each step, the chests, and the way to the next level of the row.
class UILinePopup : public UISpecialEventPopup {
 public:
    struct Chest {
        Ref<SceneObject> closed;
        Ref<UIGivenThings> given;                     // what was in it
        Ref<UIText> level;
    };
    std::vector<Chest> chests;

    void UpdateElements() override;
    void OnStartLevel() override { PlayOn(); }
    void ShowRewardTooltip(int chest);

 private:
    LineEventPart* Trail() const;
};

}   // namespace LineEvent
