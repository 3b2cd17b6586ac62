#pragma once

#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/World.h"
#include "game/match3/board/Utils.h"

class LineRenderer;

// An electric bolt between two things that may move. When one of them goes, it fades where it is, and is gone.
class LightningBase : public Component {
 public:
    Ref<SceneObject> start, end;
    int bend = 2;   // points between the two
    Color startColor, endColor;
    std::string sortingLayer = "Particles";
    int sortingOrder = 0;
    Ref<LineRenderer> line;

    void Fade();   // once

 protected:
    void TakeLine();    // the one of its object, with its layer and order
    void FollowEnds();   // where the bolt lies now
    virtual Routine FadeOut() = 0;

    std::vector<Vec3> bendPoint;
    float distance = 1;
    bool destroing = false;
    Vec3 a, b;
};

// Jagged. It jumps several times a second.
class Lightning : public LightningBase {
 public:
    bool setColors = true;
    float frequency = 3;

    static Lightning* Create(int bend, SceneObject* start, SceneObject* end);   // in the template's colours
    static Lightning* Create(int bend, SceneObject* start, SceneObject* end, Color color);
    static Lightning* Create(int bend, SceneObject* start, SceneObject* end, Color startColor, Color endColor);

    void WhenStarted() override;
    void EachFrame() override;

 protected:
    Routine FadeOut() override;
    virtual void Show(const std::vector<Vec3>& points);

 private:
    double lastTime = -100;
    std::vector<Vec3> points;
};

// The same bolt, bent softly.
class SmoothLightning1 : public Lightning {
 public:
    float smoothness = 1;

 protected:
    void Show(const std::vector<Vec3>& points) override;

 private:
    Utils::SmoothCurve smoothCurve;
};
