#pragma once

#include <string>

#include "engine/assets/Asset.h"
#include "game/core/MonoSingleton.h"

class SharingSettings : public Asset {
 public:
    std::string fueName;   // the tutorial about it; none when empty
};

// Pictures of the park for friends. Nothing can be shared yet.
class SharingManager : public MonoSingleton<SharingManager> {
 public:
    Ref<SharingSettings> settings;
};
