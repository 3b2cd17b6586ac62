/*
 * Registers the belts' settings and looks up a belt's colour by its number, in one list for locked
 * cells and in another for the rest.
 */
#include "game/devtools/creator/TransporterLinesCore.h"

#include "engine/base/Describe.h"
#include "game/devtools/creator/CreatorTransporterLine.h"

DESCRIBE(TransporterLinesCore) {
    type.Base<Component>();
    type.Fields<&TransporterLinesCore::LineIds, &TransporterLinesCore::LineIdSteps, &TransporterLinesCore::LineColors,
                &TransporterLinesCore::LightLineColors, &TransporterLinesCore::horLine, &TransporterLinesCore::vertLine,
                &TransporterLinesCore::horStartLRLine, &TransporterLinesCore::horStartRLLine,
                &TransporterLinesCore::vertStartTBLine, &TransporterLinesCore::vertStartBTLine,
                &TransporterLinesCore::horFinalLRLine, &TransporterLinesCore::horFinalRLLine,
                &TransporterLinesCore::vertFinalTBLine, &TransporterLinesCore::vertFinalBTLine>();
}

Color TransporterLinesCore::ColorOf(int line, bool isLocked) const {
    const std::vector<Color>& colors = isLocked ? LineColors : LightLineColors;
    // Belts count from 1, so belt 1 is index 0. Belt 0 wraps round to a huge index, and the one
    // size check below catches it as it does a number past the end; both give the colour with four
    // ones.
    const auto index = static_cast<size_t>(line - 1);
    return index < colors.size() ? colors[index] : Color{1, 1, 1, 1};
}
