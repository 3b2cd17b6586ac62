#pragma once

#include <string_view>

namespace Match3Engine {

// Every sound of a level, by the name of its group.
class AudioAssistant {
 public:
    static void Shot(std::string_view /*clip*/) {}   // no group has sounds yet
};

}   // namespace Match3Engine
