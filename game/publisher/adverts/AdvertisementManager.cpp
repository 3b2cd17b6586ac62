#include "game/publisher/adverts/AdvertisementManager.h"

#include "engine/base/Describe.h"

DESCRIBE(AdvertisementManager) { type.Base<Component>(); }
