#include "game/online/UserAccountData.h"

#include "game/online/FacebookActions.h"
#include "game/online/SocialServices.h"

void UserAccountData::UpdateServicesData() {
    FBUserId.reset(), FBToken.reset(), GooglePlayId.reset();
    if (FacebookActions::IsFacebookLoggedIn()) {
        FBUserId = FacebookActions::CurrentAccessToken().UserId;
        FBToken = FacebookActions::CurrentAccessToken().TokenString;
    }
    const auto& phone = SocialServices::SocialServicesPlatform();
    if (phone.IsAuthenticated()) GooglePlayId = phone.GetLocalUserId();
}
