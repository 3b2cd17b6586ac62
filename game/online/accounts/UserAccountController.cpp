#include "game/online/accounts/UserAccountController.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/core/AppUtils.h"
#include "game/core/GeneralSettings.h"
#include "game/online/accounts/SocialServices.h"
#include "game/online/friends/FacebookActions.h"

bool FacebookUserAccount::IsActive() const { return FacebookActions::IsFacebookLoggedIn(); }
std::string FacebookUserAccount::GetToken() const { return FacebookActions::CurrentAccessToken().TokenString; }
std::string FacebookUserAccount::GetUserId() const { return FacebookActions::CurrentAccessToken().UserId; }

bool SocialServicesUserAccount::IsActive() const { return SocialServices::SocialServicesPlatform().IsAuthenticated(); }
std::string SocialServicesUserAccount::GetUserId() const { return SocialServices::SocialServicesPlatform().GetLocalUserId(); }

std::string DefaultUserAccount::GetUserId() const { return AppUtils::GetDeviceId(); }

// --- the choice

UserAccountController::UserAccountController()
    : _accounts{std::make_unique<FacebookUserAccount>(), std::make_unique<SocialServicesUserAccount>(), std::make_unique<DefaultUserAccount>()} {
    UpdateUserAccount();
}

UserAccountController& UserAccountController::Instance() { return World::Current().Part<UserAccountController>(); }

UserAccount* UserAccountController::GetActualAccount() const {   // the device itself can always be used
    return std::find_if(_accounts.begin(), _accounts.end(), [](auto& account) { return account->IsActive(); })->get();
}

bool UserAccountController::UpdateUserAccount() {
    UserAccount* before = std::exchange(_currentAccount, GetActualAccount());
    _currentToken = _currentAccount->GetToken();
    if (_currentAccount == before) return false;
    DebugLog("{}", "ACCOUNT CHANGED");
    return true;
}
