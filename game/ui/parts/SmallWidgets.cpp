#include "game/ui/parts/SmallWidgets.h"

#include "engine/animation/StateMachine.h"
#include "engine/base/Describe.h"
#include "engine/base/Random.h"
#include "engine/graphics/TrailRenderer.h"
#include "engine/scene/World.h"
#include "game/core/GeneralSettings.h"

DESCRIBE(UIGameVersionText) {
    type.Base<Component>();
    type.Field<&UIGameVersionText::text>();
}
DESCRIBE(UIImageWithAnchor) {
    type.Base<Component>();
    type.Fields<&UIImageWithAnchor::ignoreX, &UIImageWithAnchor::ignoreY>();
}
DESCRIBE(UIRandomizeIcon) {
    type.Base<Component>();
    type.Field<&UIRandomizeIcon::sprites>();
}
DESCRIBE(UIRaycastTarget) { type.Base<UIGraphic>(); }
DESCRIBE(UIScaler) {
    type.Base<Component>();
    type.Field<&UIScaler::defaultAspect>();
}
DESCRIBE(RendererSortLayer) {
    type.Base<Component>();
    type.Fields<&RendererSortLayer::renderer, &RendererSortLayer::sortingLayerName, &RendererSortLayer::sortingOrder>();
}
DESCRIBE(TrailSortLayer) { type.Base<Component>(); }
DESCRIBE(ShineHelper) {
    type.Base<Component>();
    type.Fields<&ShineHelper::shineMaterial, &ShineHelper::speed, &ShineHelper::shineWidth, &ShineHelper::shineLocation,
                &ShineHelper::power>();
}

void UIGameVersionText::WhenStarted() {
    if (text) text->text = GeneralSettings::Find()->GetVersionText();
}

void UIImageWithAnchor::SetSprite(Sprite* sprite) {
    auto* image = Get<UIImage>();
    image->sprite = sprite;
    if (!sprite) return;
    image->SetNativeSize();
    UIRect& rect = image->GetRect();
    const Vec2 size = Vec2(object->LocalScale()), pivot = sprite->PivotPixels() * (-kUIPixelsPerUnit / sprite->pixelsPerUnit);
    Vec2 at = rect.AnchoredPosition();
    if (!ignoreX) at.x = size.x < 0 ? -pivot.x : pivot.x;
    if (!ignoreY) at.y = size.y < 0 ? -pivot.y : pivot.y;
    rect.SetAnchoredPosition(at);
}

void UIRandomizeIcon::WhenStarted() {
    if (sprites.empty()) return;
    Get<UIImage>()->sprite = sprites[static_cast<size_t>(World::Current().random.Below(static_cast<int>(sprites.size())))];
}

void UIScaler::SetScale() {
    if (!_camera) _camera = Camera::Main();
    if (!_camera) return;
    const float scale = defaultAspect / _camera->Aspect();
    object->SetLocalScale({scale, scale, 1});
}

void RendererSortLayer::WhenStarted() {
    if (!renderer) return;
    renderer->sortingLayer = sortingLayerName;
    renderer->sortingOrder = sortingOrder;
}

void TrailSortLayer::WhenStarted() {
    if (auto* trail = Get<TrailRenderer>()) trail->sortingLayer = "Particles";
}

void ShineHelper::WhenStarted() {
    _image = Get<UIImage>();
    if (!_image) return;
    _image->material = shineMaterial;
    Material& material = _image->OwnMaterial();
    material.SetFloat("_ShineLocation", shineLocation);
    material.SetFloat("_ShineWidth", shineWidth);
    material.SetFloat("_Power", power);
    if (auto* machine = Get<StateMachine>()) machine->speed = speed;
}

void ShineHelper::EachFrame() {
    if (_image) _image->OwnMaterial().SetFloat("_ShineLocation", shineLocation);
}
