#include "game/online/friends/WebPicture.h"

std::unique_ptr<Sprite> ReadWebPicture(const HttpReply& reply) {
    Image image;
    if (reply.body.empty() || !image.Read(reply.body, "a face from the web")) return nullptr;
    return Sprite::FromImage(std::move(image));
}
