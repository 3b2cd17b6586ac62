#include "engine/text/TextSettings.h"

#include "engine/base/Describe.h"

DESCRIBE(TextAlign) {
    type.Value("Left", TextAlign::Left);
    type.Value("Center", TextAlign::Center);
    type.Value("Right", TextAlign::Right);
}

DESCRIBE(TextVertical) {
    type.Value("Top", TextVertical::Top);
    type.Value("Middle", TextVertical::Middle);
    type.Value("Bottom", TextVertical::Bottom);
}

DESCRIBE(TextOverflow) {
    type.Value("Overflow", TextOverflow::Overflow);
    type.Value("Ellipsis", TextOverflow::Ellipsis);
    type.Value("Truncate", TextOverflow::Truncate);
}

DESCRIBE(TextGradient) {
    type.Fields<&TextGradient::lowerLeft, &TextGradient::upperLeft, &TextGradient::upperRight,
                &TextGradient::lowerRight>();
}
