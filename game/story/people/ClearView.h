#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/scene/Component.h"

// While a scene plays nobody and nothing stands before those who act: bystanders who are too near fade until it is over,
// and what covers an actor lets him be seen.
class ClearView : public Component {
 public:
    static void Begin(const std::vector<std::string>& actors);
    static void End();

 private:
    Routine Watch();
    void Look();

    std::set<std::string, std::less<>> names;
};
