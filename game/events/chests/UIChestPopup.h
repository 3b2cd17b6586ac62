#pragma once

#include <vector>

#include "game/events/chests/UIChest.h"
#include "game/events/windows/UIEventNotification.h"
#include "game/events/windows/UISpecialEventPopup.h"

namespace Chests {

class ChestEventItem;
class ChestPart;

// The event's chests with how full they are. One that is full opens in the middle of the window.
class UIChestPopup : public UISpecialEventPopup {
 public:
    Ref<SceneObject> m_ChestsRoot, m_ShowChestsRoot;   // where they stand, and where one is opened
    Ref<SceneObject> mask;                             // behind an opened one; touched, it goes on
    std::vector<Ref<UIAnimatedSendingChest>> m_UIItems;   // one for each chest of the event; none for one that is not there yet

    void OpenWindow() override;
    void UpdateElements() override;
    void OnStartLevel() override { PlayOn(); }
    void SkipWait();

 private:
    std::vector<ChestPart*> Parts() const;
    bool IsShown(const ChestPart& part) const;
    void CreateChest(ChestPart& part, size_t index);
    void OnChestClick(size_t index);
    Routine OpenChest(Ref<UIAnimatedSendingChest> chest, Ref<ChestPart> part);
};

// Its icon: a small chest for each of the event, with a mark when it is full.
class ChestNotification : public UIEventNotification {
 public:
    std::vector<Ref<SceneObject>> icons, marks;
    void UpdateTimerText() override;
};

}   // namespace Chests
