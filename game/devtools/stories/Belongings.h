#pragma once

#include <vector>

// What the player owns, as a story looks at it after each frame: whoever changes it asks for a save in the same one, so that
// no phone can take it back. Hearts that come with time need none.
class Belongings {
 public:
    Belongings();
    void Look();

 private:
    std::vector<int> known;
    bool wereSaved = false;   // in this frame
};
