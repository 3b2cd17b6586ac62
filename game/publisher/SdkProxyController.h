#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/World.h"

// The game's side of the publisher's SDK.
class SdkProxyController : public Component {
 public:
    static inline WorldValue<Ref<SdkProxyController>> Instance;

    std::string GetAppInfo(const std::string& k, const std::string& defVal) const;
    std::string Lang() const { return GetAppInfo("lang", ""); }   // "en", "zh"; empty when the SDK names none

    void WhenCreated() override;
};
