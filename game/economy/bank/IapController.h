#pragma once

#include "game/core/MonoSingleton.h"

// What is sold for money. Nothing is yet.
class IapController : public MonoSingleton<IapController> {
 public:
    void ReadAdditionalProductsData() {}
};
