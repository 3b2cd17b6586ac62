#pragma once

#include <string>
#include <vector>

#include "game/content/bundles/AssetBundleObject.h"
#include "game/events/EventPart.h"

class UIBaseWindow;

// Puts the event's panels into other windows while it runs. A window that does not exist yet gets them when it is made.
class UIEventPart : public EventPart {
 public:
    struct UIEventWindowInfo {
        std::string m_WindowId;          // of the host ...
        std::string m_RootId;            // ... and which of its places
        bool m_AutoOpen = false;         // with the host
        bool m_AutoClose = false;
        bool m_Active = true;
        std::vector<AssetBundleUIEventWindowObject> m_Windows;
    };
    std::vector<UIEventWindowInfo> m_Parts;

    void OnInit() override;
    void EndEvent() override { RemovePanels(); }
    void RemovePanels();                 // also when the event is forgotten before its end
    virtual void AddUIToWindows(std::string windowId);

 private:
    void CreateEventWindows(UIEventWindowInfo& info, UIBaseWindow& host);
};
