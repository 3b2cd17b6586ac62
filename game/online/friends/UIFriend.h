#pragma once

#include <string>

#include "engine/ui/UIGroup.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/online/friends/FacebookActions.h"
#include "game/ui/lists/UIObject.h"

struct Friend {
    std::string Key;   // the id
    FacebookActions::FriendInfo UserInfo;
};

// A friend with face, name and tick. He can be chosen as soon as his face is there.
class UIFriend : public UIObject<Friend> {
 public:
    Ref<UIImage> iconImage;
    Ref<UIText> nameTextElement;
    Ref<SceneObject> iconCheckbox, waitIcon;
    Ref<UIGroup> canvasGroup;
    bool Active = true, waitForImage = false;

    bool IsSelected() const { return Active && !waitForImage; }
    void Check(bool isChosen);
    void SetInteractable(bool value);
    void OnButtonClick();

    void OnOriginSet() override;
    void WhenCreated() override { defaultFace = iconImage->sprite; }
    void WhenFocused(bool focused) override;

 private:
    Routine LoadPicture();

    Ref<Sprite> defaultFace;
    std::unique_ptr<Sprite> face;
};
