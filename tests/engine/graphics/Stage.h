/*
 * Sets up the smallest scene that can be drawn and looked at: a window, a world shown in it, a
 * main camera and a white square to tint. Tests add squares, then read back a picture or a single
 * pixel.
 */
#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "tests/engine/graphics/Canvas.h"

// A world seen in a window of 100 x 100 pixels by a camera that sees 10 x 10 units around the origin.
struct Stage {
    // Declared first and so destroyed last, after the texture and the world that draw with it.
    std::unique_ptr<Window> window = Window::Open({.width = 100, .height = 100});
    World world;
    Screen& screen = world.Part<Screen>();
    Camera* camera;
    Texture white{Image(10, 10, kWhite)};
    Sprite square{&white, {0, 0, 10, 10}, {0.5f, 0.5f}, 10};   // one unit wide

    Stage() {
        screen.ShowIn(window.get());
        camera = NewObject("Camera")->Add<Camera>();
        camera->isMain = true;
    }

    SpriteRenderer* Add(Color color, Vec3 position = {}, float size = 1) {
        auto* renderer = NewObject("Square")->Add<SpriteRenderer>();
        renderer->sprite = &square;
        renderer->color = color;
        renderer->object->SetPosition(position);
        renderer->object->SetLocalScale({size, size, 1});
        return renderer;
    }

    Image Picture() {
        world.Frame(1 / 60.f);
        return screen.TakePicture();
    }
    // Plays a frame on each call, so the world moves on by a sixtieth of a second with every look.
    Color32 Seen(Vec2 place) {
        Vec2 pixel = camera->ToScreen(place);
        return Picture().At(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    }
};
