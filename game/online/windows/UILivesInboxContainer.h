#pragma once

#include "game/online/windows/UIRequestItem.h"
#include "game/ui/lists/UIContainer.h"

// The lines of the inbox. Presents of the game look different from messages of friends.
class UILivesInboxContainer : public UIContainer<UIRequestItem, RequestPtr, const RequestInfo*> {
 public:
    Ref<UIRequestItem> requestItem;
    Ref<UIGiftRequestItem> giftItem;

    const RequestInfo* GetKey(const RequestPtr& origin) const override { return origin.get(); }
    UIRequestItem* GetInstance(const RequestPtr& origin) override;
};
