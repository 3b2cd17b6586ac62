#include "game/ui/parts/UICanvasGroupAlpha.h"

#include "engine/base/Describe.h"

DESCRIBE(UICanvasGroupAlpha) {
    type.Base<Component>();
    type.Field<&UICanvasGroupAlpha::canvasGroup>();
    type.Operation("Show", &UICanvasGroupAlpha::Show);
    type.Operation("Hide", &UICanvasGroupAlpha::Hide);
    type.Operation("SetActive", &UICanvasGroupAlpha::SetActive);
    type.Operation("SetInteractable", &UICanvasGroupAlpha::SetInteractable);
}
