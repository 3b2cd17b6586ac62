#pragma once

#include "game/core/BoosterType.h"
#include "game/core/MonoSingleton.h"
#include "game/online/accounts/SocialServices.h"

// Sees what the player achieves, and tells the phone's game service of each thing once.
class Achievements : public MonoSingleton<Achievements> {
 public:
    void LevelComleted(int level);
    void TrackUseBooster(BoosterType type);   // the first use of each kind is a lesson, and does not count
    void BoosterUnlocked(BoosterType type);
    void TryReportAchievement(SocialServices::AchievementIds id);

    void Init() override;

 private:
    void OnLoseLife();
};
