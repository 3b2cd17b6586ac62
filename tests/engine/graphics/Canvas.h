/*
 * Gives the graphics tests a window to paint in and a way to look at the result. Paint clears the
 * window, runs the caller's drawing between Begin and End of the batcher, and reads the pixels
 * back; Quad is meant to be called within that drawing. One unit is one pixel, with the origin at
 * the lower left. The colours and the StringMaker serve the comparisons and their messages.
 */
#pragma once

#include <doctest/doctest.h>

#include "engine/graphics/Batcher.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"
#include "engine/platform/Window.h"

constexpr Color32 kBlack{0, 0, 0, 255}, kRed{255, 0, 0, 255}, kGreen{0, 255, 0, 255}, kBlue{0, 0, 255, 255}, kWhite{};

// A small window to draw into, pixel by pixel from the lower left.
struct Canvas {
    // Comes first because the device is taken from it and the batcher is built on the device; they
    // are destroyed in the opposite order.
    std::unique_ptr<Window> window;
    GraphicsDevice& device;
    Batcher batcher;

    explicit Canvas(int width = 64, int height = 64)
        : window(Window::Open({.width = width, .height = height})), device(window->Device()), batcher(device) {}

    template <class Draw>
    Image Paint(Draw&& draw) {
        auto width = static_cast<float>(window->Width()), height = static_cast<float>(window->Height());
        // Starts the count anew, so that drawCalls afterwards tells of this one painting.
        device.statistics = {};
        device.DrawInto(nullptr);
        device.Clear({0, 0, 0, 1});
        batcher.Begin(Matrix::Orthographic(0, width, 0, height, -1, 1), window->Width(), window->Height());
        draw();
        batcher.End();
        Image seen(window->Width(), window->Height());
        device.ReadPixels({0, 0, seen.width, seen.height}, seen.pixels.data());
        return seen;
    }

    void Quad(Rect r, Color32 color, Texture* texture = nullptr, const Material* material = nullptr) {
        // From the lower left by way of the upper left to the lower right. Both pairs of
        // coordinates run from 0 to 1, so a texture fills the whole quad.
        batcher.DrawQuad({
                             {{r.x, r.y}, {0, 0}, {0, 0}, color},
                             {{r.x, r.Top()}, {0, 1}, {0, 1}, color},
                             {{r.Right(), r.Top()}, {1, 1}, {1, 1}, color},
                             {{r.Right(), r.y}, {1, 0}, {1, 0}, color},
                         },
                         texture, material);
    }
};

namespace doctest {
template <>
struct StringMaker<Color32> {
    static String convert(const Color32& c) {
        // doctest's String copies the characters, so the temporary std::string may go.
        return (std::to_string(c.r) + "," + std::to_string(c.g) + "," + std::to_string(c.b) + "," + std::to_string(c.a)).c_str();
    }
};
}   // namespace doctest
