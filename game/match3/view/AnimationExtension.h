#pragma once

#include <string_view>

class ClipPlayer;

enum class Start { Now, Queued };

struct AnimationExtension {
    // The clip's length in seconds; 0 when there is no player, or no clip of that name.
    static float PlayAnimation(ClipPlayer* animation, std::string_view clip, Start start = Start::Now);
    static std::string_view GetPlayingAnimation(const ClipPlayer* animation);   // empty when none plays
};
