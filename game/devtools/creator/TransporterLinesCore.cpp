#include "game/devtools/creator/TransporterLinesCore.h"

#include "engine/base/Describe.h"
#include "game/devtools/creator/CreatorTransporterLine.h"

DESCRIBE(TransporterLinesCore) {
    type.Base<Component>();
    type.Field("LineIds", &TransporterLinesCore::LineIds);
    type.Field("LineIdSteps", &TransporterLinesCore::LineIdSteps);
    type.Field("LineColors", &TransporterLinesCore::LineColors);
    type.Field("LightLineColors", &TransporterLinesCore::LightLineColors);
    type.Field("horLine", &TransporterLinesCore::horLine);
    type.Field("vertLine", &TransporterLinesCore::vertLine);
    type.Field("horStartLRLine", &TransporterLinesCore::horStartLRLine);
    type.Field("horStartRLLine", &TransporterLinesCore::horStartRLLine);
    type.Field("vertStartTBLine", &TransporterLinesCore::vertStartTBLine);
    type.Field("vertStartBTLine", &TransporterLinesCore::vertStartBTLine);
    type.Field("horFinalLRLine", &TransporterLinesCore::horFinalLRLine);
    type.Field("horFinalRLLine", &TransporterLinesCore::horFinalRLLine);
    type.Field("vertFinalTBLine", &TransporterLinesCore::vertFinalTBLine);
    type.Field("vertFinalBTLine", &TransporterLinesCore::vertFinalBTLine);
}

Color TransporterLinesCore::ColorOf(int line, bool isLocked) const {
    const std::vector<Color>& colors = isLocked ? LineColors : LightLineColors;
    const auto index = static_cast<size_t>(line - 1);
    return index < colors.size() ? colors[index] : Color{1, 1, 1, 1};
}
