#pragma once

#include "game/devtools/creator/BaseCreatorAction.h"

class Portal;

// Click by click a cell has a way out, a way in, and none again.
class PortalAction : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    void DoAction(CreatorSlot& cell) override;
    void SetPortal(bool value, CreatorSlot& cell, int oldId);
};

// Says which two belong together: a click on one, and one on its other end.
class PortalConnections : public BaseCreatorAction {
 public:
    CreatorActionType creatorActionType = CreatorActionType::Toggle;
    Ref<Portal> Connected;   // the first of a pair
    int portalType = 0;      // its number when it was chosen; 0: none is

    void DoAction(CreatorSlot& cell) override;

 private:
    static bool IsTaken(int key);
    void Name(CreatorSlot& cell, Portal& portal, int id);
};
