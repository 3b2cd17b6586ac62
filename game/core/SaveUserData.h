#pragma once

#include "game/analytics/AdjustData.h"
#include "game/core/ProgressData.h"
#include "game/core/UserData.h"
#include "game/economy/IAPData.h"
#include "game/economy/ShopData.h"
#include "game/economy/TrainingData.h"
#include "game/events/DailyBonusData.h"
#include "game/events/EventData.h"
#include "game/match3/rules/ABTestData.h"
#include "game/online/RequestData.h"
#include "game/park/BuildingData.h"
#include "game/park/BusinessData.h"
#include "game/publisher/AdvertisementData.h"
#include "game/quests/AreaData.h"
#include "game/quests/MailData.h"
#include "game/quests/QuestData.h"
#include "game/story/CharacterData.h"
#include "game/tutorials/FUEData.h"

// All that the player has, in the order in which it stands in the save file.
struct SaveUserData {
    ProgressData progressData;
    QuestData questData;
    BuildingData buildingData;
    BusinessData businessData;
    CharacterData characterData;
    AreaData areaData;
    AdvertisementData adsData;
    RequestData requestData;
    UserData userData;
    IAPData iapData;
    AdjustData adjustData;
    MailData mailData;
    FUEData fueData;
    ABTestData abData;
    ShopData shopData;
    TrainingData trainingData;
    EventData eventData;
    DailyBonusData dailyBonusData;

    explicit SaveUserData(bool init = false);   // with the first currencies
    void Update();                              // every part from the live game
    void Apply();                               // every part into the live game
    std::string ToText() const;                 // as JSON
};
