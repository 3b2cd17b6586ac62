#include "game/events/UIProgressLine.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(UIProgressLine) {
    type.Base<UIProgress>();
    type.Fields<&UIProgressLine::layout, &UIProgressLine::elementTemplate, &UIProgressLine::useGradient,
                &UIProgressLine::keyColor, &UIProgressLine::key2Color>();
}

void UIProgressLine::SetData(int newMaxValue, int newNeedValue, int newOldValue, bool animation, bool /*isFull*/) {
    maxValue = newMaxValue, needValue = newNeedValue, oldValue = newOldValue, needAnimation = animation;
    InstantiateElements();
    SetElementsState();
    SetLineRendererGradient();
}

void UIProgressLine::InstantiateElements() {
    while (static_cast<int>(elements.size()) < maxValue - 1) {
        auto* element = Clone(elementTemplate.Get(), layout ? layout->object : object);
        element->object->SetActive(true);
        elements.push_back(element);
    }
}

void UIProgressLine::SetElementsState() {
    std::vector<Ref<SceneObject>> children;
    for (int i = 0; i < static_cast<int>(elements.size()); ++i) {
        auto& element = elements[static_cast<size_t>(i)];
        element->SetState(State(i, needValue), i + 1);
        children.push_back(element->object);
    }
    if (!layout) return;
    layout->SetChildrens(std::move(children));
    layout->RecalculatePositions();
}

void UIProgressLine::SetLineRendererGradient() {
    if (!useGradient) return;
    const float current = maxValue > 2 ? static_cast<float>(needValue) / static_cast<float>(maxValue - 2) : 0;
    layout->lineRenderer->gradient.colorKeys = {{keyColor, 0}, {keyColor, current}, {key2Color, 1}};
}
