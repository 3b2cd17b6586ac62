#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class UIButton;
class UIText;

// One choice of a list.
class TestElement : public Component {
 public:
    Ref<UIText> key;
    Ref<UIButton> button;
};

// A list of words to choose from. What is chosen stands in a caption outside of it.
class TestDropDown : public Component {
 public:
    Ref<UIText> title;
    Ref<SceneObject> root;       // carries the choices
    Ref<TestElement> element;    // copied for each

    void Open() { object->SetActive(true); }
    void Close() { object->SetActive(false); }
};

struct TestDropDownExtensions {
    // After what is there already.
    static void SetOptions(TestDropDown& list, const std::vector<std::string>& options, UIText* caption, std::function<void()> callback = {});
};
