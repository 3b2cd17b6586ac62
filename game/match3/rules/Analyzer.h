#pragma once

#include "engine/scene/Component.h"

// Helps a player who has lost a level often. No level asks for it yet.
class Analyzer : public Component {
 public:
    void StartLevel() {}
};
