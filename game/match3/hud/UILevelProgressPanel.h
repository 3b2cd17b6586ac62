#pragma once

#include <map>
#include <string>

#include "engine/scene/SceneObject.h"

class StateMachine;
class UICollectTaskInfo;
class UIText;

// The tray over the board: which level it is, how many moves or seconds are left, and what is still to be collected.
class UILevelProgressPanel : public Component {
 public:
    Ref<UIText> LevelNumLabel;                    // with the word for it, where each language wants it
    Ref<UIText> MovesCountLabel, TimeLeftLabel;   // each in a group of its own; one of the groups is shown
    Ref<SceneObject> AlertsGlow;                  // lit when few moves are left
    Ref<SceneObject> CollectSlotsContainer, CollectSlotTemplate;
    Ref<StateMachine> AnimatedAnimalObject;       // watches the bombs go off

    void SetLevelNum(int levelNum);
    void SetMovesCount(int count);
    void SetTimeLeft(float time);
    void SetTimeLimitMode(bool enabled);
    static std::string ToTimerFormat(float seconds);   // "01:15"

    UICollectTaskInfo* AddSlot(int chipId);
    UICollectTaskInfo* GetSlot(int id) const;     // none when the level has no such goal
    void ResetAll();
    void HideCollectSlots();   // spare

    void Show();
    void Hide();

 private:
    std::map<int, Ref<UICollectTaskInfo>> _slots;   // by their goals
};
