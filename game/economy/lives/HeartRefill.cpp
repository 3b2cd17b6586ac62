#include "game/economy/lives/HeartRefill.h"

#include "game/analytics/AnalyticsController.h"
#include "game/analytics/TrackingRecords.h"
#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"
#include "game/content/sound/AudioManager.h"
#include "game/core/GameSettings.h"
#include "game/player/Player.h"

int HeartRefill::Price() { return Player::Instance()->GameSettings().oneHeartPrice; }

bool HeartRefill::Buy() {
    Player& player = *Player::Instance();
    if (player.IsHeartsLimitReached()) return true;   // the last one has come meanwhile
    if (!player.TrySpendCoins(Price())) return false;
    player.RefillHearts();
    if (auto* audio = AudioManager::Instance()) audio->PlaySceneSound("LifeAdd");
    if (auto* backOffice = VostrelBackofficeAnalyticsController::Instance()) backOffice->ProductMovements({2, "Lives", 4, 3, 1, Price(), "", "Location"});
    if (auto* analytics = AnalyticsController::Instance()) analytics->TrackCoinsSpent(Price(), {"GetMoreHearts", "location"});
    return true;
}
