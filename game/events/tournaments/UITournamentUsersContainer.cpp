#include "game/events/tournaments/UITournamentUsersContainer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cmath>

#include "engine/base/Describe.h"
#include "game/online/friends/WebPicture.h"

using namespace Tournaments;
using namespace Tournaments::UI;

DESCRIBE(UIScrollTournament) { type.Base<Component>(); }
DESCRIBE(UITournamentUsersContainer) {
    type.Base<Component>();
    type.Fields<&UITournamentUsersContainer::scrollrect, &UITournamentUsersContainer::templateUser,
                &UITournamentUsersContainer::selfPanel, &UITournamentUsersContainer::userHeight,
                &UITournamentUsersContainer::usersPerScreen, &UITournamentUsersContainer::rankSpritesByType>();
    type.Operation("OnScrollChanged", &UITournamentUsersContainer::OnScrollChanged);
}

static constexpr unsigned kFacesAtOnce = 5;

void UITournamentUsersContainer::WhenCreated() {
    m_requestsQueue = std::make_unique<CoroutineQueue>(kFacesAtOnce, [this](Routine routine) { return Run(std::move(routine)); });
    selfPanel->defaultAvatar = templateUser->defaultAvatar;
    selfPanel->faces = templateUser->faces;
    selfPanel->rewardSprites = templateUser->rewardSprites;
    m_userPanels.resize(static_cast<size_t>(2 * usersPerScreen + 1));
}

void UITournamentUsersContainer::Clear() {
    for (Line& line : m_userPanels) {
        if (line.row) line.row->object->SetActive(false);
        line.index = -1;
    }
    m_leaderBoardData = {};
    m_selfPos = -1;
    selfPanel->object->SetActive(false);
}

void UITournamentUsersContainer::SetData(const Network::TournamentLeaderBoardData& board) {
    Clear();
    m_leaderBoardData = board;
    scrollrect->content->SetSize(Axis::Vertical, userHeight * static_cast<float>(Count()));
    const auto& list = m_leaderBoardData.list;
    const auto own = std::ranges::find_if(list, &Network::TournamentUserLeaderBoardData::mine);
    if (own != list.end()) {
        m_selfPos = static_cast<int>(own - list.begin());
        selfPanel->target->SetAnchoredPosition({0, -static_cast<float>(m_selfPos) * userHeight});
        selfPanel->object->SetActive(true);
        Dress(*selfPanel, *own);
        GetAvatar(*selfPanel);
    }
    ScrollToSelf();
    selfPanel->UpdatePos();
}

void UITournamentUsersContainer::ScrollToSelf() {
    float value = 0;
    if (Count() > usersPerScreen) {
        value = 1 - static_cast<float>(std::max(0, m_selfPos)) / static_cast<float>(Count() - 1);
        scrollrect->Stop();
        scrollrect->SetVerticalPosition(value);
    }
    OnScrollValueChanged(value);
}

void UITournamentUsersContainer::OnScrollValueChanged(float value) {
    const int centre = static_cast<int>(std::floor((1 - std::clamp(value, 0.f, 1.f)) * static_cast<float>(std::max(0, Count() - 1))));
    const int first = std::max(0, centre - usersPerScreen), end = std::min(Count(), centre + usersPerScreen + 1);
    for (int i = first; i < end; ++i) Show(m_userPanels[static_cast<size_t>(i) % m_userPanels.size()], i);
    selfPanel->UpdatePos();
}

void UITournamentUsersContainer::Show(Line& line, int index) {
    if (line.index == index) return;
    line.index = index;
    if (!line.row) line.row = Clone(templateUser.Get(), scrollrect->content->object);
    UIRect::Of(*line.row->object).SetAnchoredPosition({0, -static_cast<float>(index) * userHeight});
    line.row->object->SetActive(true);
    Dress(*line.row, m_leaderBoardData.list[static_cast<size_t>(index)]);
    if (index == m_selfPos) line.row->needAvatar = false;   // the player's own line covers it, and has asked
    GetAvatar(*line.row);
}

void UITournamentUsersContainer::Dress(UITournamentUser& row, const Network::TournamentUserLeaderBoardData& user) {
    if (currentType < static_cast<int>(rankSpritesByType.size())) row.rankSprites = rankSpritesByType[static_cast<size_t>(currentType)].sprites;
    row.SetOrigin(user);
}

// --- faces

// What a server calls a person becomes part of an address.
static bool IsPlainId(const std::string& id) {
    return !id.empty() && std::ranges::all_of(id, [](unsigned char letter) { return std::isalnum(letter) != 0; });
}

void UITournamentUsersContainer::GetAvatar(UITournamentUser& row) {
    if (!std::exchange(row.needAvatar, false)) return;
    const auto& user = row.Origin();
    if (!IsPlainId(user.fb)) return;
    const auto [known, isNew] = avatars.try_emplace(user.id);
    if (known->second.m_sprite) row.avatar->sprite = known->second.m_sprite.get();
    if (isNew) m_requestsQueue->Run(GetUserSprite(user.id, fmt::format(IMG_URL, user.fb)));
}

// By the time it arrives the line may show somebody else.
Routine UITournamentUsersContainer::GetUserSprite(int id, std::string address) {
    const HttpReply reply = co_await World::Current().Part<Http>().Send({"GET", address});
    Sprite* face = (avatars[id].m_sprite = ReadWebPicture(reply)).get();
    if (!face) co_return;
    for (Line& line : m_userPanels)
        if (line.index >= 0 && line.row->Origin().id == id) line.row->avatar->sprite = face;
    if (m_selfPos >= 0 && selfPanel->Origin().id == id) selfPanel->avatar->sprite = face;
}
