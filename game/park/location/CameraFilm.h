#pragma once

#include <optional>

#include "engine/base/Math.h"

// What a scene looks at: the middle of those who act, heads included, and how much larger than usual they are.
struct CameraShot {
    Vec2 point;
    float nearness = 1;
};

// What a camera sees: its middle, and half of its height.
struct CameraView {
    Vec2 middle;
    float size = 1;
};

// Films a scene, shot by shot. The point stands in the part of the screen that words and faces leave free; while nobody
// talks it sinks, and the picture opens. At the end the camera goes back to where the player may have it.
class CameraFilm {
 public:
    bool IsOn() const { return shot || IsTravelling(); }
    bool IsFilming() const { return shot.has_value(); }             // and not on its way back
    bool IsTravelling() const { return passed < duration; }
    bool IsMoving() const { return IsTravelling() || room != (isTalk ? 1 : 0); }
    const CameraShot& Shot() const { return *shot; }

    void Show(CameraShot next, CameraView seen);                    // starts and ends softly
    void Arrive() { duration = 0; }
    void End(CameraView seen, CameraView rest);
    void Stop();                                                    // somebody else has the camera
    void LeaveRoomForWords(bool leave) { isTalk = leave; }

    // `usualSize` is that of the park on an upright screen.
    CameraView Step(float seconds, float aspectRatio, float usualSize);

 private:
    void Travel(CameraView seen, float seconds);
    CameraView ViewOf(const CameraShot& shown, float aspectRatio, float usualSize) const;

    std::optional<CameraShot> shot;
    CameraView from, rest;                                          // of the present way
    float passed = 0, duration = 0;                                 // seconds of it
    bool isTalk = false;
    float room = 0;                                                 // 1: all that the words need
};
