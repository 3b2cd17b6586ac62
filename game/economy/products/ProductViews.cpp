#include "game/economy/products/ProductViews.h"

#include "engine/base/Describe.h"
#include "game/economy/products/ProductSources.h"
#include "game/economy/products/RewardsList.h"

using namespace Products;

DESCRIBE(UIChestProduct) {
    type.Base<UIBaseProduct>();
    type.Field<&UIChestProduct::canvasGroup>();
}
DESCRIBE(UIUnlimitedLivesProduct) { type.Base<UIBaseProduct>(); }
DESCRIBE(UIAdsRewardProduct) { type.Base<UIBaseProduct>(); }
DESCRIBE(UITooltipProduct) {
    type.Base<UIBaseProduct>();
    type.Field<&UITooltipProduct::container>();
}

static bool IsTime(const BaseProduct& given) {
    auto* product = dynamic_cast<const Product*>(&given);
    return product && dynamic_cast<InfinityLivesSource*>(product->Source());
}
static void Write(UIText* label, std::string text) {
    if (label) label->text = std::move(text);
}
static std::string Times(const BaseProduct& product) { return "x" + std::to_string(product.Count()); }

void UIChestProduct::SetOrigin(std::shared_ptr<BaseProduct> product) {
    UIBaseProduct::SetOrigin(std::move(product));
    if (origin) Write(text, IsTime(*origin) ? UnlimitedLivesReward::GetLeftTime(origin->Count()) : Times(*origin));
}

void UIUnlimitedLivesProduct::SetOrigin(std::shared_ptr<BaseProduct> product) {
    UIBaseProduct::SetOrigin(std::move(product));
    if (origin) Write(text, UnlimitedLivesReward::GetLeftTime(origin->Count()));
}

void UIAdsRewardProduct::SetOrigin(std::shared_ptr<BaseProduct> product) {
    UIBaseProduct::SetOrigin(std::move(product));
    if (origin) Write(text, Times(*origin));
}

void UITooltipProduct::SetOrigin(std::shared_ptr<BaseProduct> product) {
    Clear();
    UIBaseProduct::SetOrigin(std::move(product));
}
void UITooltipProduct::SetOrigin(std::shared_ptr<BaseProduct> product, const SceneObject* artTemplate) {
    SetOrigin(std::move(product));
    if (artTemplate && container) art = Clone(artTemplate, container->object);
    if (art) art->SetActive(true);
    if (origin) SetText(*origin);
}
void UITooltipProduct::SetText(const BaseProduct& product) {
    Write(text, product.Count() <= 1 ? "" : IsTime(product) ? UnlimitedLivesReward::GetLeftTime(product.Count())
                                                            : std::to_string(product.Count()));
}
void UITooltipProduct::Clear() {
    if (art) Destroy(art.Get());
    art = nullptr;
}
