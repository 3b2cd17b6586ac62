#include <cstdio>

#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"
#include "tests/game/story/people/ParkPeople.h"
#include "tests/support/WorkTime.h"

// Twenty of the real cast walk to and fro, all of them as if a camera saw them. What is drawn is not counted. The bare
// loop turns as many parts of figures by hand.
TEST_CASE("twenty characters who walk") {
    ParkPeople park;
    park.assets.LookIn(Files::Join(park.world.Part<Folders>().streaming, "AssetBundles"));
    park.assets.Unload("characters");
    REQUIRE(park.assets.LoadNow("characters"));
    const double empty = BestMillisecondsOf(100, [&] { park.Pass(); });

    std::vector<CharacterSystem::BaseCharacter*> walkers;
    for (const char* name : {"keeper", "gardener", "vet", "tami", "bo", "postman", "cook", "inspector", "captain", "founder", "zebra", "zebra-foal", "hedgehog", "lemur",
                             "panda", "flamingo-lia", "penguin-1", "seal", "turtle", "chick"}) {
        auto* original = park.assets.Get<SceneObject>("characters/cast/" + std::string(name));
        REQUIRE(original);
        auto* walker = Clone(original)->Get<CharacterSystem::BaseCharacter>();
        walker->CharacterAI->Enable(false);
        walker->AnimController->skipRateInvisible = 0;
        walker->MovementController->extraSpeedMovement.useExtraSpeedMovement = false;
        walker->MovementController->SetIgnoreWaypoints(true);
        walker->MovementController->MoveToTarget("east", 0.5f, -1, false);
        walkers.push_back(walker);
    }
    park.SecondsUntil([] { return false; }, 1);
    const double walking = BestMillisecondsOf(300, [&] { park.Pass(); }) - empty;
    for (auto* walker : walkers) CHECK(walker->AnimController->_animator->StateName() == "Walk");

    std::vector<SceneObject*> parts;
    for (auto* walker : walkers)
        for (SpriteRenderer* part : walker->object->GetAllBelow<SpriteRenderer>(Inactive::Included)) parts.push_back(part->object);
    float angle = 0;
    const double bare = BestMillisecondsOf(300, [&] {
        angle += 0.1f;
        for (SceneObject* part : parts) part->SetLocalAngles({0, 0, angle});
    });
    std::printf("twenty walkers: %.3f ms a frame, %.1f times a bare loop that turns their %zu parts\n", walking, walking / bare, parts.size());
#ifdef NDEBUG
    CHECK(walking < 0.5);
#endif
}
