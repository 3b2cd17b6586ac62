/*
 * Makes pictures and turns them into PNG and back with libpng. In memory colours are multiplied by
 * alpha and rows run from the bottom; PNG wants plain colours and rows from the top, so reading
 * and writing convert both. Read checks the size before it allocates the pixels, and SavePng
 * stores what WritePng returns. Failures in libpng are logged and come back as false or an empty
 * string.
 */
#include "engine/graphics/Image.h"

#include <png.h>

#include <cstring>
#include <fstream>
#include <memory>

#include "engine/base/Log.h"

// A picture from outside may claim any size; this one needs 256 MB.
static constexpr int kLargestSide = 8192;

// Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100, and at alpha 255 a
// value stays itself.
static uint8_t Times(int value, int alpha) { return static_cast<uint8_t>((value * alpha + 127) / 255); }

Image::Image(int width, int height, Color32 c) : width(width), height(height), pixels(static_cast<size_t>(width) * height * 4) {
    const uint8_t fill[] = {Times(c.r, c.a), Times(c.g, c.a), Times(c.b, c.a), c.a};
    for (size_t i = 0; i < pixels.size(); i += 4) std::memcpy(&pixels[i], fill, 4);
}

Color32 Image::At(int x, int y) const {
    const uint8_t* p = &pixels[(static_cast<size_t>(y) * width + x) * 4];
    return {p[0], p[1], p[2], p[3]};
}

static bool Fits(unsigned width, unsigned height, std::string_view name) {
    if (width > 0 && height > 0 && width <= kLargestSide && height <= kLargestSide) return true;
    Log::Error("{}: a picture of {} x {} pixels", name, width, height);
    return false;
}

static bool ReadPng(std::string_view bytes, std::string_view name, Image& read) {
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) {
        Log::Error("{}: {}", name, png.message);
        return false;
    }
    // Refused before the pixels are allocated. libpng's own state must be freed here because
    // png_image_finish_read, which would do it, is not reached.
    if (!Fits(png.width, png.height, name)) return png_image_free(&png), false;
    png.format = PNG_FORMAT_RGBA;
    read = Image(static_cast<int>(png.width), static_cast<int>(png.height));
    // The negative row step puts the top row of the PNG last in memory.
    if (!png_image_finish_read(&png, nullptr, read.pixels.data(), -4 * read.width, nullptr)) {
        Log::Error("{}: {}", name, png.message);
        return false;
    }
    for (size_t i = 0; i < read.pixels.size(); i += 4) {
        uint8_t* p = &read.pixels[i];
        if (p[3] == 255) continue;
        for (int c = 0; c < 3; ++c) p[c] = Times(p[c], p[3]);
    }
    return true;
}

bool Image::Read(std::string_view bytes, std::string_view name) {
    // Read aside, so a failure halfway leaves this picture as it was.
    Image read;
    if (!ReadPng(bytes, name, read)) return false;
    *this = std::move(read);
    return true;
}

static bool IsOpaque(const std::vector<uint8_t>& colors) {
    for (size_t i = 3; i < colors.size(); i += 4)
        if (colors[i] != 255) return false;
    return true;
}

std::string Image::WritePng() const {
    if (IsEmpty()) return {};
    std::vector<uint8_t> plain;   // PNG keeps colours without their alpha; a photo has none, and is large
    if (format == PixelFormat::Color && !IsOpaque(pixels)) {
        plain = pixels;
        // Divides by alpha again: 100 at alpha 128 gives 199. min catches a colour above its
        // alpha, and at alpha 0 there is nothing to divide by, so the colour stays.
        for (size_t i = 0; i < plain.size(); i += 4)
            for (int c = 0; c < 3; ++c)
                if (int alpha = plain[i + 3]; alpha) plain[i + c] = static_cast<uint8_t>(std::min(255, (plain[i + c] * 255 + alpha / 2) / alpha));
    }
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(width);
    png.height = static_cast<png_uint_32>(height);
    png.format = format == PixelFormat::Color ? PNG_FORMAT_RGBA : PNG_FORMAT_GRAY;
    png.flags = PNG_IMAGE_FLAG_FAST;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    const std::unique_ptr<char[]> written(new char[size]);   // not cleared: most of it is never touched
    // `size` goes in as the room there is and comes out as the bytes used.
    if (!png_image_write_to_memory(&png, written.get(), &size, 0, (plain.empty() ? pixels : plain).data(), -width * PixelBytes(), nullptr)) {
        Log::Error("A picture can't be written: {}", png.message);
        return {};
    }
    return std::string(written.get(), size);
}

bool Image::SavePng(const std::string& path) const {
    std::string bytes = WritePng();
    std::ofstream file(path, std::ios::binary);
    // flush makes a failed write show here and not pass unnoticed when the file closes.
    if (!bytes.empty() && file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush()) return true;
    Log::Error("{}: the picture can't be saved", path);
    return false;
}
