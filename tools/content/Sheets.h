#pragma once

#include "engine/assets/Bundle.h"
#include "tools/content/Drawing.h"

// Lays the pictures of each folder side by side on as few textures as they need, so that they are drawn together, and
// adds textures and sprites to the bundle. Large pictures and those that repeat have a texture of their own.
void AddPictures(std::vector<Picture>& pictures, BundleWriter& writer);
