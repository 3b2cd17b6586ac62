#pragma once

#include <memory>
#include <vector>

#include "engine/base/Object.h"

// Objects that are gone, until nobody can stand on their memory any more.
class Graveyard {
 public:
    void Bury(std::unique_ptr<Object> object);
    void Sweep();   // only where no call of the game is on the stack: between frames
    size_t Size() const { return dead.size(); }

 private:
    std::vector<std::unique_ptr<Object>> dead;
};
