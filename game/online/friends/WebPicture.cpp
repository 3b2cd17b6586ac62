#include "game/online/friends/WebPicture.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/graphics/Photo.h"

static constexpr const char* kName = "a face from the web";
static constexpr unsigned kMostSide = 1024;   // it is shown with some 100 points

// The longer side as a PNG tells it at its head, before there is memory for the whole.
static unsigned LongerSide(std::string_view png) {
    auto numberAt = [&](size_t at) {
        unsigned number = 0;
        for (char byte : png.substr(std::min(at, png.size()), 4)) number = number << 8 | static_cast<unsigned char>(byte);
        return number;
    };
    return std::max(numberAt(16), numberAt(20));
}

static bool ReadDrawing(std::string_view png, Image& image) {
    if (LongerSide(png) <= kMostSide) return image.Read(png, kName);
    Log::Error("{} is no PNG, or has more than {} pixels a side", kName, kMostSide);
    return false;
}

std::unique_ptr<Sprite> ReadWebPicture(const HttpReply& reply) {
    if (reply.body.empty()) return nullptr;
    Image image;
    const bool isPhoto = reply.body.starts_with("\xFF\xD8");
    if (isPhoto ? !ReadPhoto(reply.body, kName, image, kMostSide) : !ReadDrawing(reply.body, image)) return nullptr;
    return Sprite::FromImage(std::move(image));
}
