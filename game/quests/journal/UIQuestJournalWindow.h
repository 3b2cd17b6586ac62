#pragma once

#include "game/ui/windows/UISimpleWindow.h"

// The park's book of what can be done. Its first page are the businesses.
class UIQuestJournalWindow : public UISimpleWindow {
 public:
    void CloseWindow() override;
};
