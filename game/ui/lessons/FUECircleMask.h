#pragma once

#include "engine/ui/UIImage.h"

// Cuts a round hole into an image, wherever `circleRect` goes. The image is painted with "CircleHole". Spare: lessons have
// the mask of UIFUEMaskController.
class FUECircleMask : public Component {
 public:
    Ref<UIImage> targetImage;
    Ref<UIRect> circleRect;   // its width is the hole's

    void EachFrame() override;
};
