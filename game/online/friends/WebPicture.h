#pragma once

#include <memory>

#include "engine/graphics/Sprite.h"
#include "engine/platform/Http.h"

// A face from the web. None when what came is no picture, or none that we can show: then the one that is there stays.
std::unique_ptr<Sprite> ReadWebPicture(const HttpReply& reply);
