/*
 * Holds the clips of a chip as an asset and starts them on a player passed in with each call, so
 * the asset keeps no playing state of its own. The fixed clips have a field and a Play method
 * each; further ones are listed with a key and found through a table that WhenLoaded fills. Both
 * ways end in the private Play, and the IsPlay questions end in IsPlaying.
 */
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/match3/view/AnimationExtension.h"

class Clip;
class ClipPlayer;

// The clips of one kind of chip by what they show. Each Play answers false when there is no player or no such clip.
class ChipAnimations : public Asset {
 public:
    // One row of the stored list. It needs both its key and its clip to get into the table.
    struct AnimationInfo {
        std::string hash;
        Ref<Clip> animation;
    };
    Ref<Clip> AppearAnimation, DestroyAnimation, IdleAnimation, FallAnimation, FadeInAnimation, FadeOutAnimation;
    Ref<Clip> BumpDownAnimation, LandingAnimation, HintAnimation, LockedAnimation, DefeatAnimation;
    // Read by WhenLoaded alone: a row added afterwards is not found by PlayAnimation.
    std::vector<AnimationInfo> Animations;   // others, by a key of their own

    using Player = ClipPlayer*;
    bool PlayAppearAnimation(Player on, Start at = Start::Now) const { return Play(AppearAnimation, on, at); }
    bool PlayDestroyAnimation(Player on, Start at = Start::Now) const { return Play(DestroyAnimation, on, at); }
    bool PlayIdleAnimation(Player on, Start at = Start::Now) const { return Play(IdleAnimation, on, at); }
    bool PlayFallAnimation(Player on, Start at = Start::Now) const { return Play(FallAnimation, on, at); }   // spare
    bool PlayFadeInAnimation(Player on, Start at = Start::Now) const { return Play(FadeInAnimation, on, at); }
    bool PlayFadeOutAnimation(Player on, Start at = Start::Now) const { return Play(FadeOutAnimation, on, at); }
    bool PlayBumpDownAnimation(Player on, Start at = Start::Now) const { return Play(BumpDownAnimation, on, at); }
    bool PlayLandingAnimation(Player on, Start at = Start::Now) const { return Play(LandingAnimation, on, at); }   // spare
    bool PlayHintAnimation(Player on, Start at = Start::Now) const { return Play(HintAnimation, on, at); }   // spare
    bool PlayLockedAnimation(Player on, Start at = Start::Now) const { return Play(LockedAnimation, on, at); }   // spare
    bool PlayDefeatAnimation(Player on, Start at = Start::Now) const { return Play(DefeatAnimation, on, at); }   // spare
    // Looks in _table, so before WhenLoaded it answers false for every key, as it does for an
    // unknown one.
    virtual bool PlayAnimation(Player on, const std::string& hash, Start at = Start::Now) const;

    // The question goes by the clip's name, and without a player or a clip the answer is false.
    bool IsPlayBumpDownAnimation(const ClipPlayer* player) const { return IsPlaying(BumpDownAnimation, player); }
    bool IsPlayIdleAnimation(const ClipPlayer* player) const { return IsPlaying(IdleAnimation, player); }
    bool IsPlayHintAnimation(const ClipPlayer* player) const { return IsPlaying(HintAnimation, player); }

    void WhenLoaded() override;

 private:
    static bool Play(const Ref<Clip>& clip, ClipPlayer* player, Start start);
    static bool IsPlaying(const Ref<Clip>& clip, const ClipPlayer* player);
    // The complete rows of Animations by their key, so that a lookup need not walk the list.
    std::unordered_map<std::string, Ref<Clip>> _table;
};
