/*
 * Plays or queues a clip by its name, and tells which one plays. Both functions accept a null
 * player, so callers need not test for one.
 */
#include "game/match3/view/AnimationExtension.h"

#include "engine/animation/ClipPlayer.h"

float AnimationExtension::PlayAnimation(ClipPlayer* animation, std::string_view clip, Start start) {
    if (!animation) return 0;
    return start == Start::Queued ? animation->Queue(clip) : animation->Play(clip);
}
std::string_view AnimationExtension::GetPlayingAnimation(const ClipPlayer* animation) {
    return animation ? animation->Playing() : std::string_view();
}
