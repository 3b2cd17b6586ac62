#pragma once

#include <string>

// The player's disk, as this process finds it. Full, files can still be opened and emptied, but nothing goes into them.
void SetDiskFull(bool isFull);

// While it lives there is room: for what the story itself writes.
class RoomForStory {
 public:
    RoomForStory();
    ~RoomForStory();

 private:
    const bool wasFull;
};

void Say(const std::string& line);   // to who plays the story, at once
