#include "game/online/friends/UIFriendsContainer.h"

#include "engine/base/Describe.h"

DESCRIBE(UIFriendsContainer) { UIFriendsContainer::DescribeFields(type); }

void UIFriendsContainer::UpdateContainer(const FacebookActions::Friends& friends) {
    DestroyAllInstances();
    for (const auto& person : friends)
        if (Friend origin{person.Id, person}; !Contains(origin)) Add(origin);
    UpdateContainer();
}
