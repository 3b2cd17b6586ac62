#pragma once

#include <string>

#include "engine/scene/Component.h"

// People and animals of a map who only stand there. They go when the story brings the real ones.
class StandIns : public Component {
 public:
    std::string characterName = "keeper";   // with whom the story begins
    void WhenEnabled() override { Run(WaitForStory()); }

 private:
    Routine WaitForStory();
};
