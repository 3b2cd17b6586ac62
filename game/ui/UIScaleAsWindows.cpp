#include "game/ui/UIScaleAsWindows.h"

#include <utility>

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"
#include "game/ui/UIMainController.h"

DESCRIBE(UIScaleAsWindows) { type.Base<Component>(); }

void UIScaleAsWindows::WhenCreated() {
    Apply();
    World::Current().Part<Screen>().onResized.Add(this, &UIScaleAsWindows::Apply);   // after the windows, which were there before
}

void UIScaleAsWindows::Apply() {
    UICanvas& canvas = *Get<UICanvas>();
    UIMainController* windows = UIMainController::Instance();
    if (windows && windows->canvasScaler) {
        canvas.referenceSize = windows->canvasScaler->referenceSize;
        canvas.heightBlend = windows->canvasScaler->heightBlend;
        return;
    }
    const Vec2 screen = World::Current().Part<Screen>().Size();   // shown alone
    if ((screen.x > screen.y) != (canvas.referenceSize.x > canvas.referenceSize.y)) std::swap(canvas.referenceSize.x, canvas.referenceSize.y);
}
