#include "game/online/windows/UILivesInboxContainer.h"

#include "engine/base/Describe.h"

DESCRIBE(UILivesInboxContainer) {
    UILivesInboxContainer::DescribeFields(type);
    type.Fields<&UILivesInboxContainer::requestItem, &UILivesInboxContainer::giftItem>();
}

UIRequestItem* UILivesInboxContainer::GetInstance(const RequestPtr& origin) {
    UIRequestItem* item = Clone(origin->IsInGameGift() ? giftItem.Get() : requestItem.Get());
    item->InboxContainer = this;
    return item;
}
