#pragma once

#include <memory>
#include <string>

#include "game/online/server/GameServerAPI.h"

struct SaveRequest;

enum class AccountLinkingState { NotLinked = 0, Linking = 1, Linked = 2 };

// Who the player is to the game server.
class GameServerAccount : public IGameServerCredentials {
 public:
    GameServerAccount(std::string id, std::string token, std::string session);

    AccountLinkingState LinkingState;
    const std::string Id, Token;
    std::string Session;
    std::optional<std::string> SaveDate;   // of the save that the server confirmed last, as it wrote it
    std::shared_ptr<SaveRequest> InProgressSaveRequestBody, DelayedSaveRequestBody;   // one on its way, one behind it

    bool IsAuthorized(GameServerAuthType type) const override;
    std::optional<std::string> GetAuthorizationString(GameServerAuthType type) const override;
};
