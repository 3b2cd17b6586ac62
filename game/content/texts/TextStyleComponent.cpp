#include "game/content/texts/TextStyleComponent.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(TextStyleComponent) {
    type.Base<Component>();
    type.Fields<&TextStyleComponent::applyToChilds, &TextStyleComponent::styleName, &TextStyleComponent::textStyle>();
}
DESCRIBE(LocalizedTextStyleComponent) { type.Base<TextStyleComponent>(); }

void TextStyleComponent::ApplyStyle() {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    if (textStyle) _cachedStyle = textStyle;
    else if (!_cachedStyle && loader && !styleName.empty()) _cachedStyle = loader->GetTextStyle(GetStyleFolder(), styleName);
    if (!_cachedStyle) return;
    if (applyToChilds)
        for (UIText* text : object->GetAllBelow<UIText>()) _cachedStyle->ApplyStyle(*text);
    else if (auto* text = Get<UIText>())
        _cachedStyle->ApplyStyle(*text);
}

void TextStyleComponent::Clear() {
    if (textStyle) styleName = textStyle->name;
    textStyle = nullptr;
}
