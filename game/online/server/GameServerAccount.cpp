#include "game/online/server/GameServerAccount.h"

#include "game/online/friends/FacebookActions.h"
#include "game/online/server/ConstantsNetwork.h"

GameServerAccount::GameServerAccount(std::string id, std::string token, std::string session)
    : LinkingState(session.empty() ? AccountLinkingState::NotLinked : AccountLinkingState::Linked),
      Id(std::move(id)),
      Token(std::move(token)),
      Session(std::move(session)) {}

bool GameServerAccount::IsAuthorized(GameServerAuthType type) const {
    switch (type) {
        case GameServerAuthType::Facebook: return FacebookActions::IsFacebookLoggedIn();
        case GameServerAuthType::Bearer: return !Token.empty();
        case GameServerAuthType::Session: return !Session.empty();
        default: return false;
    }
}

std::optional<std::string> GameServerAccount::GetAuthorizationString(GameServerAuthType type) const {
    if (!IsAuthorized(type)) return std::nullopt;
    switch (type) {
        case GameServerAuthType::Facebook: return ConstantsNetwork::FACEBOOK_AUTH + (" " + FacebookActions::CurrentAccessToken().TokenString);
        case GameServerAuthType::Bearer: return ConstantsNetwork::BEARER_AUTH + (" " + Token);
        default: return ConstantsNetwork::SESSION_AUTH + (" " + Session);
    }
}
