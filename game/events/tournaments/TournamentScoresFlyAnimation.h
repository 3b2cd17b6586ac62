#pragma once

#include "engine/animation/Easing.h"
#include "engine/ui/UIText.h"
#include "game/match3/view/FlyAnimation.h"

// The points of a power-up on their way to the panel beside the board.
class TournamentScoresFlyAnimation : public FlyAnimation {
 public:
    Ref<UIText> count;
    float flySpeed = 8;          // units of the world a second
    float punchDuration = 0.2f;
    Easing _flyXCurve, _flyYCurve;
    float fontSizeDelay = 0.2f;
    float endFontSize = 0;       // that of the panel

    void SetScores(int scores) { count->text = std::to_string(scores); }
    void SetEndFontSize(float size) { endFontSize = size; }
    float FlyTo(Vec3 target, float scale, float timeScale) override;
};
