/*
 * Loads small JSON contents and checks the object trees that come out: how paths in fields turn
 * into references, how templates are built from other templates, and what is reported when
 * something is wrong. Sign is the probe in these checks, with fields for text, numbers,
 * references, lists and events. Each case builds a Content from file names and texts, loads a
 * folder or a scene, then clones or looks up objects and compares them. Mistakes() gathers the
 * reports, so an empty text there means that loading went cleanly.
 */
#include "engine/assets/Template.h"

#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/ui/UIRect.h"
#include "tests/engine/assets/Content.h"

namespace {

// The defaults matter: a field the JSON leaves out must still have them, as with "nothing" for a
// scene that gives no text.
struct Sign : Component {
    std::string text = "nothing";
    int size = 12;
    Ref<SceneObject> arrow;
    Ref<Sign> next;
    std::vector<Ref<Sign>> others;
    BoundEvent<> onClick;
    // Counts calls of WhenCreated. It is not among the described fields, so the checks can tell a
    // template at rest (0) from a living copy (1).
    int created = 0;
    void WhenCreated() override { ++created; }
    void Grow() { size *= 2; }
};

}   // namespace

// The field names given here are the keys the JSON uses. Grow must be registered as an operation,
// because onClick finds it by its name in "call".
DESCRIBE(Sign) {
    type.Base<Component>();
    type.Fields<&Sign::text, &Sign::size, &Sign::arrow, &Sign::next, &Sign::others, &Sign::onClick>();
    type.Operation("Grow", &Sign::Grow);
}

TEST_CASE("a template holds a tree whose parts refer to each other") {
    // Paths start at the object that has the component: "Post/Arrow" goes down, ".." goes up, "."
    // is the object itself and "/" is the top of the template. A Ref<Sign> may name just the
    // object, as "Post" does, or the component too, as in "Post:Sign". Post's "next" names the
    // template's own file and still has to load without a mistake.
    Content content({{"park/ui/gate.json", R"({
        "type": "Template", "place": [1, 2], "scale": 2, "layer": 3,
        "components": [{"type": "Sign", "text": "Open", "arrow": "Post/Arrow", "next": "Post", "others": ["Post:Sign", "."],
                        "onClick": [{"target": "Post", "call": "Grow"}, {"target": "Post/Arrow", "call": "SetActive", "with": true}]}],
        "children": [{"name": "Post", "angles": [0, 0, 90],
                      "components": [{"type": "Sign", "enabled": false, "arrow": "..", "next": "@park/ui/gate"}],
                      "children": [{"name": "Arrow", "active": false, "components": [{"type": "Sign", "next": "/", "arrow": "../../Post"}]}]}]
    })"}});
    content.assets.LoadNow("park");
    auto* sign = content.assets.Get<Sign>("park/ui/gate");
    REQUIRE(sign);
    CHECK(content.Mistakes() == "");
    CHECK(sign->object->name == "gate");
    CHECK(sign->created == 0);
    // The folder "park" and the path "UI/Gate" lead to park/ui/gate.json, so letter case makes no
    // difference.
    CHECK(content.assets.Get<SceneObject>("park", "UI/Gate") == sign->object);

    sign->text = "Closed";   // a template is live: later copies have the change
    SceneObject* copy = Clone(sign->object);
    Sign* own = copy->Get<Sign>();
    SceneObject* post = copy->Child("Post");
    SceneObject* arrow = copy->Child("Post/Arrow");
    CHECK(own->text == "Closed");
    CHECK(own->created == 1);
    CHECK(own->arrow == arrow);
    CHECK(own->next == post->Get<Sign>());
    // References within the tree point at the parts of the copy, not at those of the template.
    // Were they left as they stood, a click on the copy would change the template.
    CHECK(own->others == std::vector<Ref<Sign>>{post->Get<Sign>(), own});
    CHECK_FALSE(post->Get<Sign>()->IsEnabled());
    CHECK(post->Get<Sign>()->arrow == copy);
    CHECK(arrow->Get<Sign>()->next == own);
    CHECK(arrow->Get<Sign>()->arrow == post);
    CHECK_FALSE(arrow->IsActive());
    // Only the top object gives a layer, and it reaches Arrow two levels below.
    CHECK(arrow->layer == 3);
    CHECK(copy->LocalPosition() == Vec3(1, 2, 0));
    CHECK(post->LocalAngles() == Vec3(0, 0, 90));
    // The click calls Grow on Post's Sign, so its size goes from 12 to 24 although that Sign is
    // disabled, and SetActive(true) on Arrow. The top Sign stays at 12, which shows that the
    // target decides who grows.
    own->onClick();
    CHECK(post->Get<Sign>()->size == 24);
    CHECK(own->size == 12);
    CHECK(arrow->IsActive());
}

TEST_CASE("a template stands in others, with changes of their own") {
    // Three layers are stacked: bigwindow uses window, and window uses button twice. The first
    // button gives no name and is called "button" after its file; the second is renamed "Close"
    // and changed. In "change", a key such as ":Sign" means a component of the used object itself,
    // and "Label:Sign" one of its child.
    Content content({
        {"ui/button.json", R"({"type": "Template", "rect": {"size": [200, 80]}, "components": [{"type": "Sign", "text": "OK", "next": "/Label"}],
                               "children": [{"name": "Label", "components": [{"type": "Sign", "text": "label", "size": 30}]}]})"},
        {"ui/window.json", R"({"type": "Template", "rect": {"size": [600, 800]}, "children": [
            {"use": "button"},
            {"use": "ui/button", "name": "Close", "rect": {"position": [5, 6]},
             "change": {":Sign": {"text": "Close", "arrow": "/button"}, "Label:Sign": {"text": "X"}, "Label": {"active": false}}}]})"},
        {"ui/bigwindow.json", R"({"type": "Template", "use": "window", "rect": {"size": [900, 900]}, "change": {"Close/Label:Sign": {"size": 60}}})"},
        {"ui/lamp.sprite", R"({"type": "Sprite"})"},
        {"ui/street.json", R"({"type": "Template", "children": [{"use": "lamp", "place": [3, 4]}]})"},
    });
    content.assets.LoadNow("ui");
    SceneObject* window = Clone(content.assets.Get<SceneObject>("bigwindow"));
    CHECK(content.Mistakes() == "");
    CHECK(window->name == "bigwindow");   // not what it is made of
    Sign* plain = window->Child("button")->Get<Sign>();
    Sign* close = window->Child("Close")->Get<Sign>();
    Sign* label = window->Child("Close/Label")->Get<Sign>();
    CHECK(plain->text == "OK");
    CHECK(close->text == "Close");
    CHECK(close->next == label);   // "/" in the button's own file is the button
    // The change was written in window.json, so "/" there is the window and "/button" is the
    // sibling, unlike the "/" of button.json.
    CHECK(close->arrow == plain->object);
    CHECK(label->text == "X");
    // The size is 30 in button.json, window.json leaves it alone, and bigwindow.json makes it 60.
    // The text "X" from window.json survives that outer change.
    CHECK(label->size == 60);
    CHECK_FALSE(label->object->IsActive());
    CHECK(window->Get<UIRect>()->Size() == Vec2(900, 900));
    auto* rect = window->Child("Close")->Get<UIRect>();
    // The rect given beside "use" has a position only, so the size stays that of button.json. It
    // alters the UIRect that is already there; a second one on the same object would fail the
    // count below.
    CHECK(rect->Size() == Vec2(200, 80));
    CHECK(rect->AnchoredPosition() == Vec2(5, 6));
    CHECK(window->Child("Close")->GetAll<UIRect>().size() == 1);

    // A picture can be used like a template: it becomes an object with a SpriteRenderer that shows
    // it.
    SceneObject* lamp = content.assets.Get<SceneObject>("street")->Child("lamp");
    REQUIRE(lamp);
    CHECK(lamp->LocalPosition() == Vec3(3, 4, 0));
    CHECK(lamp->Get<SpriteRenderer>()->sprite == content.assets.Get<Sprite>("lamp"));
}

TEST_CASE("mistakes in a template have a file and a line, and the rest stands") {
    Content content({{"ui/broken.json", R"({"type": "Template",
        "colour": "red",
        "components": [
            {"type": "Sing"},
            {"type": "Sign", "txet": "a",
             "size": "big",
             "arrow": "Nowhere",
             "next": "Child",
             "others": [7]}],
        "children": [
            {"name": "Child"},
            {"use": "broken"},
            {"use": "nothing"}],
        "change": {"Chidl": {}, "Child:Sign": {}}})"},
                     {"ui/torn.json", "{\"type\": \"Template\",\n \"name\" \"x\"}"}});
    content.assets.LoadNow("ui");
    SceneObject* broken = content.assets.Get<SceneObject>("ui/broken");
    REQUIRE(broken);
    // The two "use" entries that fail still leave an object each, so there are three children with
    // "Child".
    CHECK(broken->Children().size() == 3);
    CHECK_FALSE(content.assets.Get<SceneObject>("ui/torn"));
    // The reports are not in order of lines: those about the shape of the tree (2, 4, 12, 13, 14)
    // come before those about fields (5 to 9). A reference can name a child that is written
    // further down, so the tree has to stand before references are looked up. Child has no Sign,
    // which is why both "next" and "Child:Sign" fail.
    CHECK(content.Mistakes() ==
          "ui/broken.json:2: an object of a template has no 'colour'\n"
          "ui/broken.json:4: there is no component named 'Sing'\n"
          "ui/broken.json:12: 'broken' would stand in itself\n"
          "ui/broken.json:13: there is no template or picture 'nothing' to use\n"
          "ui/broken.json:14: there is no 'Chidl' to change\n"
          "ui/broken.json:14: there is no 'Child:Sign' to change\n"
          "ui/broken.json:5: Sign has no field 'txet'\n"
          "ui/broken.json:6: 'size' must be a number or a truth value\n"
          "ui/broken.json:7: 'arrow': there is no SceneObject 'Nowhere'\n"
          "ui/broken.json:8: 'next': there is no Sign 'Child'\n"
          "ui/broken.json:9: an entry must name a Sign\n"
          "ui/torn.json: line 2: Missing a colon after a name of object member.\n");
}

TEST_CASE("a scene comes from the content, each time anew") {
    // In a scene "/Bench" starts at the top of the scene, and "../Gate" reaches a neighbour even
    // though neither object has a parent.
    Content content({{"resources/scenes/Park.json", R"({"type": "Scene", "children": [
        {"name": "Gate", "components": [{"type": "Sign", "next": "/Bench", "arrow": "/Bench"}]},
        {"name": "Bench", "components": [{"type": "Sign", "next": "../Gate"}]}]})"}});
    REQUIRE(content.world.scenes.LoadNow("Park"));
    Ref<SceneObject> gate = content.world.FindObject("Gate");
    REQUIRE(gate);
    CHECK_FALSE(gate->Parent());
    CHECK(gate->Get<Sign>()->arrow == content.world.FindObject("Bench"));
    CHECK(gate->Get<Sign>()->next->next == gate->Get<Sign>());
    gate->Get<Sign>()->text = "changed";
    // Loading again replaces the objects, so the Ref to the old gate turns empty and the new Gate
    // has the default text. A change made in a running scene does not flow back into its content.
    REQUIRE(content.world.scenes.LoadNow("Park"));
    CHECK_FALSE(gate);
    CHECK(content.world.FindObject("Gate")->Get<Sign>()->text == "nothing");
    // A scene that does not exist is told by the result alone; no mistake is reported for it.
    CHECK_FALSE(content.world.scenes.LoadNow("Moon"));
    CHECK(content.Mistakes() == "");
}
