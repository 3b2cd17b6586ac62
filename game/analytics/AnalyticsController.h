#pragma once

#include <string>
#include <vector>

#include "game/analytics/TrackingRecords.h"
#include "game/core/MonoSingleton.h"
#include "game/economy/bank/IPaymentHandler.h"

class GameSpecialOffer;
class IAnalyticsSystem;

// Where the whole game reports what the player does. It passes the reports on to services for statistics, of which this
// edition has none; what happens to levels goes to the back office in any case.
class AnalyticsController : public MonoSingleton<AnalyticsController>, public IAP::IPaymentHandler {
 public:
    std::vector<IAnalyticsSystem*> _analyticsList;
    bool _analyticsReady = false;
    std::string PushToken;

    // --- the application and the player
    void AppOpen();
    void SetPushToken(const std::string& token);
    void SetUserId(const std::string& userId);
    void TrackGameStarted();
    void TrackAccountCreated();   // spare
    static std::string GetUserID();
    void TrackGameLoaded(int /*levelID*/) {}
    void TrackBalance(const TrackBalanceData& data);
    void TrackUnsync(const TrackUnsyncData& data);
    void TrackStartBundlesLoading(const TrackBundlesData& data);
    void TrackEndBundlesLoading(const TrackBundlesData& data);
    void TrackTryAgainBundlesLoading(const TrackBundlesData& data);
    void TrackPushPopup(bool accepted, int levelId, bool isDepositor);
    void TrackRateApp(const TrackRateAppData& data);
    void TutorialStep(const std::string& tutorialId);

    // --- levels
    void TrackLevelLoaded(const TrackLevelData& data);
    void TrackLevelComplete(const TrackLevelData& data);
    void TrackLevelAbort();   // the game ended in the level that was started last
    void TrackLevelAttempts(const TrackLevelData& data);   // spare
    void TrackTournament(const TrackTournamentData& data);
    void TrackTournamentResults(const TrackTournamentData& data);
    void TrackTournamentClickOn(const TrackTournamentData& data);
    void TrackTournamentTutorSeq(int tutorialStepId);

    // --- the park
    void TrackQuestStarted(const TrackQuestData& data);
    void TrackQuestComplete(const TrackQuestData& data);
    void TrackLocation(const TrackLocationData& data);
    void TrackBusiness(const TrackBusinessData& data);
    void TrackShop(const TrackShopData& data);
    void TrackTraining(const TrackTrainingData& data);

    // --- coins, purchases, adverts
    void TrackCoinsReceived(int coinsReceived, const TrackCoinsData& data);
    void TrackCoinsSpent(int coinsSpent, const TrackCoinsData& data);
    void TrackDailyBonus(const ::TrackDailyBonus& data);
    void TrackAd(const TrackAdData& data);
    void TrackIAP(const TrackBuyIAPData& data);
    void TrackSpecialOfferPurchase(const GameSpecialOffer& /*offer*/) {}
    void GoldBalance(int /*coins*/, int /*date*/) {}
    void GoldSpend(int /*coins*/, int /*date*/) {}

    // --- friends
    void TrackConnectToFacebook(int levelId, int levelMatId);
    void TrackDisconnectFacebook(int levelId, int levelMatId);
    void TrackAskLives(int livesBalance, const TrackFBLivesData& data);
    void TrackSendLives(const TrackFBLivesData& data);
    void TrackInviteFriends(const TrackInviteData& data);
    void TrackShare(const TrackShareData& data);

    // --- a payment. Nobody has told the app-wide bus of this listener yet.
    void SendTransaction(IAPProduct& product) override;
    void ResultTransaction(IAPProduct* product, IAP::TXN_RESULT result, const std::string& purchaseName, const std::string& paymentId, bool test) override;
    void ResultTransactionProductMovements(IAPProduct&, const RewardsList&, int, const std::string&) override {}

    void WhenStarted() override;

 private:
    template <class... P, class... A>
    void TellAll(void (IAnalyticsSystem::*report)(P...), const A&... values) const;

    bool _isAccountCreated = false;
    CurrencyMap cachedPreCurrency;   // as they were before the payment that is under way
    BoosterMap cachedPreBoosters;
    bool cachedNewDepositor = false;
};
