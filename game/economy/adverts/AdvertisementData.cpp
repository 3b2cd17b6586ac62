#include "game/economy/adverts/AdvertisementData.h"

#include "engine/base/Describe.h"

DESCRIBE(PlayType) {
    type.Value("OnScene", PlayType::OnScene);
    type.Value("OnOutOfMoves", PlayType::OnOutOfMoves);
    type.Value("OnTryAgainLevel", PlayType::OnTryAgainLevel);
    type.Value("OnGetMoreLives", PlayType::OnGetMoreLives);
}
DESCRIBE(AdvertisementData::SAdvertisement) {
    type.Fields<&AdvertisementData::SAdvertisement::playType, &AdvertisementData::SAdvertisement::time>();
}
DESCRIBE(AdvertisementData) {
    type.Fields<&AdvertisementData::showAskPopup, &AdvertisementData::advertisements>();
}
