#include "game/ui/effects/UIImageMaskController.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIImageMaskController) {
    type.Base<Component>();
    type.Fields<&UIImageMaskController::mask, &UIImageMaskController::isOn, &UIImageMaskController::texture,
                &UIImageMaskController::position, &UIImageMaskController::size, &UIImageMaskController::pivot,
                &UIImageMaskController::scale, &UIImageMaskController::slice, &UIImageMaskController::opacity,
                &UIImageMaskController::additive, &UIImageMaskController::flipXY, &UIImageMaskController::mirrorX,
                &UIImageMaskController::mirrorY, &UIImageMaskController::ApplyOnAwake>();
    type.Operation("ApplyParams", &UIImageMaskController::ApplyParams);
}
DESCRIBE(ImageMaskTween) {
    type.Base<Component>();
    type.Fields<&ImageMaskTween::mask, &ImageMaskTween::autoPlay, &ImageMaskTween::delay, &ImageMaskTween::duration,
                &ImageMaskTween::ease, &ImageMaskTween::onStart, &ImageMaskTween::onUpdate, &ImageMaskTween::onEnd>();
}
DESCRIBE(DOImageMaskOpacityTween) {
    type.Base<ImageMaskTween>();
    type.Fields<&DOImageMaskOpacityTween::startOpacity, &DOImageMaskOpacityTween::endOpacity>();
    type.Operation("Play", &DOImageMaskOpacityTween::Play);
}
DESCRIBE(DOImageMaskScaleTween) {
    type.Base<ImageMaskTween>();
    type.Fields<&DOImageMaskScaleTween::startScale, &DOImageMaskScaleTween::endScale>();
    type.Operation("Play", &DOImageMaskScaleTween::Play);
}
DESCRIBE(DOImageMaskSetPosition) {
    type.Base<Component>();
    type.Fields<&DOImageMaskSetPosition::mask, &DOImageMaskSetPosition::root, &DOImageMaskSetPosition::offset>();
    type.Operation("SetPosition", &DOImageMaskSetPosition::SetPosition);
}

void UIImageMaskController::ApplyParams() {
    if (!isOn || !mask) return;
    Material& material = mask->OwnMaterial();
    material.mainTexture = texture;
    const std::pair<const char*, float> values[] = {{"_MaskCenterX", position.x},
                                                    {"_MaskCenterY", position.y},
                                                    {"_MaskSizeX", size.x},
                                                    {"_MaskSizeY", size.y},
                                                    {"_MaskPivotX", pivot.x},
                                                    {"_MaskPivotY", pivot.y},
                                                    {"_MaskScaleX", mirrorX ? -scale.x : scale.x},
                                                    {"_MaskScaleY", mirrorY ? -scale.y : scale.y},
                                                    {"_MaskOpacity", opacity},
                                                    {"_MaskAdditive", additive},
                                                    {"_FlipXY", flipXY ? 1.f : 0.f},
                                                    {"_MaskSliceX", slice.x},
                                                    {"_MaskSliceY", slice.y}};
    for (auto [name, value] : values) material.SetFloat(name, value);
}

void ImageMaskTween::Tell(Tween tween) {
    tween.Ease(ease).After(delay).OnStart(this, [this] { onStart(); }).OnStep(this, [this](float) { onUpdate(); }).Then(this, [this] { onEnd(); });
}

void DOImageMaskOpacityTween::Play() {
    mask->opacity = startOpacity;
    mask->ApplyParams();
    Tell(Tween::Value(mask.Get(), startOpacity, endOpacity, duration, [mask = mask](float value) { mask->opacity = value; }));
}

Vec2 DOImageMaskScaleTween::GetConvertedScale(Vec2 value) {
    UIMainController* windows = UIMainController::Instance();
    return windows && windows->canvasScaler ? value * Vec2(windows->canvasScaler->object->LocalScale()) : value;
}

void DOImageMaskScaleTween::WhenStarted() {
    startScale = GetConvertedScale(startScale);
    endScale = GetConvertedScale(endScale);
    const Vec2 slice = GetConvertedScale(mask->slice);
    mask->slice = {std::trunc(slice.x), std::trunc(slice.y)};
    mask->scale = startScale;
    mask->ApplyParams();
    if (autoPlay) Play();
}

void DOImageMaskScaleTween::Play() {
    Tell(Tween::Value(
        mask.Get(), [mask = mask] { return mask->scale; }, endScale, duration, [mask = mask](Vec2 value) { mask->scale = value; }));
}

void DOImageMaskSetPosition::SetPosition() { mask->position = Vec2(root->object->Position()) + offset; }
