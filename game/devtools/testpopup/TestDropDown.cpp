#include "game/devtools/testpopup/TestDropDown.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"

DESCRIBE(TestElement) {
    type.Base<Component>();
    type.Fields<&TestElement::key, &TestElement::button>();
}
DESCRIBE(TestDropDown) {
    type.Base<Component>();
    type.Fields<&TestDropDown::title, &TestDropDown::root>();
    type.Field("template", &TestDropDown::element);
    type.Operation("Open", &TestDropDown::Open);
    type.Operation("Close", &TestDropDown::Close);
}

void TestDropDownExtensions::SetOptions(TestDropDown& list, const std::vector<std::string>& options, UIText* caption, std::function<void()> callback) {
    for (const std::string& option : options) {
        TestElement* element = Clone(list.element.Get(), list.root.Get());
        element->key->text = option;
        element->button->onClick.Add(element, [option, callback, caption = Ref(caption), list = Ref(&list)] {
            if (caption) caption->text = option;
            if (callback) callback();
            if (list) list->Close();
        });
        element->object->SetActive(true);
    }
}
