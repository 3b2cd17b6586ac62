#pragma once

#include "engine/graphics/Camera.h"
#include "game/core/MonoSingleton.h"

// Looks at the board: fits it into the view, and slides it in from below and out again.
class FieldCamera : public MonoSingleton<FieldCamera> {
 public:
    float MinFOV = 2, MaxFOV = 5;   // bounds of the camera's size
    Ref<SceneObject> target;        // carries the board

    ::Camera* Camera();   // the one beside it
    static Vec3 ScreenToWorldPoint(Vec3 screen);
    static Vec3 WorldToScreenPoint(Vec3 world);

    void InitField();   // fits the view; the board waits below it
    void ShowField();
    void HideField();
    Routine ShowFieldRoutine();   // until it has come to rest, or was called back
    Routine HideFieldRoutine();   // also while the game's time stands still

    bool IsFieldShown = false;   // from the end of a way in until it sets out again

    void WhenStarted() override;

 private:
    void FitView();
    Vec3 HiddenPlace();
    bool IsFieldSeen();

    enum class Way { None, In, Out };
    struct Slide;

    Ref<::Camera> cam;
    Way way = Way::None;
    int lastSlide = 0;
};
