#pragma once

#include "game/online/friends/UIFriend.h"
#include "game/ui/lists/UIContainerWithPool.h"

// The friends of a window, each once.
class UIFriendsContainer : public UIContainerWithPool<UIFriend, Friend, std::string> {
 public:
    using UIContainerWithPool::UpdateContainer;
    void UpdateContainer(const FacebookActions::Friends& friends);
    std::string GetKey(const Friend& origin) const override { return origin.Key; }
};
