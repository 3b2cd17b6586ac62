#pragma once

#include <string>
#include <vector>

#include "engine/animation/Tween.h"
#include "engine/scene/Component.h"

class Figure;

// Somebody who stands in the park and passes the time. Nobody moves in step with his neighbours, and now and then one
// of the figure's other clips plays: a wave, a look around.
class IdleFigure : public Component {
 public:
    float shortestPause = 4, longestPause = 14;   // seconds between two of them
    std::vector<std::string> voices;              // sounds of the park; one of them answers a touch

    void Answer();      // somebody has touched it
    Rect Area() const;  // that it takes in the world

    void WhenEnabled() override;

 private:
    void PlaySomething(Figure& figure);
    Routine PassTheTime(Ref<Figure> figure);

    Tween hop;
};
