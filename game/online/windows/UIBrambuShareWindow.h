#pragma once

#include <memory>
#include <string>

#include "engine/ui/UIImage.h"
#include "game/online/friends/FacebookSdk.h"
#include "game/ui/motion/UITweenMoveAnimation.h"
#include "game/ui/windows/UIBaseWindow.h"

// A photo for others, and the ways to send it.
class UIShareWindow : public UIBaseWindow {
 public:
    Ref<UIImage> mainImage;
    std::string title, subject, body, path;   // what the phone's sheet gets; the file's name
    std::shared_ptr<const Image> texture;     // the photo taken last

    virtual void SetData(std::string title, std::string subject, std::string body, std::string path, std::shared_ptr<const Image> texture);   // spare
    virtual void OnOpenWindow() {}
    virtual void OnCloseWindow() { CloseWindow(); }
    virtual void OnShareButtonAction();
    virtual void OnPostToFacebookButtonAction();
    virtual void OnShareCallback() { OnCloseWindow(); }
    virtual void OnPostToFacebookCallback() { OnCloseWindow(); }

    void OpenWindow() override;
    void TryCloseWindowByEscapeButton() override { OnCloseWindow(); }
};

// The player takes a photo of his park. In this edition he looks at it himself.
class UIBrambuShareWindow : public UIShareWindow {
 public:
    Ref<UITweenMoveAnimation> buttonsBlockTrans, logoBlockTrans, windowBlockTrans;
    int maxCameraSortOrder = 100;
    std::function<void()> onCaptureScreenShot;
    Ref<SceneObject> sharingButton, sharingToFacebookButton;

    void OnSubmitButtonAction();
    void OnDeclineButtonAction() { OnCloseWindow(); }

    void OpenWindow() override;
    void OnOpenWindow() override;
    void OnCloseWindow() override;

 private:
    Routine Capture();

    std::unique_ptr<Sprite> photo;
};
