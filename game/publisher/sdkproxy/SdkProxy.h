#pragma once

#include "engine/scene/World.h"
#include "game/publisher/sdkproxy/SdkProxyClient.h"

namespace Pelko {

// The game's one way to the publisher's SDK.
class SdkProxy : public SdkProxyClient {
 public:
    static SdkProxy& Instance() { return World::Current().Part<SdkProxy>(); }

    using SdkProxyClient::CheckPay;
    using SdkProxyClient::Pay;
    void Pay(int payId, const std::string& payName, int payPrice) { Pay(payId, "", payName, payPrice); }
    void CheckPay(int payId) { CheckPay(payId, ""); }
};

}   // namespace Pelko
