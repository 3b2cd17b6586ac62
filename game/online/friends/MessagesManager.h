#pragma once

#include "engine/scene/World.h"

// Lives that friends ask for and send. Without a sign-in there are no friends.
struct MessagesManager {
    static void Init() {}
    static inline WorldValue<Event<int>> UpdateMessagesCount;
};
