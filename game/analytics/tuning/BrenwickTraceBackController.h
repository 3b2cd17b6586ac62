#pragma once

#include <string>

#include "engine/scene/Component.h"

// What a service for crash reports would have to know. There is none in this edition.
class BrenwickTraceBackController : public Component {
 public:
    std::string appKey, userID;
    void WhenCreated() override { Init(); }
    void Init();
};
