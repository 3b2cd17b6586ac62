/*
 * Checks Figure, which builds a tree of sprite parts from a FigureSheet, dresses it with skins and
 * plays clips on it. Stage prepares two sheets and two clips and leaves the figure's object
 * inactive, so a test can work on it before it is shown. Clones made along the way show that a
 * copy takes over the state but has parts of its own.
 */
#include <doctest/doctest.h>

#include "engine/animation/Figure.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"

namespace {

// A keeper of four parts: the lower arm hangs on the upper one and lies below it.
struct Stage : Reading {
    World world;
    std::vector<std::unique_ptr<Sprite>> sprites;
    FigureSheet keeper, baker;
    Clip nod, wave;
    Figure* figure = nullptr;

    Stage() {
        // arm-lower is listed before its parent arm, so a part's parent may come later in the
        // list. The order of the list decides the drawing: earlier lies further back.
        Read(keeper, "keeper", R"({"foot": [100, 300], "parts": [
            {"name": "arm-lower", "parent": "arm", "pivot": [150, 200], "sprite": "keeper arm-lower"},
            {"name": "arm", "pivot": [120, 100], "sprite": "keeper arm"},
            {"name": "head", "pivot": [100, 80], "sprite": "keeper head"},
            {"name": "eyes-closed", "parent": "head", "pivot": [100, 60], "sprite": "keeper eyes", "hidden": true}]})");
        Read(baker, "baker", R"({"parts": [{"name": "head", "sprite": "baker head"}, {"name": "arm", "sprite": "baker arm"}]})");
        Read(nod, "nod", R"({"tracks": {"head:angles": {"shape": "Linear", "keys": [[0, 0], [1, 90]]}}})");
        Read(wave, "wave", R"({"loop": true, "tracks": {"arm-lower:angles": {"shape": "Linear", "keys": [[0, 0], [1, 90]]}}})");
        SceneObject* object = NewObject("Keeper");
        object->SetActive(false);
        figure = object->Add<Figure>();
        figure->sheet = &keeper;
        figure->skins = {{"bakery", &baker}};
        figure->clips = {&nod, &wave};
    }
    template <class T>
    void Read(T& asset, const char* name, const char* text) {
        ReadFields(TypeOf(asset), &asset, Json::Parse(text), *this);
        asset.name = name;
    }
    // Makes a new sprite for each mention and gives it the name asked for, by which tests tell
    // what a part wears.
    Object* FindReference(const Json& json, const std::type_info&) override {
        sprites.push_back(std::make_unique<Sprite>());
        sprites.back()->name = json.Text();
        return sprites.back().get();
    }
};

SpriteRenderer* Seen(Figure* figure, const char* part) { return figure->Part(part)->Get<SpriteRenderer>(); }

}   // namespace

TEST_CASE("a figure's parts turn about their joints and lie on each other as they were drawn") {
    Stage stage;
    SceneObject* arm = stage.figure->Part("arm");
    // From foot to pivot it is 20 to the right and 200 up, as y grows downwards in the sheet; 100
    // of these make one unit.
    CHECK(arm->LocalPosition() == Vec3{0.2f, 2, 0});
    arm->SetLocalAngles({0, 0, 90});
    // arm-lower hangs 0.3 to the right of arm and 1 below it. Turned by 90 degrees that becomes 1
    // to the right and 0.3 up, added to arm's 0.2 and 2.
    CHECK(stage.figure->Part("arm-lower")->Position() == Vec3{1.2f, 2.3f, 0});
    CHECK(Seen(stage.figure, "arm-lower")->sortingOrder < Seen(stage.figure, "arm")->sortingOrder);
    CHECK_FALSE(stage.figure->Part("eyes-closed")->IsActive());
    CHECK(stage.figure->Part("tail") == nullptr);

    stage.figure->object->SetActive(true);
    NewObject("Hat", stage.figure->Part("head"));
    Figure* copy = Clone(stage.figure);
    CHECK(copy->Part("head")->Child("Hat"));
    // Still the four of the sheet, so the clone did not build new parts beside the copied ones.
    // The hidden eyes count only because inactive objects are included.
    CHECK(copy->object->GetAllBelow<SpriteRenderer>(Inactive::Included).size() == 4);
}

TEST_CASE("a figure changes its clothes and its colour, also before it is shown") {
    Stage stage;
    CHECK(stage.figure->SetSkin("bakery"));
    CHECK(Seen(stage.figure, "head")->sprite->name == "baker head");
    CHECK_FALSE(Seen(stage.figure, "arm-lower")->sprite);   // bakers have none
    CHECK_FALSE(stage.figure->SetSkin("pirate"));
    stage.figure->SetTint({1, 1, 1, 0});
    stage.figure->object->SetActive(true);
    Figure* copy = Clone(stage.figure);
    CHECK(Seen(copy, "head")->sprite->name == "baker head");
    CHECK(Seen(copy, "head")->color.a == 0);
    copy->skin = "";
    copy->Initialize();
    CHECK(Seen(copy, "arm-lower")->sprite->name == "keeper arm-lower");
    CHECK(Seen(stage.figure, "head")->sprite->name == "baker head");
}

TEST_CASE("a figure nods while it waves, and carries another one that does not") {
    Stage stage;
    stage.figure->object->SetActive(true);
    Figure* child = Clone(stage.figure, stage.figure->Part("arm"));
    // Done anew while a second figure with the same part names hangs on the arm; the outer one
    // must not take those parts for its own.
    stage.figure->Initialize();
    CHECK(stage.figure->Play("nod", false) == 1);
    CHECK(stage.figure->Play("wave", true, 1) == 1);
    CHECK(stage.figure->Play("fly", true) == 0);
    CHECK(stage.figure->Length("wave") == 1);
    stage.figure->SetSpeed(0.5f);
    stage.world.RunFor(1);
    // One second at half speed is 0.5 of either clip, and so half of 90 degrees.
    CHECK(stage.figure->Part("head")->LocalAngles().z == doctest::Approx(45));
    CHECK(stage.figure->Part("arm-lower")->LocalAngles().z == doctest::Approx(45));
    CHECK(child->Part("head")->LocalAngles().z == 0);
    stage.world.RunFor(1.5f);
    CHECK_FALSE(stage.figure->Track().IsPlaying());
    CHECK(stage.figure->Track(1).IsPlaying("wave"));
    // 2.5 seconds at half speed make 1.25: nod ended at 1, while wave is a quarter into its second
    // round.
    CHECK(stage.figure->Part("arm-lower")->LocalAngles().z == doctest::Approx(22.5));

    stage.figure->clip = &stage.nod;
    Figure* copy = Clone(stage.figure);   // plays its clip at once, and again whenever it is shown
    CHECK(copy->Track().IsPlaying("nod"));
    // Long enough for nod at full speed as well as at the original's half speed.
    stage.world.RunFor(3);
    CHECK_FALSE(copy->Track().IsPlaying());
    copy->object->SetActive(false);
    copy->object->SetActive(true);
    CHECK(copy->Track().IsPlaying("nod"));
}
