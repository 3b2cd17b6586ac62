#include "game/publisher/adverts/AdvertisementData.h"

#include "engine/base/Describe.h"

DESCRIBE(PlayType) {
    type.Value("OnScene", PlayType::OnScene);
    type.Value("OnOutOfMoves", PlayType::OnOutOfMoves);
    type.Value("OnTryAgainLevel", PlayType::OnTryAgainLevel);
    type.Value("OnGetMoreLives", PlayType::OnGetMoreLives);
}
DESCRIBE(AdvertisementData::SAdvertisement) {
    type.Field("playType", &AdvertisementData::SAdvertisement::playType);
    type.Field("time", &AdvertisementData::SAdvertisement::time);
}
DESCRIBE(AdvertisementData) {
    type.Field("showAskPopup", &AdvertisementData::showAskPopup);
    type.Field("advertisements", &AdvertisementData::advertisements);
}
