#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

// Something that opens over the game, known by its name.
class UIBaseWindow : public Component {
 public:
    std::string nameId;

    virtual void OpenWindow() { object->SetActive(true); }
    virtual void CloseWindow() { object->SetActive(false); }
    virtual void OpenWindowInQueue() { OpenWindow(); }
};
