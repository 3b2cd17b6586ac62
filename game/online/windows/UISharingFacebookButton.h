#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/online/friends/FacebookSdk.h"

// Shares a prepared link. Hidden in this edition: nobody could sign in for it.
class UISharingFacebookButton : public Component {
 public:
    std::string link, analyticsShareScreenSource;
    FacebookSdk::Then callback;

    void SetCustomLink(const std::string& itemId, const std::vector<std::string>& keys);
    void OnShareButtonAction();
    void WhenStarted() override { object->SetActive(false); }
};
