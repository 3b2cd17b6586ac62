#pragma once

#include <stdexcept>
#include <string>

// Why a step of a story does not work, in words for who wrote the story.
struct StoryFailure : std::runtime_error {
    using std::runtime_error::runtime_error;
};
