#include "game/events/windows/UIEventPart.h"

#include "engine/base/Describe.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/windows/UIEventWindow.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(Sibling) {
    type.Value("SetAsFirstSibling", Sibling::SetAsFirstSibling);
    type.Value("SetAsLastSibling", Sibling::SetAsLastSibling);
}
DESCRIBE(UIEventWindow) {
    type.Base<UIPopupWindow>();
    type.Field<&UIEventWindow::m_Sibling>();
}
DESCRIBE(UIEventPart) {
    type.Base<EventPart>();
    type.Field<&UIEventPart::m_Parts>();
}
DESCRIBE(UIEventPart::UIEventWindowInfo) {
    using Info = UIEventPart::UIEventWindowInfo;
    type.Fields<&Info::m_WindowId, &Info::m_RootId, &Info::m_AutoOpen, &Info::m_AutoClose, &Info::m_Active,
                &Info::m_Windows>();
}

void UIEventWindow::Init(SpecialEventItem& item) { m_Item = &item; }

static UIBaseWindow* FindHost(const std::string& name) {
    UIMainController* windows = UIMainController::Instance();
    return windows && windows->HasWindow(name) ? windows->GetWindow(name) : nullptr;
}

void UIEventPart::OnInit() {
    for (auto& info : m_Parts)
        if (UIBaseWindow* host = FindHost(info.m_WindowId)) CreateEventWindows(info, *host);
    UIMainController::OnWindowAdded->Listen(this, &UIEventPart::AddUIToWindows);
}

void UIEventPart::AddUIToWindows(std::string windowId) {
    for (auto& info : m_Parts) {
        if (info.m_WindowId != windowId) continue;
        if (UIBaseWindow* host = FindHost(windowId)) CreateEventWindows(info, *host);
    }
}

// The event may come here more than once: what is there already stays.
void UIEventPart::CreateEventWindows(UIEventWindowInfo& info, UIBaseWindow& host) {
    for (auto& reference : info.m_Windows) {
        UIEventWindow* original = reference.GetSource();
        auto* panel = original ? host.AddChildWindow(original, info.m_RootId, original->m_Sibling, info.m_Active) : nullptr;
        if (!panel) continue;
        panel->Init(Owner());
        host.OnWindowOpen.Remove(panel, &UIBaseWindow::OpenWindow);
        host.OnWindowClosed.Remove(panel, &UIBaseWindow::CloseWindow);
        if (info.m_AutoOpen) host.OnWindowOpen.Add(panel, &UIBaseWindow::OpenWindow);
        if (info.m_AutoClose) host.OnWindowClosed.Add(panel, &UIBaseWindow::CloseWindow);
    }
}

void UIEventPart::RemovePanels() {
    UIMainController::OnWindowAdded->Remove(this, &UIEventPart::AddUIToWindows);
    for (auto& info : m_Parts) {
        UIBaseWindow* host = FindHost(info.m_WindowId);
        for (auto& reference : info.m_Windows) {
            UIEventWindow* original = host ? reference.GetSource() : nullptr;
            auto* panel = original ? host->GetChildWindow<UIEventWindow>(original->nameId) : nullptr;
            if (panel) host->RemoveChildWindow(panel);
        }
    }
}
