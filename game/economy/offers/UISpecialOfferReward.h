#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIText.h"

class BaseReward;
class RewardsList;
class UIAssetReferences;

// One thing of an offer or a pack: its picture, and how many.
class UISpecialOfferReward : public Component {
 public:
    Ref<UIText> _rewardTextElement;
    Ref<UIAssetReferences> assetReferences;

    virtual void SetAmount(int amount);

    // Made from the template of the bundle "uibundle" that the reward's name gives in "reward_{0}". None when there is none.
    static SceneObject* Make(const std::string& nameTemplate, const BaseReward& reward, SceneObject* parent);
    static SceneObject* Make(const std::string& nameTemplate, const std::string& name, SceneObject* parent);

 protected:
    void Show(const std::string& text);
};

class UISpecialOfferLivesReward : public UISpecialOfferReward {   // so long no heart is lost
 public:
    void SetAmount(int amount) override;
};
