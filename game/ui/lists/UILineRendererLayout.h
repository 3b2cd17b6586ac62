#pragma once

#include <vector>

#include "engine/ui/UILine.h"

// Spreads objects evenly along a line: the stages of an event on its way.
class UILineRendererLayout : public Component {
 public:
    Ref<UILine> lineRenderer;

    const std::vector<Ref<SceneObject>>& Childrens() const { return m_childrens; }   // spare
    void SetChildrens(std::vector<Ref<SceneObject>> value) { m_childrens = std::move(value); }
    void RecalculatePositions();   // when asked only

 private:
    friend struct Description;
    std::vector<Ref<SceneObject>> m_childrens;
};
