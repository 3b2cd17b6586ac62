#pragma once

#include <string>

namespace Pelko {

// The phone's own line of text that goes by itself.
struct Toast {
    static void ShowMessage(const std::string& message);
};

}   // namespace Pelko
