#include "game/economy/offers/UISpecialOfferReward.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/bundles/AssetReference.h"
#include "game/economy/offers/OfferAsset.h"
#include "game/economy/products/RewardsList.h"

DESCRIBE(UISpecialOfferReward) {
    type.Base<Component>();
    type.Fields<&UISpecialOfferReward::_rewardTextElement, &UISpecialOfferReward::assetReferences>();
}
DESCRIBE(UISpecialOfferLivesReward) { type.Base<UISpecialOfferReward>(); }

void UISpecialOfferReward::Show(const std::string& text) {
    if (_rewardTextElement) _rewardTextElement->text = text;
    if (assetReferences) assetReferences->LoadAssets();
}
void UISpecialOfferReward::SetAmount(int amount) { Show("x" + std::to_string(amount)); }
void UISpecialOfferLivesReward::SetAmount(int amount) { Show(UnlimitedLivesReward::GetLeftTime(amount)); }

SceneObject* UISpecialOfferReward::Make(const std::string& nameTemplate, const std::string& name, SceneObject* parent) {
    auto* original = FindOfferAsset<SceneObject>(FormatText(nameTemplate, name));
    return original && parent ? Clone(original, parent) : nullptr;
}

SceneObject* UISpecialOfferReward::Make(const std::string& nameTemplate, const BaseReward& reward, SceneObject* parent) {
    SceneObject* made = Make(nameTemplate, reward.GetUIPrefabNameSpecialOffers(), parent);
    auto* view = made ? made->Get<UISpecialOfferReward>() : nullptr;
    if (view) view->SetAmount(reward.GetAmount());
    return made;
}
