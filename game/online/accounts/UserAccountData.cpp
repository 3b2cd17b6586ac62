/*
 * Takes a fresh snapshot of the player's outside identities; the three ids filled here are emptied
 * first, so that a service he has signed out of leaves nothing behind.
 */
#include "game/online/accounts/UserAccountData.h"

#include "game/online/accounts/SocialServices.h"
#include "game/online/friends/FacebookActions.h"

void UserAccountData::UpdateServicesData() {
    FBUserId.reset(), FBToken.reset(), GooglePlayId.reset();
    if (FacebookActions::IsFacebookLoggedIn()) {
        FBUserId = FacebookActions::CurrentAccessToken().UserId;
        FBToken = FacebookActions::CurrentAccessToken().TokenString;
    }
    const auto& phone = SocialServices::SocialServicesPlatform();
    if (phone.IsAuthenticated()) GooglePlayId = phone.GetLocalUserId();
}
