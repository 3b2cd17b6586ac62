#include <doctest/doctest.h>

#include <chrono>
#include <cstdio>

#include "engine/assets/Template.h"
#include "engine/base/Describe.h"
#include "engine/ui/UIRect.h"
#include "tests/engine/assets/Content.h"

namespace {

// What an image or a text of a window carries.
struct Face : Component {
    std::string text = "Tap to play the next level";
    Color color;
    float size = 24;
    int order = 0;
    Ref<SceneObject> target;
    Ref<Asset> picture;
};
struct Tap : Component {
    Ref<Face> face;
    std::vector<Ref<SceneObject>> follows;
    bool interactable = true;
    void WhenCreated() override { interactable = true; }
};

double BestMilliseconds(int times, const std::function<void()>& work) {
    double best = 1e9;
    for (int i = 0; i < times; ++i) {
        auto start = std::chrono::steady_clock::now();
        work();
        best = std::min(best, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    return best;
}

}   // namespace

DESCRIBE(Face) {
    type.Base<Component>();
    type.Field("text", &Face::text);
    type.Field("color", &Face::color);
    type.Field("size", &Face::size);
    type.Field("order", &Face::order);
    type.Field("target", &Face::target);
    type.Field("picture", &Face::picture);
}
DESCRIBE(Tap) {
    type.Base<Component>();
    type.Field("face", &Tap::face);
    type.Field("follows", &Tap::follows);
    type.Field("interactable", &Tap::interactable);
}

// A window of 200 objects must open within a part of a frame. The bare loop makes the same objects by hand.
TEST_CASE("a window of 200 objects is copied") {
    std::string rows;
    for (int i = 0; i < 33; ++i)
        rows += R"({"name": "Row", "rect": {}, "components": [{"type": "Face"}], "children": [
            {"name": "Icon", "rect": {}, "components": [{"type": "Face", "target": ".."}]},
            {"name": "Button", "rect": {}, "components": [{"type": "Face"}, {"type": "Tap", "face": "Label", "follows": ["../Icon", ".."]}], "children": [
                {"name": "Label", "rect": {}, "components": [{"type": "Face"}]},
                {"name": "Glow", "rect": {}, "components": [{"type": "Face"}, {"type": "Tap"}]}]},
            {"name": "Badge", "rect": {}, "components": [{"type": "Face"}]}]},)";
    Content content({{"ui/window.json", R"({"type": "Template", "rect": {"size": [900, 1600]}, "children": [{"name": "Back"},)" + rows + "]}"}});
    content.assets.LoadNow("ui");
    auto* window = content.assets.Get<SceneObject>("ui/window");
    REQUIRE(window);
    REQUIRE(window->GetAllBelow<UIRect>().size() == 199);
    CHECK(content.Mistakes() == "");

    SceneObject* canvas = NewObject("Canvas");
    canvas->Add<UIRect>();
    std::vector<SceneObject*> copies;
    double clone = BestMilliseconds(50, [&] { copies.push_back(Clone(window, canvas)); });
    for (SceneObject* copy : copies) DestroyNow(copy);
    double bare = BestMilliseconds(50, [&] {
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
