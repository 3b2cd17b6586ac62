#pragma once

#include <string>

#include "game/story/cutscenes/nodes/InstantNode.h"
#include "game/ui/windows/UIBaseWindow.h"

class UIGameFUEWindow;

// Lessons of the park, as the story comes to them.
namespace Cutscene {

class ShowFueNode : public ActionNode {
 public:
    std::string stageName;              // of the lesson
    bool shouldWaitForFinish = false;   // the scene goes on when the player is done with it
    Ref<UIGameFUEWindow> _fueWindow;

    void Start() override;
    void Finish() override;
    void ForceFinish() override;
    virtual void ShowFUE();
};

// After all that is open now, and once only.
class ShowFueInQueNode : public ShowFueNode {
 public:
    bool checkSave = false;
    void ShowFUE() override;

 private:
    void OnWindowState(UIBaseWindow::WindowState state);
};

class HideFueNode : public InstantNode {
 public:
    std::string stageName;

 protected:
    void Do() override;
};

}   // namespace Cutscene
