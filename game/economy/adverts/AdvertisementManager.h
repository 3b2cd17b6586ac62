#pragma once

#include <string>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/economy/adverts/AdvertisementSettings.h"

namespace Products {
class WeightedProductsPack;
}

// Gifts for films: says where one may be offered, and gives it. The film itself is not shown here, see AdsController.
class AdvertisementManager : public MonoSingleton<AdvertisementManager> {
 public:
    PlayType playType = PlayType::OnScene;            // for what a film is watched, whoever asks
    bool showAskPopup = false;                        // the Film Tent asks first
    bool AdViewForLivesBeforeLevel = false;
    int presentsOfNextFilm = 1;
    Event<PlayType> OnRewardComplete;
    Event<> OnGiftTaken;                              // of the present that is offered now; in the save that holds it

    Products::WeightedProductsPack* Rewards();        // what the presents hold
    bool IsReadyByType(PlayType type);
    bool IsReadyByDays(PlayType type);

    void Show(PlayType type);
    void Show(PlayType type, const std::string& placement);
    void ForceShow(PlayType type);   // spare
    void ForceShow(PlayType type, const std::string& placement);   // spare
    void OnRewardedCompleted(const std::string& placement);
    void OnRewardedFailed();   // spare

 private:
    bool IsReady();                                                  // settings and gifts are there
    void Fill();
    void SaveAdvertisement();

    Ref<AdvertisementSettings> settings;
    Ref<Products::WeightedProductsPack> rewards;
    std::vector<AdvertisementData::SAdvertisement> advertisements;   // the last of each place, in this run
    bool isFilled = false;
};
