#include <doctest/doctest.h>

#include "engine/scene/World.h"
#include "engine/ui/UIRect.h"

static UIRect* NewRect(const char* name, UIRect* parent) { return NewObject(name, parent ? parent->object : nullptr)->Add<UIRect>(); }

TEST_CASE("a rectangle hangs on its parent's sides") {
    World world;
    UIRect* screen = NewRect("Screen", nullptr);
    screen->SetSizeDelta({1080, 1920});
    UIRect* panel = NewRect("Panel", screen);
    panel->SetAnchors({0, 0}, {1, 1});
    panel->SetSizeDelta({-80, -200});
    CHECK(panel->Size() == Vec2{1000, 1720});
    UIRect* corner = NewRect("Corner", panel);
    corner->SetPivot({1, 1});
    corner->SetAnchors({1, 1}, {1, 1});
    corner->SetAnchoredPosition({-10, -20});
    CHECK(corner->object->Position() == Vec3{490, 840, 0});

    screen->SetSizeDelta({1920, 1080});
    CHECK(panel->Size() == Vec2{1840, 880});
    CHECK(corner->object->Position() == Vec3{910, 420, 0});

    corner->object->SetPosition({0, 0, 0});
    CHECK(corner->AnchoredPosition() == Vec2{-920, -440});
    corner->SetInset(Edge::Left, 30, 50);
    CHECK(corner->object->Position() == Vec3{-920 + 80, 0, 0});
    CHECK(corner->Width() == 50);

    UIRect* copy = Clone(corner, panel->object);
    CHECK(copy->object->LocalPosition() == corner->object->LocalPosition());
    CHECK(copy->Size() == corner->Size());

    SceneObject* folder = NewObject("Folder", panel->object);   // without a rectangle it is a point
    folder->SetPosition({100, 0, 0});
    UIRect* inside = NewRect("Inside", nullptr);
    inside->object->SetParent(folder);
    inside->SetAnchoredPosition({5, 7});
    CHECK(inside->object->Position() == Vec3{105, 7, 0});
    SceneObject* sign = NewObject("Sign", folder);
    sign->SetLocalPosition({3, 4, 0});
    CHECK(UIRect::Of(*sign).AnchoredPosition() == Vec2{3, 4});
    CHECK(sign->LocalPosition() == Vec3{3, 4, 0});
}

TEST_CASE("an object may lose its rectangle and get another one") {
    World world;
    UIRect* panel = NewRect("Panel", NewRect("Screen", nullptr));
    SceneObject* object = panel->object;
    DestroyNow(panel);
    world.Frame(0.1f);
    object->SetLocalPosition({7, 8, 0});
    CHECK(UIRect::Of(*object).AnchoredPosition() == Vec2{7, 8});
}
