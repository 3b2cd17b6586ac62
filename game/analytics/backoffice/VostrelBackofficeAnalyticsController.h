#pragma once

#include <string>

#include "game/analytics/TrackingRecords.h"
#include "game/analytics/backoffice/Match3Internal.h"
#include "game/core/MonoSingleton.h"

class IAPProduct;

// Something that the player got or used up.
struct ProductMovement {
    int productId = 0;
    std::string productName;
    int movementSourceTypeId = 0;
    int productActionId = 0;
    int amount = 0;
    int priceCoins = 0;
    std::string offerId;
    std::string movementSourceId;
    bool isReward = false;
    std::string adsPlacement;
};

// The back office's view of the game. Nothing is sent in this edition.
class VostrelBackofficeAnalyticsController : public MonoSingleton<VostrelBackofficeAnalyticsController> {
 public:
    void Registration() {}
    void Disconnect() {}
    void Connect() {}
    void Login() {}
    void UserProfile(const std::string& id, int socialTypeId) {}
    void ProductMovements(const ProductMovement& movement) {}
    void ProgressStart(int progressType, const TrackLevelData& data) {}
    void DepositTrigger(const IAPProduct& product, const std::string& triggerType, int triggerTypeId, const std::string& location) {}
    void SetLevel(Match3Type type, const std::string& key, int level) {}
    void ProgressFinish(int progressType, const TrackLevelData& data) {}
    void ProgressFinishAbort(const TrackLevelData& data) {}
    void ProgressQuestStart(const TrackQuestData& data) {}
    void ProgressQuestFinish(const TrackQuestData& data) {}
    void Purchase(const TrackBuyIAPData& data) {}

    void SetLastLevel(Match3Type type, const std::string& key, int level) { match3Internal.SetLastLevel({type, key, level}); }
    LevelCondition GetLastLevel() { return match3Internal.LastLevel(); }
    void ClearLevelInstance(Match3Type type, const std::string& key, int level) { match3Internal.ClearId(type, key, level); }

 private:
    Match3Internal match3Internal;
};
