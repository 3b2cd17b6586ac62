#include <doctest/doctest.h>

#include "engine/animation/Clip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/view/AnimationController.h"

TEST_CASE("a kind of chip names its clips by what they show, and refuses what it does not have") {
    World world;
    Clip idle, bump;
    idle.name = "Stand";
    bump.name = "Plop";
    idle.length = bump.length = 0.5f;
    ChipAnimations animations;
    animations.IdleAnimation = &idle;
    animations.BumpDownAnimation = &bump;
    animations.Animations = {{"plop", &bump}, {"", &idle}};
    animations.WhenLoaded();

    auto* chip = NewObject("Chip");
    auto* player = chip->Add<ClipPlayer>();
    player->clips = {&idle, &bump};
    auto* controller = chip->Add<ChipAnimationController>();
    controller->animations = &animations;

    CHECK_FALSE(animations.PlayDestroyAnimation(player));
    CHECK_FALSE(animations.PlayIdleAnimation(nullptr));
    CHECK_FALSE(controller->PlayHintAnimation(Start::Now));
    CHECK_FALSE(animations.PlayAnimation(player, "plup"));
    CHECK(animations.PlayAnimation(player, "plop"));
    CHECK(animations.PlayIdleAnimation(player, Start::Queued));
    CHECK(controller->IsPlayBumpDownAnimation());
    CHECK_FALSE(animations.IsPlayIdleAnimation(player));
    world.RunFor(0.6f);
    CHECK(animations.IsPlayIdleAnimation(player));
    chip->Add<ChipAnimationEvent>();
    CHECK(chip->Call("PlayAnimation", "Plop"));
    CHECK(controller->IsPlayBumpDownAnimation());
}
