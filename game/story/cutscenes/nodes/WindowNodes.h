#pragma once

#include <string>

#include "game/story/cutscenes/Node.h"
#include "game/ui/windows/UIPopupWindow.h"

// Windows in the middle of a scene.
namespace Cutscene {

// Nothing but a skip node ends it, unless the scene need not wait for it.
class OpenWindowNode : public ActionNode {
 public:
    std::string NameId;
    bool InQueue = false;
    void Start() override;
    void ForceFinish() override;

 protected:
    virtual bool OpenWindow();                       // false: there is none
};

// It waits until the player has closed it.
class OpenPopupNode : public OpenWindowNode {
 protected:
    bool OpenWindow() override;
};

class WaitForWindowStateNode : public ActionNode {
 public:
    std::string m_WindowId;
    UIBaseWindow::WindowState m_State = UIBaseWindow::WindowState::Open;
    void Update() override;
};

}   // namespace Cutscene
