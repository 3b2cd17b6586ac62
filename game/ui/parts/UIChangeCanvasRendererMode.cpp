#include "game/ui/parts/UIChangeCanvasRendererMode.h"

#include "engine/base/Describe.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIChangeCanvasRendererMode) {
    type.Base<Component>();
    type.Fields<&UIChangeCanvasRendererMode::canvasCamera, &UIChangeCanvasRendererMode::sortingLayerName,
                &UIChangeCanvasRendererMode::layer>();
}

void UIChangeCanvasRendererMode::WhenCreated() {
    UIMainController* windows = UIMainController::Instance();
    m_Canvas = windows ? windows->Get<UICanvas>() : nullptr;
    if (!m_Canvas) return;
    m_Mode = m_Canvas->mode;
    m_SortingLayerName = m_Canvas->sortingLayer;
    m_Canvas->mode = UICanvasMode::Camera;
    m_Canvas->camera = canvasCamera;
    m_Canvas->sortingOrder = layer;
    m_Canvas->sortingLayer = sortingLayerName;
}

void UIChangeCanvasRendererMode::WhenDestroyed() {
    if (!m_Canvas) return;
    m_Canvas->mode = m_Mode;
    m_Canvas->sortingOrder = 0;
    m_Canvas->sortingLayer = m_SortingLayerName;
}
