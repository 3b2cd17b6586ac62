#pragma once

#include <string>

struct Launch;

// Plays a story from its file. Returns 0 when all of it came true; otherwise says which line did not, and why.
// Without a data folder in `launch` the story has one of its own, empty at first and gone in the end.
int PlayStory(const std::string& file, Launch launch);

// All that a story can say, for people.
void PrintStoryPhrases();
