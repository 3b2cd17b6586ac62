#pragma once

#include "engine/base/Event.h"
#include "engine/graphics/Camera.h"
#include "game/core/MonoSingleton.h"

// Looks at the board: fits it into the view, and slides it in from below and out again.
class FieldCamera : public MonoSingleton<FieldCamera> {
 public:
    float MinFOV = 2, MaxFOV = 5;   // bounds of the camera's size
    Ref<SceneObject> target;        // carries the board

    // How much of the view's width and height a board may fill at most. With 0 only the bounds above count.
    Vec2 roomUpright, roomLying;

    ::Camera* Camera();   // the one beside it
    static Vec3 ScreenToWorldPoint(Vec3 screen);   // spare
    static Vec3 WorldToScreenPoint(Vec3 world);

    Vec2 HalfBoard() const;   // with its frame, in units of the world
    Event<> onFitted;         // to another board or screen

    void InitField();        // fits the view; the board waits below it
    void AwaitInSight();     // or just below its place, while the player reads what to collect
    void ShowField();
    void HideField();
    Routine ShowFieldRoutine();   // until it has come to rest, or was called back
    Routine HideFieldRoutine();   // also while the game's time stands still

    void Jolt(float strength);    // the board shudders, by so many units of the world at first

    bool IsFieldShown = false;   // from the end of a way in until it sets out again

    void WhenStarted() override;

 private:
    void FitView();
    float SizeFor(Vec2 half, Vec2 room, Vec2 screen) const;
    Vec3 HiddenPlace();
    void Hide();
    bool IsFieldSeen();
    Routine JoltRoutine();

    enum class Way { None, In, Out };
    struct Slide;

    Ref<::Camera> cam;
    Way way = Way::None;
    int lastSlide = 0;
    float jolt = 0;   // how far it still swings
    bool isHidden = false;
};
