/*
 * Gives a kind of chip its clips and starts them on a player that the caller passes in. Calls for
 * the fixed clips hand their own Ref to one shared helper, while other clips are asked for by a
 * string key. The calls are const and the player comes from outside, so one asset can serve many
 * chips.
 */
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/match3/engine/AnimationExtension.h"

// Declared only, since this header needs no more than references and pointers to them. Code that
// uses a clip or a player itself must include the full types.
class Clip;
class ClipPlayer;

// The clips of one kind of chip by what they show. Each Play answers false when there is no player or no such clip.
class ChipAnimations : public Asset {
 public:
    struct AnimationInfo {
        std::string hash;
        Ref<Clip> animation;
    };
    Ref<Clip> AppearAnimation, DestroyAnimation, IdleAnimation, FallAnimation, FadeInAnimation, FadeOutAnimation;
    Ref<Clip> BumpDownAnimation, LandingAnimation, HintAnimation, LockedAnimation, DefeatAnimation;
    std::vector<AnimationInfo> Animations;   // others, by a key of their own

    using Player = ClipPlayer*;
    // The start mode is passed on as it is, here and in the calls below, and a caller that names
    // none gets Start::Now.
    bool PlayAppearAnimation(Player player, Start start = Start::Now) const { return Play(AppearAnimation, player, start); }
    bool PlayDestroyAnimation(Player player, Start start = Start::Now) const { return Play(DestroyAnimation, player, start); }
    bool PlayIdleAnimation(Player player, Start start = Start::Now) const { return Play(IdleAnimation, player, start); }
    bool PlayFallAnimation(Player player, Start start = Start::Now) const { return Play(FallAnimation, player, start); }
    bool PlayFadeInAnimation(Player player, Start start = Start::Now) const { return Play(FadeInAnimation, player, start); }
    bool PlayFadeOutAnimation(Player player, Start start = Start::Now) const { return Play(FadeOutAnimation, player, start); }
    bool PlayBumpDownAnimation(Player player, Start start = Start::Now) const { return Play(BumpDownAnimation, player, start); }
    bool PlayLandingAnimation(Player player, Start start = Start::Now) const { return Play(LandingAnimation, player, start); }
    bool PlayHintAnimation(Player player, Start start = Start::Now) const { return Play(HintAnimation, player, start); }
    bool PlayLockedAnimation(Player player, Start start = Start::Now) const { return Play(LockedAnimation, player, start); }
    bool PlayDefeatAnimation(Player player, Start start = Start::Now) const { return Play(DefeatAnimation, player, start); }
    // Virtual, unlike the calls for the fixed clips, so a derived asset can answer keys in its own
    // way.
    virtual bool PlayAnimation(Player player, const std::string& hash, Start start = Start::Now) const;

    bool IsPlayBumpDownAnimation(const ClipPlayer* player) const { return IsPlaying(BumpDownAnimation, player); }
    bool IsPlayIdleAnimation(const ClipPlayer* player) const { return IsPlaying(IdleAnimation, player); }
    bool IsPlayHintAnimation(const ClipPlayer* player) const { return IsPlaying(HintAnimation, player); }

    // A derived asset that overrides this must call it too, or the work done here is left out.
    void WhenLoaded() override;

 private:
    // Private, so derived assets start clips through the public calls. Being static, it sees only
    // the clip and the player it is given.
    static bool Play(const Ref<Clip>& clip, ClipPlayer* player, Start start);
    static bool IsPlaying(const Ref<Clip>& clip, const ClipPlayer* player);
    std::unordered_map<std::string, Ref<Clip>> _table;
};
