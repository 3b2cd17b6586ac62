#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "game/analytics/backoffice/BackofficeConstants.h"
#include "game/analytics/backoffice/SessionData.h"

// What the back office hears: one record for each kind of event. Their fields are its columns, and so are spelled and
// ordered as it knows them.
namespace Backoffice {

using Slots = AdditionalParamsSessionData;

struct EventParams {
    std::string event_name;
    std::string cluster_id = "0101_01_01_0_0";
    std::string player_id;
    int64_t event_ts = 0;   // milliseconds since 1970
    int event_order = 0;
    std::string session_id;
    int network_id = 0;
    int64_t client_ts = 0;
    bool is_offline_action = false;
    std::string log_source_id;
    std::string game_version = "1.3.0";

    EventParams() = default;
    explicit EventParams(std::string name) : event_name(std::move(name)) {}
    virtual ~EventParams() = default;
};

// A new player.
struct RegistrationEventParams : EventParams {
    int64_t registration_date = 0;
    int main_level = 0;

    RegistrationEventParams() : EventParams(BackofficeConstants::EVENT_REGISTRATION) {}
};

// The game starts ...
struct ConnectEventParams : EventParams {
    int mobile_connect_type_id = 0, main_level = 0;

    ConnectEventParams() : EventParams(BackofficeConstants::EVENT_CONNECT) {}
};

// ... and this is when it ended the time before.
struct DisconnectEventParams : EventParams {
    std::string linked_player_id;
    int main_level = 0;
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5});

    DisconnectEventParams() : EventParams(BackofficeConstants::EVENT_DISCONNECT) {}
};

// The device.
struct LoginEventParams : EventParams {
    std::string timezone, device_id, device_description, os_version, resolution;
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5});
    Slots attributeData = Slots::Attributes({1});
    std::string linked_player_id;
    int main_level = 0, secondary_level = 0;
    std::string device_advertising_id;
    int is_test_player = 0;

    LoginEventParams() : EventParams(BackofficeConstants::EVENT_LOGIN) {}
};

// Who plays.
struct UserProfileEventParams : EventParams {
    std::string user_game_id, social_id;
    int social_type_id = 1;
    Slots attributeData = Slots::Attributes({1, 2, 3, 4, 5, 6, 7, 8, 9});

    UserProfileEventParams() : EventParams(BackofficeConstants::EVENT_USER_PROFILE) {}
};

// The next level.
struct SetLevelEventParams : EventParams {
    int level_id = 0, level_type_id = 0;
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5});

    SetLevelEventParams() : EventParams(BackofficeConstants::EVENT_SET_LEVEL) {}
};

// A level or quest is there, is looked at, or begins.
struct ProgressStartEventParams : EventParams {
    std::string category_id, category_type;
    int is_time_depended = 0;
    std::string keyid, keyname;
    int main_level = 0;
    std::string progress_type;
    int quest_order_id = 0, secondary_level = 0;
    Slots attributeData = Slots::Attributes({1, 2, 3, 4, 5, 7, 8, 9, 10});
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5, 6, 7, 8, 9, 10});

    ProgressStartEventParams() : EventParams(BackofficeConstants::EVENT_PROGRESS_START) {}
};

// It is over.
struct ProgressFinishEventParams : EventParams {
    std::string category_id, category_type, finish_rate;
    int is_time_depended = 0;
    std::string keyid, keyname;
    int main_level = 0, state = 0;
    std::string progress_type;
    int quest_order_id = 0, secondary_level = 0;
    Slots attributeData = Slots::Attributes({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18});
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 18});
    float bonus_fill_factor = 0;
    CustomParamsSessionData fruitProbabiltyData{   // by kind of fruit
                                                {0, "fruit1_probabilty"},
                                                {1, "fruit2_probabilty"},
                                                {2, "fruit3_probabilty"},
                                                {3, "fruit4_probabilty"},
                                                {4, "fruit5_probabilty"},
                                                {5, "fruit6_probabilty"},
                                                {10, "fruit10_probabilty"}};

    ProgressFinishEventParams() : EventParams(BackofficeConstants::EVENT_PROGRESS_FINISH) {}
};

// The player got something or used it up.
struct ProductMovementEventParams : EventParams {
    int main_level = 0;
    std::string movement_source_id;
    int movement_source_type_id = 0, product_action_id = 0, product_count = 0;
    std::string product_id, product_name, offer_id, keyid;
    int quest_order_id = 0, secondary_level = 0;
    Slots attributeData = Slots::Attributes({1, 2, 9, 10});
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5, 6, 7, 8, 9, 10});
    int payment_amount_1 = 0;
    std::string payment_product_id_1, payment_product_name_1;

    ProductMovementEventParams() : EventParams(BackofficeConstants::EVENT_PRODUCT_MOVEMENTS) {}
};

// The player wants to pay ...
struct DepositTriggerEventParams : EventParams {
    int main_level = 0;
    std::string internal_transaction_id, trigger_type, trigger_type_id, trigger_id;
    int action_id = 0;
    std::string player_location, item_id, item_name;
    Slots resources = Slots::Resources({1, 2, 3, 4, 5, 15});

    DepositTriggerEventParams() : EventParams(BackofficeConstants::EVENT_DEPOSIT_TRIGGER) {}
};

// ... the payment is on its way ...
struct SendTransactionEventParams : EventParams {
    float deposit_amount = 0;
    std::string deposit_currency, internal_transaction_id, offer_id, package_id, offer_segment_id;
    int receive_amount_1 = 0, bonus_amount_1 = 0;
    Slots attributeData = Slots::Attributes({8, 10});
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5});
    int transaction_source_id = 0;
    float original_offer_amount = 0;
    int payment_method_id = 0, main_level = 0;

    SendTransactionEventParams() : EventParams(BackofficeConstants::EVENT_SEND_TRANSACTION) {}
};

// ... and this is what came of it.
struct TransactionResultEventParams : EventParams {
    std::string external_transaction_id, internal_transaction_id;
    int transaction_status_id = 0, receive_amount_1 = 0, bonus_amount_1 = 0, main_level = 0;
    float deposit_amount = 0;
    std::string deposit_currency, offer_id, offer_segment_id;
    Slots attributeData = Slots::Attributes({8, 9, 10});
    Slots resourceData = Slots::Resources({1, 2, 3, 4, 5});

    TransactionResultEventParams() : EventParams(BackofficeConstants::EVENT_TRANSACTION_RESULT) {}
};

// A payment, for those who count money only.
struct PurchaseEventParams : EventParams {
    float deposit_amount = 0;
    std::string offer_id, internal_transaction_id, deposit_currency = "USD";

    PurchaseEventParams() : EventParams(BackofficeConstants::EVENT_PURCHASE) {}
};

// Whatever else.
struct CustomEventParams : EventParams {
    CustomParamsSessionData customParams;

    CustomEventParams() = default;
    explicit CustomEventParams(std::string name) : EventParams(std::move(name)) {}
};

}   // namespace Backoffice
