#pragma once

// Lives that friends ask for and send. Without a sign-in there are no friends.
struct MessagesManager {
    static void Init() {}
};
