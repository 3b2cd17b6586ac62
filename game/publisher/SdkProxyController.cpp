#include "game/publisher/SdkProxyController.h"

#include "engine/base/Describe.h"
#include "engine/platform/NativeBridge.h"

DESCRIBE(SdkProxyController) { type.Base<Component>(); }

void SdkProxyController::WhenCreated() {
    if (!Instance.Get()) Instance = this;
    World::Current().scenes.KeepAcrossLoads(object);
}

std::string SdkProxyController::GetAppInfo(const std::string& k, const std::string& defVal) const {
    try {
        NativeObject sdk = World::Current().Part<NativeBridge>().Class("com.pelko.sdkproxy.SdkProxy");
        std::string answer = sdk.Call("getAppInfo", ".", k).As<std::string>();
        return answer.empty() ? defVal : answer;
    } catch (const NativeError&) {
        return defVal;   // there is no SDK on this device
    }
}
