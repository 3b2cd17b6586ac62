#pragma once

#include "engine/assets/Asset.h"

// All packs of things that the player can be given. There are none yet.
class ProductsPackStorage : public Asset {};
