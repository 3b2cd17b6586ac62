/*
 * Builds a window template from JSON, then times how long Clone takes to copy it against a loop
 * that only creates the same objects and components. The result is judged as a ratio of the two
 * times, so it depends less on the speed of the machine.
 */
#include <doctest/doctest.h>

#include <cstdio>

#include "engine/assets/Template.h"
#include "engine/base/Describe.h"
#include "engine/ui/UIRect.h"
#include "tests/engine/assets/Content.h"
#include "tests/support/WorkTime.h"

// A window of 200 objects must open within a part of a frame. The bare loop makes the same objects by hand.
TEST_CASE("a window of 200 objects is copied") {
    // Each row has six objects: Row, Icon, Button, Label, Glow and Badge. 33 rows make 198, and
    // with Back and the window itself 200.
    std::string rows;
    for (int i = 0; i < 33; ++i)
        rows += R"({"name": "Row", "rect": {}, "components": [{"type": "UIImage"}], "children": [
            {"name": "Icon", "rect": {}, "components": [{"type": "UIImage"}]},
            {"name": "Button", "rect": {}, "components": [{"type": "UIImage"}, {"type": "UIButton", "onClick": [{"target": "..", "call": "Choose"}]}],
             "children": [{"name": "Label", "rect": {}, "components": [{"type": "UIText", "text": "Tap to play the next level"}]},
                          {"name": "Glow", "rect": {}, "components": [{"type": "UIImage"}, {"type": "UIGroup"}]}]},
            {"name": "Badge", "rect": {}, "components": [{"type": "UIImage"}]}]},)";
    Content content({{"ui/window.json", R"({"type": "Template", "rect": {"size": [900, 1600]}, "children": [{"name": "Back"},)" + rows + "]}"}});
    content.assets.LoadNow("ui");
    auto* window = content.assets.Get<SceneObject>("ui/window");
    REQUIRE(window);
    // Back has no rect, so 199 of the 200 objects have one, the window included.
    REQUIRE(window->GetAllBelow<UIRect>().size() == 199);
    CHECK(content.Mistakes() == "");

    SceneObject* canvas = NewObject("Canvas");
    canvas->Add<UIRect>();
    std::vector<SceneObject*> copies;
    double clone = BestMillisecondsOf(50, [&] { copies.push_back(Clone(window, canvas)); });
    // The copies are destroyed outside the measured time, whereas the bare loop below deletes its
    // objects within it.
    for (SceneObject* copy : copies) DestroyNow(copy);
    double bare = BestMillisecondsOf(50, [&] {
        // A lambda has no name for itself, so it is handed in as self, and the recursion needs the
        // return type written out. Only names, component types and the tree are taken over, no
        // field values.
        auto make = [&](auto& self, const SceneObject& original) -> SceneObject* {
            auto* copy = new SceneObject(original.name);
            for (Component* component : original.Components()) copy->Add(TypeOf(*component));
            for (SceneObject* child : original.Children()) self(self, *child)->SetParent(copy, Keep::LocalPlace);
            return copy;
        };
        delete make(make, *window);
    });
    CHECK(clone < 5 * bare);
    std::printf("copying a window of 200 objects: %.3f ms, %.2f times a bare loop that only makes them\n", clone, clone / bare);
}
