#include "game/park/buildings/BuildingSkinChildItems.h"

#include "engine/base/Describe.h"

using namespace BuildingChildItems;

DESCRIBE(BuildingSkinChildItem) { type.Base<BuildingSkinComponent>(); }
DESCRIBE(BuildingSkinHideChildItem::Visible) {
    type.Value("notVisible", BuildingSkinHideChildItem::Visible::notVisible);
    type.Value("visible", BuildingSkinHideChildItem::Visible::visible);
}
DESCRIBE(BuildingSkinHideChildItem) {
    type.Base<BuildingSkinChildItem>();
    type.Fields<&BuildingSkinHideChildItem::dependentWithState, &BuildingSkinHideChildItem::alpha,
                &BuildingSkinHideChildItem::duration, &BuildingSkinHideChildItem::delayDuration,
                &BuildingSkinHideChildItem::ease, &BuildingSkinHideChildItem::color,
                &BuildingSkinHideChildItem::renderers>();
}
DESCRIBE(ChildMoveItem) {
    type.Fields<&ChildMoveItem::child, &ChildMoveItem::duration, &ChildMoveItem::delayDuration,
                &ChildMoveItem::maxDistanceDelta, &ChildMoveItem::startPosition, &ChildMoveItem::endPosition>();
}
DESCRIBE(ChildScaleItem) {
    type.Fields<&ChildScaleItem::child, &ChildScaleItem::duration, &ChildScaleItem::delayDuration,
                &ChildScaleItem::maxScaleDelta, &ChildScaleItem::startScale, &ChildScaleItem::endScale>();
}
DESCRIBE(BuildingSkinMoveChildItem::MovementType) {
    type.Value("From", BuildingSkinMoveChildItem::MovementType::From);
    type.Value("To", BuildingSkinMoveChildItem::MovementType::To);
}
DESCRIBE(BuildingSkinMoveChildItem) {
    type.Base<BuildingSkinChildItem>();
    type.Fields<&BuildingSkinMoveChildItem::duration, &BuildingSkinMoveChildItem::ease,
                &BuildingSkinMoveChildItem::childItems, &BuildingSkinMoveChildItem::movementType>();
}
DESCRIBE(BuildingSkinScaleChildItem) {
    type.Base<BuildingSkinChildItem>();
    type.Fields<&BuildingSkinScaleChildItem::duration, &BuildingSkinScaleChildItem::ease,
                &BuildingSkinScaleChildItem::childItems>();
}

void BuildingSkinChildItem::ForceSetSkin(bool value) {
    tween.Kill();
    _value = value;
    ShowPlainly(value);
}

void BuildingSkinChildItem::SetSkin(bool value, BuildingTransitionType) {
    for (SceneObject* child : object->Children()) child->SetActive(value);
}

// --- fading

void BuildingSkinHideChildItem::Write(Color newColor) {
    color = newColor;
    for (auto& renderer : renderers)
        if (renderer) renderer->color = color;
}

void BuildingSkinHideChildItem::SetSkin(bool value, BuildingTransitionType) {
    tween.Kill();
    _value = value;
    object->SetActive(true);
    if (renderers.empty())
        for (auto* renderer : object->GetAllBelow<SpriteRenderer>(Inactive::Included)) renderers.push_back(renderer);
    Write(dependentWithState ? Color{1, 1, 1, value ? 0.f : 1.f} : color);
    const bool fadesIn = dependentWithState ? value : alpha == Visible::visible;
    tween = Tween::Value(this, color.a, fadesIn ? 1.f : 0.f, duration, [this](float now) { Write({color.r, color.g, color.b, now}); })
                .Ease(ease)
                .After(delayDuration)
                .Then(this, [this] { OnComplete(); });
}

// --- pieces

void ChildMoveItem::Step(float time, float deltaTime) const {
    if (IsDue(time, deltaTime)) {
        child->SetActive(true);
        const Vec3 step = (endPosition - startPosition) * (deltaTime / duration), here = child->LocalPosition();
        if ((here + step - endPosition).Length() <= maxDistanceDelta) End();
        else child->SetLocalPosition(here + child->LocalRotation() * step);
    }
    if (time > delayDuration + duration + deltaTime) End();
}

void ChildScaleItem::Step(float time, float deltaTime) const {
    if (!IsDue(time, deltaTime)) return;
    child->SetActive(true);
    const Vec3 larger = child->LocalScale() + (endScale - startScale) * (deltaTime / duration);
    if ((larger - endScale).Length() <= maxScaleDelta) End();
    else child->SetLocalScale(larger);
}

template <class Item>
void BuildingSkinPieces<Item>::SetSkin(bool value, BuildingTransitionType) {
    tween.Kill();
    _value = value;
    time = 0;
    if (value) object->SetActive(true);
    for (const Item& item : childItems) {
        if (!item.child) continue;
        if (!value || BeginsAtStart()) item.Begin();
        if (!value) item.child->SetActive(false);
    }
    if (value) tween = Tween::Value(this, 0.f, duration, duration, [this](float now) { Step(now); }).Ease(ease).Then(this, [this] { OnComplete(); });
}

template <class Item>
void BuildingSkinPieces<Item>::Step(float newTime) {
    const float passed = newTime - std::exchange(time, newTime);
    for (const Item& item : childItems)
        if (item.child) item.Step(newTime, passed);
}

template <class Item>
void BuildingSkinPieces<Item>::OnComplete() {
    object->SetActive(_value);
    for (const Item& item : childItems)
        if (item.child) item.End();
}

template class BuildingSkinPieces<ChildMoveItem>;
template class BuildingSkinPieces<ChildScaleItem>;
