#pragma once

#include <functional>

// The one step before the first login. It shows nothing; it remembers that it has passed.
struct PrivacyPolicyUtils {
    static bool HasPrivacyPolicyKey();   // spare
    static bool IsPrivacyPolicyShown();
    static void SetIsPrivacyPolicyShown(bool value);
    static void TryShowPrivacyPolicy(const std::function<void()>& callbackOnShowen, bool isNewUser);
};
