#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/platform/GraphicsDevice.h"

// A picture in the program's own memory: rows from the bottom up, colours already times their alpha.
struct Image {
    int width = 0, height = 0;
    PixelFormat format = PixelFormat::Color;
    std::vector<uint8_t> pixels;

    Image() = default;
    Image(int width, int height, Color32 fill = {0, 0, 0, 0});

    // PNG. False, and why in the log, when the bytes are none or the picture is larger than any of ours.
    bool Read(std::string_view bytes, std::string_view name = "picture");
    std::string WritePng() const;               // empty when there is nothing to write
    bool SavePng(const std::string& path) const;

    bool IsEmpty() const { return pixels.empty(); }
    int PixelBytes() const { return format == PixelFormat::Color ? 4 : 1; }
    Color32 At(int x, int y) const;             // of a coloured one, with x and y from the lower left
};
