/*
 * Starts a chip's clips by name on a player that the caller brings. Loading turns the list of
 * keyed clips into a hash table, and a lookup by key then ends in the same guarded Play as the
 * clips with a field of their own.
 */
#include "game/match3/view/ChipAnimations.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"

DESCRIBE(ChipAnimations::AnimationInfo) {
    type.Fields<&ChipAnimations::AnimationInfo::hash, &ChipAnimations::AnimationInfo::animation>();
}
DESCRIBE(ChipAnimations) {
    type.Base<Asset>();
    type.Fields<&ChipAnimations::AppearAnimation, &ChipAnimations::DestroyAnimation, &ChipAnimations::IdleAnimation,
                &ChipAnimations::FallAnimation, &ChipAnimations::FadeInAnimation, &ChipAnimations::FadeOutAnimation,
                &ChipAnimations::BumpDownAnimation, &ChipAnimations::LandingAnimation, &ChipAnimations::HintAnimation,
                &ChipAnimations::LockedAnimation, &ChipAnimations::DefeatAnimation, &ChipAnimations::Animations>();
}

void ChipAnimations::WhenLoaded() {
    // Rows without a key or a clip are left out, so PlayAnimation answers false for them. When a
    // key comes twice, emplace keeps the first clip.
    for (auto& [hash, animation] : Animations)
        if (!hash.empty() && animation) _table.emplace(hash, animation);
}

bool ChipAnimations::Play(const Ref<Clip>& clip, ClipPlayer* player, Start start) {
    if (!player || !clip) return false;
    // True means only that the clip was handed on; nothing here asks whether it really runs.
    AnimationExtension::PlayAnimation(player, clip->name, start);
    return true;
}
bool ChipAnimations::IsPlaying(const Ref<Clip>& clip, const ClipPlayer* player) {
    return player && clip && player->IsPlaying(clip->name);
}

bool ChipAnimations::PlayAnimation(ClipPlayer* player, const std::string& hash, Start start) const {
    auto found = _table.find(hash);
    return found != _table.end() && Play(found->second, player, start);
}
