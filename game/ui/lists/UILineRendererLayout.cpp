/*
 * Holds the working parts of two components: one has the objects below it laid out again by
 * switching its own object off and on, the other sets a list of objects on points taken from a
 * line.
 */
#include "game/ui/lists/UILineRendererLayout.h"

#include "engine/base/Describe.h"
#include "game/ui/lists/UIAdvancedLayoutGroup.h"

DESCRIBE(UIAdvancedLayoutGroup) {
    type.Base<Component>();
    type.Operation("RebuildLayout", &UIAdvancedLayoutGroup::RebuildLayout);
}
DESCRIBE(UILineRendererLayout) {
    type.Base<Component>();
    type.Fields<&UILineRendererLayout::lineRenderer, &UILineRendererLayout::m_childrens>();
    type.Operation("RecalculatePositions", &UILineRendererLayout::RecalculatePositions);
}

// The object ends up active, even if it was not before.
void UIAdvancedLayoutGroup::RebuildLayout() {
    object->SetActive(false);   // everything below asks for its place again
    object->SetActive(true);
}

void UILineRendererLayout::RecalculatePositions() {
    // Empty entries count too, so a missing object leaves its point free and the others keep
    // theirs.
    auto points = lineRenderer->EvaluatePoints(static_cast<int>(m_childrens.size()));
    for (size_t i = 0; i < m_childrens.size(); ++i)
        if (m_childrens[i]) m_childrens[i]->SetLocalPosition({points[i].x, points[i].y, 0});
}
