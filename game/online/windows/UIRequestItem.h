#pragma once

#include "engine/ui/UIGroup.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/economy/products/ProductsPack.h"
#include "game/online/friends/RequestInfo.h"
#include "game/ui/lists/UIObject.h"

class UILivesInboxContainer;

// A line of the inbox: who it is from, and what a tap does.
class UIRequestItem : public UIObject<RequestPtr> {
 public:
    Ref<UIImage> iconImage, arrowIconImage;
    Ref<UIText> NameTextElement, OperationTextElement;
    Ref<UIGroup> canvasGroup;
    Ref<SceneObject> waitIcon;
    Ref<UILivesInboxContainer> InboxContainer;   // that it is in

    void SetInteractable(bool value);

    void OnOriginSet() override;
    virtual void OnButtonClick();

 private:
    Routine LoadPicture();

    std::unique_ptr<Sprite> face;
};

// The same for a present from the game itself: the thing is seen.
class UIGiftRequestItem : public UIRequestItem {
 public:
    Ref<SceneObject> giftIcon;
    float Isize = 2.5f;   // the picture is shown so many times smaller

    static std::shared_ptr<Products::Product> GiftOf(const RequestInfo& request);   // none when there is no such pack any more
    Products::UIBaseProduct* Picture() const { return picture; }

    void OnOriginSet() override;

 private:
    Ref<Products::UIBaseProduct> picture;
};
