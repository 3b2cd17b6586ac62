#include "game/economy/lives/HeartRefill.h"

#include "game/analytics/AnalyticsController.h"
#include "game/analytics/TrackingRecords.h"
#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"
#include "game/content/sound/AudioManager.h"
#include "game/core/GameSettings.h"
#include "game/player/GameController.h"

int HeartRefill::Price() { return GameController::Instance()->GameSettings().oneHeartPrice; }

bool HeartRefill::Buy() {
    GameController& game = *GameController::Instance();
    if (game.IsHeartsLimitReached()) return true;   // the last one has come meanwhile
    if (!game.TrySpendCoins(Price())) return false;
    game.RefillHearts();
    if (auto* audio = AudioManager::Instance()) audio->PlaySceneSound("LifeAdd");
    if (auto* backOffice = VostrelBackofficeAnalyticsController::Instance()) backOffice->ProductMovements({2, "Lives", 4, 3, 1, Price(), "", "Location"});
    if (auto* analytics = AnalyticsController::Instance()) analytics->TrackCoinsSpent(Price(), {"GetMoreHearts", "location"});
    return true;
}
