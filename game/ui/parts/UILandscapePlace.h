#pragma once

#include <optional>

#include "engine/ui/UIRect.h"

// Where an element stands while the screen lies on its side; what is absent stays as it is upright, as the template has
// it.
class UILandscapePlace : public Component {
 public:
    std::optional<Vec2> anchorMin, anchorMax, pivot, position, size;
    std::optional<Vec2> hidden;   // of an element that slides: where it goes
    std::optional<float> scale;
    std::optional<Vec2> tabletPosition;   // upright, but nearly as wide as high
    std::optional<float> tabletScale;
    bool keepsToSafeArea = false;         // of one whose parent fills the screen: makes way for a camera hole

    void WhenCreated() override;

 private:
    struct Place {
        Vec2 anchorMin, anchorMax, pivot, position, size, hidden;
        float scale = 1;
    };
    Place Upright() const;
    void KeepToSafeArea(Place& place) const;
    void Apply();

    Place upright;
};
