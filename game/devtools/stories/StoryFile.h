#pragma once

#include <string>
#include <vector>

// One step, and where it stands.
struct StoryStepLine {
    std::string file;
    int line = 0;
    std::string text;
    std::string Place() const { return file + ":" + std::to_string(line); }
};

// The steps of a story in the order in which they are done: what it repeats stands there as often, and what it begins
// with ("first play park.story") stands before it. Throws a StoryFailure with file and line.
std::vector<StoryStepLine> ReadStory(const std::string& file);
