#include "game/ui/parts/UIScaleAsWindows.h"

#include <algorithm>
#include <utility>

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIScaleAsWindows) { type.Base<Component>(); }

void UIScaleAsWindows::WhenCreated() {
    Apply();
    World::Current().Part<Screen>().onResized.Add(this, &UIScaleAsWindows::Apply);   // after the windows, which were there before
}

void UIScaleAsWindows::Apply() {
    UICanvas& canvas = *Get<UICanvas>();
    const Vec2 screen = World::Current().Part<Screen>().Size();
    UIMainController* windows = UIMainController::Instance();
    if (windows && windows->canvasScaler) {
        canvas.referenceSize = windows->canvasScaler->referenceSize;
        canvas.heightBlend = windows->canvasScaler->heightBlend;
    } else if ((screen.x > screen.y) != (canvas.referenceSize.x > canvas.referenceSize.y))   // shown alone
        std::swap(canvas.referenceSize.x, canvas.referenceSize.y);
    // Upright a tablet is less high than a phone, so its height counts; on its side it has less room left and right of a
    // board, which fills its height, than its width tells.
    const auto ratio = [](Vec2 size) { return std::max(size.x, size.y) / std::min(size.x, size.y); };
    if (ratio(screen) < ratio(canvas.referenceSize)) canvas.heightBlend = screen.y > screen.x ? 1.f : -0.6f;
}
