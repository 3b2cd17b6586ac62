#include "game/events/tournaments/UITournamentUser.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Describe.h"
#include "game/content/texts/TextUtils.h"
#include "game/events/tournaments/UITournamentPopup.h"

using namespace Tournaments;
using namespace Tournaments::UI;

DESCRIBE(RankSprites) { type.Field<&RankSprites::sprites>(); }
DESCRIBE(UITournamentUser) {
    type.Base<Component>();
    type.Fields<&UITournamentUser::backImage, &UITournamentUser::rankIcon, &UITournamentUser::avatar,
                &UITournamentUser::rewardIcon, &UITournamentUser::rankText, &UITournamentUser::userName,
                &UITournamentUser::scoreText, &UITournamentUser::defaultAvatar, &UITournamentUser::faces,
                &UITournamentUser::backSprites, &UITournamentUser::rankSprites, &UITournamentUser::rewardSprites>();
    type.Operation("OnRewardClick", &UITournamentUser::OnRewardClick);
}
DESCRIBE(UITournamentUserSelf) {
    type.Base<UITournamentUser>();
    type.Fields<&UITournamentUserSelf::viewport, &UITournamentUserSelf::target>();
    type.Operation("UpdatePos", &UITournamentUserSelf::UpdatePos);
}

void UITournamentUser::OnOriginSet() {
    SetRank(_origin.rank);
    rankText->text = std::to_string(_origin.rank);
    userName->text = TextUtils::AsTyped(_origin.name);
    scoreText->text = std::to_string(_origin.score);
    avatar->sprite = KnownFace();
    needAvatar = true;
}

// Who has no picture of his own gets one of the guests' faces, always the same one.
Sprite* UITournamentUser::KnownFace() const {
    if (_origin.mine || faces.empty()) return defaultAvatar;
    const auto sum = std::accumulate(_origin.name.begin(), _origin.name.end(), size_t{0}, [](size_t all, unsigned char letter) { return all * 31 + letter; });
    return faces[sum % faces.size()];
}

static Sprite* SpriteAt(const std::vector<Ref<Sprite>>& sprites, int index) {
    return index >= 0 && index < static_cast<int>(sprites.size()) ? sprites[static_cast<size_t>(index)].Get() : nullptr;
}

void UITournamentUser::SetRank(int rank) {
    const Rank state = rank >= 1 && rank <= 3 ? static_cast<Rank>(rank) : Rank::Default;
    if (!isStyled || state != Rank::Default || state != m_rankState) {
        const bool isMedal = state != Rank::Default;
        if (Sprite* back = SpriteAt(backSprites, isMedal ? rank - 1 : 3)) backImage->sprite = back;
        if (isMedal) rankIcon->sprite = SpriteAt(rankSprites, rank - 1);
        rankIcon->object->SetActive(isMedal);
        rankText->object->SetActive(!isMedal);
        m_rankState = state;
        isStyled = true;
    }
    Sprite* reward = SpriteAt(rewardSprites, rank - 1);
    rewardIcon->object->SetActive(reward != nullptr);
    if (reward) rewardIcon->sprite = reward;
}

void UITournamentUserSelf::UpdatePos() {
    if (!target || !viewport) return;
    Vec3 corners[4], own[4];
    viewport->WorldCorners(corners);
    UIRect::Of(*object).WorldCorners(own);
    const float height = own[1].y - own[0].y;
    const Vec3 place = target->object->Position();
    object->SetPosition({place.x, std::clamp(place.y, std::min(corners[0].y + height, corners[1].y), corners[1].y), object->Position().z});
}

void UITournamentUser::OnRewardClick() {
    if (auto* popup = object->GetAbove<UITournamentPopup>()) popup->ShowRewardTooltip(*this);
}
