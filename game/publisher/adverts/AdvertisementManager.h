#pragma once

#include "game/core/MonoSingleton.h"

// Adverts that the player watches for a reward. There are none yet.
class AdvertisementManager : public MonoSingleton<AdvertisementManager> {};
