#pragma once

#include "engine/base/Event.h"
#include "engine/scene/World.h"

// The player's Facebook friends. Nobody can sign in with this edition, so these events are never raised.
struct FacebookActions {
    static bool IsFacebookLoggedIn() { return false; }
    static int GetFacebookFriendsCount() { return -1; }
    static inline WorldValue<Event<bool>> OnFbLogin;
    static inline WorldValue<Event<>> OnFbLogout;
};
