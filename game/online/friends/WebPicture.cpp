#include "game/online/friends/WebPicture.h"

#include "engine/graphics/Photo.h"

std::unique_ptr<Sprite> ReadWebPicture(const HttpReply& reply) {
    static constexpr const char* kName = "a face from the web";
    if (reply.body.empty()) return nullptr;
    Image image;
    const bool isPhoto = reply.body.starts_with("\xFF\xD8");
    if (isPhoto ? !ReadPhoto(reply.body, kName, image) : !image.Read(reply.body, kName)) return nullptr;
    return Sprite::FromImage(std::move(image));
}
