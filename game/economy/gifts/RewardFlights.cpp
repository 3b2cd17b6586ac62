#include "game/economy/gifts/RewardFlights.h"

#include <array>

#include "game/core/SimpleBezierPath.h"
#include "game/economy/products/ProductSources.h"
#include "game/economy/products/UIBaseProduct.h"
#include "game/economy/products/UICurrencyController.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/player/GameController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

constexpr float kArch = 0.8509035f;

Tween GameObjectExtensions::FlyToPoint(SceneObject* flying, SceneObject* from, SceneObject* to, float duration, PathKind pathType) {
    const Vec3 start = from->Position(), end = to->Position();
    const float height = start.y > end.y ? 1 + kArch / 2 : kArch / 2;
    const Vec3 middle{(start.x + end.x) * kArch * 0.5f, (start.y + end.y) * height, end.z};
    return Tween::Follow(flying, Path({start, middle, end}, pathType), duration);
}

static Tween Follow(SceneObject* flying, const std::array<Vec3, 100>& points, float duration, PathKind pathType) {
    return Tween::Follow(flying, Path({points.begin(), points.end()}, pathType), duration);
}

Tween GameObjectExtensions::FlyToPointBezier(SceneObject* flying, Vec3 p0, Vec3 p1, Vec3 p2, float duration, PathKind pathType) {
    std::array<Vec3, 100> points;
    SimpleBezierPath::GetPath(p0, p1, p2, points);
    return Follow(flying, points, duration, pathType);
}

Tween GameObjectExtensions::FlyToPointBezier(SceneObject* flying, Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float duration, PathKind pathType) {
    std::array<Vec3, 100> points;
    SimpleBezierPath::GetPath(p0, p1, p2, p3, points);
    return Follow(flying, points, duration, pathType);
}

SceneObject* GameObjectExtensions::GetItemOnGameUI(SoftCurrencyType type) {
    auto* park = FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI);
    UICurrencyItem* counter = park && park->currencyController ? park->currencyController->GetCurrencyItem(type) : nullptr;
    return counter ? counter->GetIconTransform() : nullptr;
}

SceneObject* GameObjectExtensions::GetItemOnGameUI() {
    auto* park = FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI);
    UIHeartsNotificationElement* hearts = park && park->notificationsPanel ? park->notificationsPanel->heartsNotificationElement.Get() : nullptr;
    return hearts ? hearts->object : nullptr;
}

SceneObject* GameObjectExtensions::GetItemOnGameUI(BoosterType) {
    auto* park = FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI);
    return park && park->levelMatch3TextElement ? park->levelMatch3TextElement->object : nullptr;
}

SceneObject* GameObjectExtensions::GetItemOnGameUIByProductSource(const Products::ProductSource* source) {
    if (auto* currency = dynamic_cast<const Products::CurrencySource*>(source)) return GetItemOnGameUI(currency->CurrencyType());
    if (auto* booster = dynamic_cast<const Products::BoosterSource*>(source)) return GetItemOnGameUI(booster->BoosterType());
    return GetItemOnGameUI();
}

void GameObjectExtensions::HideFromCounter(const Products::Product& product) {
    auto* park = FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI);
    auto* currency = dynamic_cast<Products::CurrencySource*>(product.Source());
    UICurrencyItem* counter = park && park->currencyController && currency ? park->currencyController->GetCurrencyItem(currency->CurrencyType()) : nullptr;
    if (counter) counter->SetText(std::to_string(GameController::Instance()->GetCurrency(currency->CurrencyType()) - product.Count()));
}

static void SendOverWindows(
    Products::UIBaseProduct* view, SceneObject* target, const std::function<void()>& arrive = [] {}) {
    constexpr float kSeconds = 0.8f;
    if (!target || !target->IsActiveInScene()) return Destroy(view->object);
    view->object->SetParent(UIMainController::Instance()->object, Keep::WorldPlace);
    Tween::Scale(view->object, 0.5f, kSeconds);
    GameObjectExtensions::FlyToPoint(view->object, view->object, target, kSeconds).Then(view->object, [arrive, object = Ref(view->object)] {
        arrive();
        Destroy(object.Get());
    });
}

void GameObjectExtensions::SendToInbox(Products::UIBaseProduct* view) { SendOverWindows(view, GetItemOnGameUI()); }

void GameObjectExtensions::SendToCounter(Products::UIBaseProduct* view) {
    auto* product = dynamic_cast<Products::Product*>(view->Origin());
    SceneObject* counter = product ? GetItemOnGameUIByProductSource(product->Source()) : nullptr;
    auto* currency = product ? dynamic_cast<Products::CurrencySource*>(product->Source()) : nullptr;
    if (!currency || !counter || !counter->IsActiveInScene()) return SendOverWindows(view, counter);
    HideFromCounter(*product);
    SendOverWindows(view, counter, [park = Ref(FindWindow<UIGameWindow>(UIConstants::WINDOW_GAME_UI)), type = currency->CurrencyType()] {
        if (park) park->UpdateCurrencyCount(type);
    });
}

Vec3 GameObjectExtensions::AddOffset(Vec3 position, AxisConstraint axis, float offset) {
    switch (axis) {
        case AxisConstraint::X: return position + Vec3{offset, 0, 0};
        case AxisConstraint::Y: return position + Vec3{0, offset, 0};
        case AxisConstraint::Z: return position + Vec3{0, 0, offset};
        default: return position;
    }
}

bool GameObjectExtensions::ApproximatelyEqual(Vec3 a, Vec3 b, float tolerance) {
    const Vec3 away = a - b;
    return std::abs(away.x) <= tolerance && std::abs(away.y) <= tolerance && std::abs(away.z) <= tolerance;
}
