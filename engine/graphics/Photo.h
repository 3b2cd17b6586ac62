#pragma once

#include <string_view>

#include "engine/graphics/Image.h"

// Faces and other photos from the web are JPEG. False, and why in the log, when these bytes are none.
bool ReadPhoto(std::string_view bytes, std::string_view name, Image& read, int mostSide = 4096);
