#pragma once

#include <functional>

#include "engine/animation/Tween.h"
#include "game/core/BoosterType.h"
#include "game/core/SoftCurrencyType.h"

namespace Products {
class Product;
class ProductSource;
class UIBaseProduct;
}// namespace Products

// The way of a reward from a window into its counter at the top of the screen.
struct GameObjectExtensions {
    enum class AxisConstraint { None = 0, X = 2, Y = 4, Z = 8 };

    // In an arch, from where one thing stands to another.
    static Tween FlyToPoint(SceneObject* flying, SceneObject* from, SceneObject* to, float duration, PathKind pathType = PathKind::CatmullRom);
    static Tween FlyToPointBezier(SceneObject* flying, Vec3 p0, Vec3 p1, Vec3 p2, float duration, PathKind pathType = PathKind::CatmullRom);
    static Tween FlyToPointBezier(SceneObject* flying, Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float duration, PathKind pathType = PathKind::CatmullRom);

    // Where a thing is counted; none while there is no park screen.
    static SceneObject* GetItemOnGameUI(SoftCurrencyType type);
    static SceneObject* GetItemOnGameUI();                      // hearts, and all that has no counter
    static SceneObject* GetItemOnGameUI(BoosterType type);      // boosters are taken into a level: its button
    static SceneObject* GetItemOnGameUIByProductSource(const Products::ProductSource* source);

    // What the player was just given flies there over all windows and is gone; a counter of a currency rises when it arrives.
    static void SendToCounter(Products::UIBaseProduct* view);
    static void SendToCounter(SceneObject* flying, SoftCurrencyType type, int amount);
    static void SendToCounter(SceneObject* flying, SceneObject* counter, std::function<void()> arrive = {});
    static void HideFromCounter(const Products::Product& product);   // what he has already, until it is sent there

    static Vec3 AddOffset(Vec3 position, AxisConstraint axis, float offset);   // spare
    static bool ApproximatelyEqual(Vec3 a, Vec3 b, float tolerance);   // spare
};
