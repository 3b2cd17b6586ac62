/*
 * Places portals and joins them in pairs. PortalAction takes a cell through the numbers 0, 1 and
 * -1, where the sign tells the two kinds of end apart. PortalConnections remembers the first
 * portal clicked and waits for one of the other sign; the two then share a number with opposite
 * signs and point at each other. Both brushes write the number to the plan and to the portal.
 */
#include "game/devtools/creator/PortalBrushes.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/core/GeneralSettings.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/match3/board/Constants.h"
#include "game/match3/pieces/Portal.h"

using Match3Engine::Constants;

DESCRIBE(PortalAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&PortalAction::creatorActionType>();
}
DESCRIBE(PortalConnections) {
    type.Base<BaseCreatorAction>();
    type.Field<&PortalConnections::creatorActionType>();
}

void PortalAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (creatorActionType != CreatorActionType::Toggle || !Plan().GetSlot(cell.X(), cell.Y())) return;
    const int old = Plan().portals(cell.X(), cell.Y());
    DebugLog("Toogle action, hasPortal {} ", old);
    SetPortal(old == 0, cell, old);
}

void PortalAction::SetPortal(bool value, CreatorSlot& cell, int oldId) {
    int& id = Plan().portals(cell.X(), cell.Y());
    if (!value) cell.Remove<Portal>();
    // From 0 comes 1, from any positive number -1, and from a negative one 0, so a third click
    // leaves the cell empty.
    id = value ? 1 : oldId > 0 ? -1
                               : 0;
    if (id == 0) return;
    auto* portal = cell.Put<Portal>(Constants::PORTAL, Constants::PORTAL);
    if (!portal) return;
    cell.Slot()->SetPortal(portal);
    portal->slot = cell.Slot();
    portal->id = id;
    portal->Initialize();
}

// Removed pairs leave gaps, so a number that is free by count may still be in use.
bool PortalConnections::IsTaken(int key) {
    // Just joined portals hold a number: the 1 and -1 of freshly placed ones do not count. Both
    // signs are compared, so either end is enough.
    for (auto& slot : Board().allSlots)
        if (const Portal* portal = slot->GetPortal(); portal && portal->Connected && (portal->id == key || portal->id == -key)) return true;
    return false;
}

void PortalConnections::DoAction(CreatorSlot& cell) {
    MarkChanged();
    Portal* portal = Plan().portals(cell.X(), cell.Y()) != 0 ? cell.Find<Portal>() : nullptr;
    if (!portal || portal->Connected) return;
    if (!Connected) portalType = portal->id;   // also when the first one was taken away meanwhile
    // Only the sign matters: after a first portal with 1, another 1 is ignored and a -1 completes
    // the pair.
    const bool isOfFirstKind = (portal->id > 0) == (portalType > 0);
    int& key = Board().portalsKey;
    if (!Connected) {
        Connected = portal;
        // Advances the board's own counter, so the second click still finds the same key. With the
        // counter at 2 and pair 3 in use, it passes 3 and stops at 4; the ends become 4 and -4.
        do ++key;
        while (IsTaken(key));
        Name(cell, *portal, portalType > 0 ? key : -key);
        DebugLog("First portal {}", portal->id);
    } else if (!isOfFirstKind) {
        Name(cell, *portal, portalType > 0 ? -key : key);
        portal->Connected = Connected;
        Connected->Connected = portal;
        // Let go only after both links are set, since it is the brush's hold on the first portal.
        Connected = nullptr;
        portalType = 0;
        DebugLog("Second portal {}", portal->id);
    }
}

void PortalConnections::Name(CreatorSlot& cell, Portal& portal, int id) {
    portal.id = id;
    Plan().portals(cell.X(), cell.Y()) = id;
    CreatorSlot::ShowPortalId(portal);
}
