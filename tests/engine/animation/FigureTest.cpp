#include <doctest/doctest.h>

#include "engine/animation/Figure.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"

namespace {

// A keeper with a head and an arm of two parts, and a baker who has no hands.
struct Stage {
    World world;
    std::vector<std::unique_ptr<Sprite>> sprites;
    Clip nod, wave;
    SceneObject* baker = Draw("baker", {"head", "arm"});
    Figure* figure = Draw("keeper", {"head", "arm", "arm/hand"})->Add<Figure>();

    Stage() {
        Read(nod, "nod", R"({"tracks": {"head:angles": {"shape": "Linear", "keys": [[0, 0], [1, 90]]}}})");
        Read(wave, "wave", R"({"loop": true, "tracks": {"hand:angles": {"shape": "Linear", "keys": [[0, 0], [1, 90]]}}})");
        figure->clips = {&nod, &wave};
        figure->skins = {{"plain", Clone(figure->object)}, {"baker", baker}};
    }
    static void Read(Clip& clip, const char* name, const char* text) {
        Reading reading;
        ReadFields(*FindType("Clip"), &clip, Json::Parse(text), reading);
        clip.name = name;
    }
    SceneObject* Draw(std::string who, std::vector<std::string> parts) {
        SceneObject* root = NewObject(who);
        for (const std::string& path : parts) {
            size_t slash = path.find('/');
            SceneObject* part = NewObject(path.substr(slash + 1), slash == std::string::npos ? root : root->Child(path.substr(0, slash)));
            sprites.push_back(std::make_unique<Sprite>());
            sprites.back()->name = who + " " + part->name;
            part->Add<SpriteRenderer>()->sprite = sprites.back().get();
        }
        return root;
    }
};

SpriteRenderer* Seen(Figure* figure, const char* part) { return figure->Part(part)->Get<SpriteRenderer>(); }

}   // namespace

TEST_CASE("a figure changes its clothes and its colour, and its copies come in them") {
    Stage stage;
    CHECK(stage.figure->SetSkin("baker"));
    CHECK(Seen(stage.figure, "head")->sprite->name == "baker head");
    CHECK_FALSE(Seen(stage.figure, "hand")->sprite);
    CHECK_FALSE(stage.figure->SetSkin("pirate"));
    stage.figure->SetTint({1, 1, 1, 0});
    Figure* copy = Clone(stage.figure);
    CHECK(Seen(copy, "head")->sprite->name == "baker head");
    CHECK(Seen(copy, "head")->color.a == 0);
    copy->skin = "plain";
    copy->Initialize();
    CHECK(Seen(copy, "hand")->sprite->name == "keeper hand");
    CHECK(Seen(stage.figure, "head")->sprite->name == "baker head");
    CHECK(stage.figure->Part("tail") == nullptr);
}

TEST_CASE("a figure nods while it waves, and carries another one that does not") {
    Stage stage;
    Figure* child = Clone(stage.figure, stage.figure->Part("head"));
    child->object->SetAsFirstSibling();
    CHECK(stage.figure->Play("nod", false) == 1);
    CHECK(stage.figure->Play("wave", true, 1) == 1);
    CHECK(stage.figure->Play("fly", true) == 0);
    CHECK(stage.figure->Length("wave") == 1);
    stage.figure->SetSpeed(0.5f);
    stage.world.RunFor(1);
    CHECK(stage.figure->Part("head")->LocalAngles().z == doctest::Approx(45));
    CHECK(stage.figure->Part("hand")->LocalAngles().z == doctest::Approx(45));
    CHECK(child->Part("hand")->LocalAngles().z == 0);
    stage.world.RunFor(1.5f);
    CHECK_FALSE(stage.figure->Track().IsPlaying());
    CHECK(stage.figure->Track(1).IsPlaying("wave"));
    CHECK(stage.figure->Part("hand")->LocalAngles().z == doctest::Approx(22.5));

    stage.figure->clip = &stage.nod;
    Figure* copy = Clone(stage.figure);   // plays its clip at once, and again whenever it is shown
    CHECK(copy->Track().IsPlaying("nod"));
    stage.world.RunFor(3);
    CHECK_FALSE(copy->Track().IsPlaying());
    copy->object->SetActive(false);
    copy->object->SetActive(true);
    CHECK(copy->Track().IsPlaying("nod"));
}
