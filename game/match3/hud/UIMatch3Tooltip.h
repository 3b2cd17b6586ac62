#pragma once

#include <vector>

#include "engine/animation/StateMachine.h"
#include "engine/ui/UIImage.h"

// A hint in a level: begins to move when it appears, each time with another picture. Spare: no level has it yet.
class UIMatch3Tooltip : public Component {
 public:
    static constexpr const char* PLAY_ANIMATION = "Play";

    Ref<StateMachine> animator;
    bool randomSprite = false;
    std::vector<Ref<Sprite>> sprites;   // one of these ...
    std::vector<Ref<UIImage>> images;   // ... on all of these

    void WhenEnabled() override;
    void WhenDisabled() override;
};
