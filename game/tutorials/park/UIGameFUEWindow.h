#pragma once

#include <string>

#include "game/ui/windows/UIBaseWindow.h"

// Shows the park's tutorials, one stage at a time. No stage has anything to show yet.
class UIGameFUEWindow : public UIBaseWindow {
 public:
    std::string stage;
    bool HasFUE(const std::string& /*name*/) const { return false; }
    void LoadFUE(const std::string& stageName) { stage = stageName; }
};
