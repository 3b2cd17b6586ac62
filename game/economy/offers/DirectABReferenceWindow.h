#pragma once

#include <string>
#include <vector>

#include "game/ui/windows/ReferenceWindow.h"

namespace ReferenceSO {

// Another window for each group of players. Spare: all players have the same windows.
class DirectABReferenceWindow : public ReferenceWindow {
 public:
    std::string scenarioID;
    std::vector<Ref<UIBaseWindow>> assets;
    UIBaseWindow* GetSource() override;
};

}   // namespace ReferenceSO
