#pragma once

#include <vector>

#include "engine/scene/World.h"

class CreatorTransporterLine;

// The belts that a level of the creator may have: their colours, how far each is drawn, and the pieces it is drawn with.
class TransporterLinesCore : public Component {
 public:
    static inline WorldValue<Ref<TransporterLinesCore>> Init;
    static constexpr int kLines = 6;

    std::vector<int> LineIds;       // from 1
    std::vector<int> LineIdSteps;   // by line: the last number that was given
    std::vector<Color> LineColors, LightLineColors;   // of locked cells, and of the others

    // LR: from the left to the right, TB: from the top to the bottom, and so on.
    Ref<CreatorTransporterLine> horLine, vertLine;
    Ref<CreatorTransporterLine> horStartLRLine, horStartRLLine, vertStartTBLine, vertStartBTLine;
    Ref<CreatorTransporterLine> horFinalLRLine, horFinalRLLine, vertFinalTBLine, vertFinalBTLine;

    void ResetSteps() { LineIdSteps.assign(kLines, 0); }
    Color ColorOf(int line, bool isLocked) const;

    void WhenCreated() override { Init = this; }
};
