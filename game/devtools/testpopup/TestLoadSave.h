#pragma once

#include "engine/assets/TextAsset.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class UIText;

// Puts a prepared save in the place of the player's, and begins the park anew.
class TestLoadSaveButton : public Component {
 public:
    Ref<UIText> text;
    Ref<TextAsset> save;   // a whole save, in plain JSON

    void SetSave(TextAsset* asset);
    void OnUse();
};

// A button for each save that is built into the game.
class TestLoadSave : public Component {
 public:
    Ref<TestLoadSaveButton> templateButton;
    void WhenEnabled() override;

 private:
    bool _isInitialize = false;
};
