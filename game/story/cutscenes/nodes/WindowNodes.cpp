#include "game/story/cutscenes/nodes/WindowNodes.h"

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "game/ui/windows/UIMainController.h"

using namespace Cutscene;

DESCRIBE(OpenWindowNode) {
    type.Base<ActionNode>();
    type.Fields<&OpenWindowNode::NameId, &OpenWindowNode::InQueue>();
}
DESCRIBE(OpenPopupNode) { type.Base<OpenWindowNode>(); }
DESCRIBE(WaitForWindowStateNode) {
    type.Base<ActionNode>();
    type.Fields<&WaitForWindowStateNode::m_WindowId, &WaitForWindowStateNode::m_State>();
}

// A scene never waits for a window that isn't there: while it runs, nothing is saved.
void OpenWindowNode::Start() {
    ActionNode::Start();
    bool isOpen = false;
    try {
        isOpen = OpenWindow();
        if (!isOpen) Log::Error("A scene opens '{}', which isn't there", NameId);
    } catch (...) {
        Log::Error("A scene could not open '{}': {}", NameId, Describe(std::current_exception()));
    }
    if (!isOpen || DoNotWaitForFinish) Finish();
}
void OpenWindowNode::ForceFinish() {
    ActionNode::ForceFinish();
    OpenWindow();
}
bool OpenWindowNode::OpenWindow() {
    auto* window = FindWindow(NameId);
    if (!window) return false;
    if (InQueue) window->OpenWindowInQueue();
    else window->OpenWindow();
    return true;
}

bool OpenPopupNode::OpenWindow() {
    auto* popup = FindWindow<UIPopupWindow>(NameId);
    if (!popup) return false;
    popup->OpenPopup([node = Ref(this)](const PopupCallbackParameters&) {
        if (node && !node->DoNotWaitForFinish) node->Finish();
    },
                     InQueue);
    return true;
}

void WaitForWindowStateNode::Update() {
    auto* window = FindWindow(m_WindowId);
    if (!window || window->CurrentState == m_State) Finish();
}
