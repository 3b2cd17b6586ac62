#include "game/match3/view/ChipAnimations.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"

DESCRIBE(ChipAnimations::AnimationInfo) {
    type.Field("hash", &ChipAnimations::AnimationInfo::hash);
    type.Field("animation", &ChipAnimations::AnimationInfo::animation);
}
DESCRIBE(ChipAnimations) {
    type.Base<Asset>();
    type.Field("AppearAnimation", &ChipAnimations::AppearAnimation);
    type.Field("DestroyAnimation", &ChipAnimations::DestroyAnimation);
    type.Field("IdleAnimation", &ChipAnimations::IdleAnimation);
    type.Field("FallAnimation", &ChipAnimations::FallAnimation);
    type.Field("FadeInAnimation", &ChipAnimations::FadeInAnimation);
    type.Field("FadeOutAnimation", &ChipAnimations::FadeOutAnimation);
    type.Field("BumpDownAnimation", &ChipAnimations::BumpDownAnimation);
    type.Field("LandingAnimation", &ChipAnimations::LandingAnimation);
    type.Field("HintAnimation", &ChipAnimations::HintAnimation);
    type.Field("LockedAnimation", &ChipAnimations::LockedAnimation);
    type.Field("DefeatAnimation", &ChipAnimations::DefeatAnimation);
    type.Field("Animations", &ChipAnimations::Animations);
}

void ChipAnimations::WhenLoaded() {
    for (auto& [hash, animation] : Animations)
        if (!hash.empty() && animation) _table.emplace(hash, animation);
}

bool ChipAnimations::Play(const Ref<Clip>& clip, ClipPlayer* player, Start start) {
    if (!player || !clip) return false;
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
