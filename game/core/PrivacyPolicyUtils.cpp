#include "game/core/PrivacyPolicyUtils.h"

#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/core/Constants.h"

static constexpr const char* kKey = Constants::PLAYER_PREFS_IS_PRIVACY_POLICY_SHOWN;
static Preferences& Prefs() { return World::Current().Part<Preferences>(); }

bool PrivacyPolicyUtils::HasPrivacyPolicyKey() { return Prefs().Has(kKey); }
bool PrivacyPolicyUtils::IsPrivacyPolicyShown() { return Prefs().GetInt(kKey) == 1; }
void PrivacyPolicyUtils::SetIsPrivacyPolicyShown(bool value) { Prefs().SetInt(kKey, value); }

void PrivacyPolicyUtils::TryShowPrivacyPolicy(const std::function<void()>& callbackOnShowen, bool) {
    if (!IsPrivacyPolicyShown()) SetIsPrivacyPolicyShown(true);
    if (callbackOnShowen) callbackOnShowen();
}
