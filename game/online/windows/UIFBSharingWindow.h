#pragma once

#include "engine/base/Event.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/Match3Type.h"
#include "game/online/friends/SharingSettings.h"
#include "game/online/windows/UISharingFacebookButton.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

// A moment worth telling friends of. In this edition it is only shown.
class UIFBSharingWindow : public UIBaseWindow {
 public:
    std::string m_ShareItemId;
    Event<const FacebookSdk::Result&> m_Callback;   // what came of sharing it
    Ref<UISharingFacebookButton> m_ShareButton;
    Ref<UIText> title;
    Ref<UIImage> match3Image;

    void OpenWindow() override;

 protected:
    virtual std::vector<std::string> LinkKeys() const { return {}; }
    const OpenGraphSharingInfoItem* m_ShareItem = nullptr;

 private:
    void SetShareItem();
    void SetShareButton();
};

// A level was won.
class UIMatch3FBSharingWindow : public UIFBSharingWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_MATCH3_FB_SHARE;

    void SetLevelInfo(const std::string& levelKey, Match3Type levelType, const std::string& levelId);
    void OpenWindow() override;

 protected:
    std::vector<std::string> LinkKeys() const override;

 private:
    std::string key, id;
    Match3Type type = Match3Type::Default;
};

// The park is more fun with friends.
class UIInviteFriendsFBSharingWindow : public UIFBSharingWindow {};
