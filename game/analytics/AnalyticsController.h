#pragma once

#include <string>

#include "game/analytics/TrackingRecords.h"
#include "game/core/MonoSingleton.h"

// Where the whole game reports what the player does. Nobody listens in this edition.
class AnalyticsController : public MonoSingleton<AnalyticsController> {
 public:
    void SetUserId(const std::string& userId) {}
    void TrackGameStarted() {}
    void TrackGameLoaded(int level) {}
    void TrackStartBundlesLoading(const TrackBundlesData& data) {}
    void TrackEndBundlesLoading(const TrackBundlesData& data) {}
    void TrackBalance(const TrackBalanceData& data) {}
    void TrackCoinsReceived(int amount, const TrackCoinsData& data) {}
    void TrackCoinsSpent(int amount, const TrackCoinsData& data) {}
    void TrackBusiness(const TrackBusinessData& data) {}
    void TrackShop(const TrackShopData& data) {}
    void TrackTraining(const TrackTrainingData& data) {}
    void TrackConnectToFacebook(int levelId, int levelMatId) {}
    void TrackDisconnectFacebook(int levelId, int levelMatId) {}
    void TrackLevelAbort() {}
    void TrackQuestStarted(const TrackQuestData& data) {}
    void TrackQuestComplete(const TrackQuestData& data) {}
    void TrackLocation(const TrackLocationData& data) {}
    void TutorialStep(const std::string& step) {}
    void TrackTournamentTutorSeq(int stepId) {}
    void GoldBalance(int coins, int date) {}
    void GoldSpend(int coins, int date) {}
};
