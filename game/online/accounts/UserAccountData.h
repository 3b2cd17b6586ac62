#pragma once

#include <optional>
#include <string>

// Under which names the player is known elsewhere, as it was at one moment.
struct UserAccountData {
    std::optional<std::string> FBUserId, FBToken, GooglePlayId, GameCenterId;

    UserAccountData() { UpdateServicesData(); }
    void UpdateServicesData();
    // Somebody else plays now. A new token of the same person is no change.
    bool IsChanged(const UserAccountData& other) const {
        return FBUserId != other.FBUserId || GooglePlayId != other.GooglePlayId || GameCenterId != other.GameCenterId;
    }
};
