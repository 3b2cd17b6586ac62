#pragma once

// The kind of a level track. The main story is the one Default track, and its key is empty.
enum class Match3Type {
    Default = 0,
    Additional = 2,
    Event = 3,
    Training = 4,
    Business = 5,
};
