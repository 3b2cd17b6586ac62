#pragma once

#include <string>

// What the publisher's SDK tells with its answers.
namespace Pelko {

struct FailedEventArgs {
    int Code = 0;
    std::string Message;
};

struct Reward {
    std::string Type;
    double Amount = 0;
};

enum class AdPosition {
    NONE = -1, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center, LeftCenter, RightCenter, TopCenter, BottomCenter
};

}   // namespace Pelko
