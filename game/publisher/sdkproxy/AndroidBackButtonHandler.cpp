/*
 * Watches for the release of Escape in each frame: the first one shows a notice, and a second one
 * soon after it calls the controller's Exit.
 */
#include "game/publisher/sdkproxy/AndroidBackButtonHandler.h"

#include "engine/base/Describe.h"
#include "engine/ui/Input.h"
#include "game/publisher/sdkproxy/SdkProxyController.h"
#include "game/publisher/sdkproxy/Toast.h"

DESCRIBE(AndroidBackButtonHandler) { type.Base<Component>(); }

void AndroidBackButtonHandler::EachFrame() {
    constexpr double kTwice = 3000;
    if (!World::Current().Part<Input>().WasReleased("Escape")) return;
    const auto now = static_cast<double>(World::Current().clock.utcMilliseconds());
    // After a press at 10000, one at 12500 is 2500 later and exits; one at 13000 is not below the
    // limit and only shows the notice again.
    if (now - lastTime < kTwice) return SdkProxyController::Get().Exit();
    Pelko::Toast::ShowMessage("再按一次退出");
    lastTime = now;
}
