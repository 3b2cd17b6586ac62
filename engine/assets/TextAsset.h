#pragma once

#include "engine/assets/Asset.h"

// A file that the game reads itself: plain text, XML, JSON without a "type".
class TextAsset : public Asset {
 public:
    std::string text;   // its bytes as they lie in the file
};
