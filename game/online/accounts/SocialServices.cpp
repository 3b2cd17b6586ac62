#include "game/online/accounts/SocialServices.h"

#include "engine/base/Describe.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"

DESCRIBE(SocialServices::AchievementIds) {
    using Ids = SocialServices::AchievementIds;
    type.Value("CompleteTutorial", Ids::CompleteTutorial);
    type.Value("Complete3LevelWithOutFail", Ids::Complete3LevelWithOutFail);
    type.Value("Complete5LevelWithOutFail", Ids::Complete5LevelWithOutFail);
    type.Value("Complete10LevelWithOutFail", Ids::Complete10LevelWithOutFail);
    type.Value("Complete15LevelWithOutFail", Ids::Complete15LevelWithOutFail);
    type.Value("UseAnyPowerOutsideTutorial", Ids::UseAnyPowerOutsideTutorial);
    type.Value("UnlockBooster1", Ids::UnlockBooster1);
    type.Value("UnlockBooster2", Ids::UnlockBooster2);
    type.Value("UnlockBooster3", Ids::UnlockBooster3);
    type.Value("UnlockBooster4", Ids::UnlockBooster4);
    type.Value("UnlockBooster5", Ids::UnlockBooster5);
    type.Value("UnlockBooster6", Ids::UnlockBooster6);
    type.Value("RestoreLocation1", Ids::RestoreLocation1);
    type.Value("RestoreLocation2", Ids::RestoreLocation2);
    type.Value("RestoreLocation3", Ids::RestoreLocation3);
    type.Value("UnlockBooster0", Ids::UnlockBooster0);
}

bool GplayServices::ConnectedPrefs() { return Json(World::Current().Part<Preferences>().GetText(CONNECTED_TO_GP_SAVE_KEY)).AsBool(); }
