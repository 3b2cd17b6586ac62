#include "engine/animation/TweenComponent.h"
#include "engine/assets/Template.h"
#include "game/park/buildings/BuildingSkinChildItems.h"
#include "game/park/buildings/BuildingSmartGameObject.h"
#include "game/park/buildings/BuildingTransitions.h"
#include "game/park/buildings/ObjectTransition.h"
#include "tests/game/Game.h"

using Transition = BuildingTransitionType;

namespace {

const Game::Content kHouse{
    {"resources/House.json", R"({"type": "Template",
        "components": [{"type": "BuildingSmartCustomizableGameObject", "buildingName": "house", "goTransitions": ["Festival"],
                        "buildingSkinComponents": ["ruin", "cherry", "lemon"]}],
        "children": [
            {"name": "ruin", "components": [{"type": "BuildingSkinFadeComponent", "renderers": ["."]}, {"type": "SpriteRenderer", "color": "#FF0000"}]},
            {"name": "cherry", "active": false, "components": [{"type": "BuildingSkinComponent"}, {"type": "BuildingSkinGameObject", "goBuildingState": "Ladder", "goWaitingForButtonState": "Ribbon", "goBuildState": "Door"}],
             "children": [{"name": "Ladder"}, {"name": "Ribbon"}, {"name": "Door"}]},
            {"name": "lemon", "active": false, "components": [{"type": "BuildingSkinFadeComponent"}]},
            {"name": "Festival", "components": [
                {"type": "BuildingTweenTransition", "targetType": "FreeCustomization", "targetState": "Customizeable", "targetSkinName": "cherry"},
                {"type": "MoveTween", "id": "start", "from": [0, 0, 0], "to": [1, 0, 0], "duration": 0.5}]}]})"},
};

struct Street : Game {
    Building house{"house"};
    SceneObject* object;
    Street() : Game(kHouse) {
        object = Clone(assets.Get<Template>("resources/House")->Root());
        house.SetInitialState(Building::State::Customizeable);
        house.SetGameObject(object->Get<BuildingGameObject>());
    }
    std::string Seen(const char* below = "") const {
        std::string all;
        for (SceneObject* child : (*below ? object->Child(below) : object)->Children())
            if (child->IsActive() && child->name != "Festival") all += child->name + " ";
        return all;
    }
    void Show(const char* look, Transition transition) { house.UpdateGameObjectSkin(look, transition); }
    float Festival() const { return object->Child("Festival")->LocalPosition().x; }
};

}   // namespace

TEST_CASE("of the looks that a house had before only the last one is seen going") {
    Street street;
    street.house.ForceUpdateGameObjectSkin("ruin", Transition::None);
    CHECK(street.Seen() == "ruin ");
    street.Show("cherry", Transition::MakeCustomizable);
    CHECK(street.Seen() == "ruin cherry ");
    street.world.RunFor(0.6f);
    CHECK(street.Seen() == "cherry ");
    street.Show("ruin", Transition::None);                       // it faded away, and is there again
    CHECK(street.object->Child("ruin")->Get<SpriteRenderer>()->color == Color{1, 0, 0, 1});
    street.Show("cherry", Transition::None);
    street.Show("lemon", Transition::None);
    CHECK(street.Seen() == "lemon ");

    street.house.ForceUpdateGameObjectSkin("cherry", Transition::None);
    street.Show("lemon", Transition::FromCustomize);             // as it was before: still a change
    CHECK(street.Seen() == "lemon ");
}

TEST_CASE("a house celebrates the change that it is meant to, also to the look that it has") {
    Street street;
    for (Transition quiet : {Transition::None, Transition::FromCustomize}) {
        street.Show(quiet == Transition::None ? "cherry" : "lemon", quiet);
        street.world.RunFor(0.6f);
        CHECK(street.Festival() == 0);
    }
    street.Show("cherry", Transition::MakeCustomizable);
    street.Show("cherry", Transition::FreeCustomization);
    street.world.RunFor(0.6f);
    CHECK(street.Festival() == 1);
}

TEST_CASE("a look shows how far the work is") {
    Street street;
    using State = Building::State;
    for (auto& [state, seen] : std::map<State, std::string>{{State::Building, "Ladder "}, {State::WaitingForButton, "Ribbon "}, {State::Built, "Door "}, {State::Default, "Door "}}) {
        street.house.SetInitialState(state);
        street.Show("lemon", Transition::None);
        street.Show("cherry", Transition::None);
        CHECK(street.Seen("cherry") == seen);
    }
}

TEST_CASE("the pieces of a look come one after the other and stay, whatever interrupts them") {
    World world;
    SceneObject* object = NewObject("Look");
    auto* look = object->Add<BuildingSkinMoveChildItem>();
    look->duration = 1;
    for (int i = 0; i < 3; ++i) {
        BuildingChildItems::ChildMoveItem item;
        item.child = NewObject("Piece", object);
        item.delayDuration = 0.4f * static_cast<float>(i) + (i == 2 ? 1.f : 0.f);   // the last one would come too late
        item.startPosition = {0, 4, 0};
        look->childItems.push_back(item);
    }
    auto seen = [&] {
        std::string all;
        for (SceneObject* piece : object->Children()) all += piece->IsActive() ? '1' : '0';
        return all;
    };
    look->SetSkin(false, Transition::Progress);
    CHECK(seen() == "000");
    look->SetSkin(true, Transition::Progress);
    world.RunFor(0.1f);
    CHECK(seen() == "100");
    CHECK(object->Children()[0]->LocalPosition().y < 4);
    CHECK(object->Children()[0]->LocalPosition().y > 0);
    world.RunFor(0.4f);
    CHECK(seen() == "110");
    look->SetSkin(false, Transition::Progress);                  // another look is chosen meanwhile
    world.RunFor(2);
    CHECK(seen() == "000");
    look->SetSkin(true, Transition::Progress);
    world.RunFor(2);
    for (SceneObject* piece : object->Children()) CHECK(piece->LocalPosition() == Vec3{});

    look->SetSkin(false, Transition::Progress);
    look->ForceSetSkin(true);                                    // a game that begins with this look
    CHECK(object->IsActive());
}

TEST_CASE("a look with a clip goes when the clip has ended") {
    World world;
    Clip clip;
    SceneObject* object = NewObject("Look");
    auto* look = object->Add<BuildingSkinPlayableComponent>();
    look->transitionType = {Transition::Progress};
    look->SetSkin(true, Transition::None);                       // nothing to play: done at once
    CHECK(object->IsActive());
    std::string warned;
    Log::Print(false);
    const int listener = Log::AddListener([&](const Log::Message& message) { warned += message.text; });
    look->SetSkin(false, Transition::Progress);
    Log::RemoveListener(listener);
    Log::Print(true);
    CHECK(warned.ends_with("Source null, Look"));
    CHECK(object->IsActive());

    look->SetSkin(false, Transition::None);
    CHECK_FALSE(object->IsActive());
    look->onlyActivate = true;
    look->SetSkin(true, Transition::None);
    look->SetSkin(false, Transition::None);
    CHECK(object->IsActive());
    look->forceDisable = true;
    look->SetSkin(false, Transition::None);
    CHECK_FALSE(object->IsActive());
}

TEST_CASE("a guest fades in, and out before he is removed") {
    World world;
    SceneObject* guest = NewObject("Guest");
    auto* picture = NewObject("Picture", guest)->Add<SpriteRenderer>();
    auto* transition = guest->Add<FadeObjectTransition>();
    transition->AnimateStart(nullptr);
    CHECK(picture->color.a == 0);
    world.RunFor(0.5f);
    CHECK(picture->color.a > 0);
    transition->AnimateDestroy([guest] { DestroyNow(guest); });   // he goes before he has quite come
    world.RunFor(0.9f);
    CHECK(picture->color.a < 0.1f);
    const Ref<SceneObject> still = guest;
    world.RunFor(0.2f);
    CHECK_FALSE(still);
}
