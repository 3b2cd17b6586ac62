#include "game/analytics/backoffice/EventParams.h"

#include "engine/base/Describe.h"

DESCRIBE(Backoffice::EventParams) {
    using Record = Backoffice::EventParams;
    type.Field("event_name", &Record::event_name);
    type.Field("cluster_id", &Record::cluster_id);
    type.Field("player_id", &Record::player_id);
    type.Field("event_ts", &Record::event_ts);
    type.Field("event_order", &Record::event_order);
    type.Field("session_id", &Record::session_id);
    type.Field("network_id", &Record::network_id);
    type.Field("client_ts", &Record::client_ts);
    type.Field("is_offline_action", &Record::is_offline_action);
    type.Field("log_source_id", &Record::log_source_id);
    type.Field("game_version", &Record::game_version);
}
DESCRIBE(Backoffice::RegistrationEventParams) {
    using Record = Backoffice::RegistrationEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("registration_date", &Record::registration_date);
    type.Field("main_level", &Record::main_level);
}
DESCRIBE(Backoffice::ConnectEventParams) {
    using Record = Backoffice::ConnectEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("mobile_connect_type_id", &Record::mobile_connect_type_id);
    type.Field("main_level", &Record::main_level);
}
DESCRIBE(Backoffice::DisconnectEventParams) {
    using Record = Backoffice::DisconnectEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("linked_player_id", &Record::linked_player_id);
    type.Field("main_level", &Record::main_level);
    type.Field("resourceData", &Record::resourceData);
}
DESCRIBE(Backoffice::LoginEventParams) {
    using Record = Backoffice::LoginEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("timezone", &Record::timezone);
    type.Field("device_id", &Record::device_id);
    type.Field("device_description", &Record::device_description);
    type.Field("os_version", &Record::os_version);
    type.Field("resolution", &Record::resolution);
    type.Field("resourceData", &Record::resourceData);
    type.Field("attributeData", &Record::attributeData);
    type.Field("linked_player_id", &Record::linked_player_id);
    type.Field("main_level", &Record::main_level);
    type.Field("secondary_level", &Record::secondary_level);
    type.Field("device_advertising_id", &Record::device_advertising_id);
    type.Field("is_test_player", &Record::is_test_player);
}
DESCRIBE(Backoffice::UserProfileEventParams) {
    using Record = Backoffice::UserProfileEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("user_game_id", &Record::user_game_id);
    type.Field("social_id", &Record::social_id);
    type.Field("social_type_id", &Record::social_type_id);
    type.Field("attributeData", &Record::attributeData);
}
DESCRIBE(Backoffice::SetLevelEventParams) {
    using Record = Backoffice::SetLevelEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("level_id", &Record::level_id);
    type.Field("level_type_id", &Record::level_type_id);
    type.Field("resourceData", &Record::resourceData);
}
DESCRIBE(Backoffice::ProgressStartEventParams) {
    using Record = Backoffice::ProgressStartEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("category_id", &Record::category_id);
    type.Field("category_type", &Record::category_type);
    type.Field("is_time_depended", &Record::is_time_depended);
    type.Field("keyid", &Record::keyid);
    type.Field("keyname", &Record::keyname);
    type.Field("main_level", &Record::main_level);
    type.Field("progress_type", &Record::progress_type);
    type.Field("quest_order_id", &Record::quest_order_id);
    type.Field("secondary_level", &Record::secondary_level);
    type.Field("attributeData", &Record::attributeData);
    type.Field("resourceData", &Record::resourceData);
}
DESCRIBE(Backoffice::ProgressFinishEventParams) {
    using Record = Backoffice::ProgressFinishEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("category_id", &Record::category_id);
    type.Field("category_type", &Record::category_type);
    type.Field("finish_rate", &Record::finish_rate);
    type.Field("is_time_depended", &Record::is_time_depended);
    type.Field("keyid", &Record::keyid);
    type.Field("keyname", &Record::keyname);
    type.Field("main_level", &Record::main_level);
    type.Field("state", &Record::state);
    type.Field("progress_type", &Record::progress_type);
    type.Field("quest_order_id", &Record::quest_order_id);
    type.Field("secondary_level", &Record::secondary_level);
    type.Field("attributeData", &Record::attributeData);
    type.Field("resourceData", &Record::resourceData);
    type.Field("bonus_fill_factor", &Record::bonus_fill_factor);
    type.Field("fruitProbabiltyData", &Record::fruitProbabiltyData);
}
DESCRIBE(Backoffice::ProductMovementEventParams) {
    using Record = Backoffice::ProductMovementEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("main_level", &Record::main_level);
    type.Field("movement_source_id", &Record::movement_source_id);
    type.Field("movement_source_type_id", &Record::movement_source_type_id);
    type.Field("product_action_id", &Record::product_action_id);
    type.Field("product_count", &Record::product_count);
    type.Field("product_id", &Record::product_id);
    type.Field("product_name", &Record::product_name);
    type.Field("offer_id", &Record::offer_id);
    type.Field("keyid", &Record::keyid);
    type.Field("quest_order_id", &Record::quest_order_id);
    type.Field("secondary_level", &Record::secondary_level);
    type.Field("attributeData", &Record::attributeData);
    type.Field("resourceData", &Record::resourceData);
    type.Field("payment_amount_1", &Record::payment_amount_1);
    type.Field("payment_product_id_1", &Record::payment_product_id_1);
    type.Field("payment_product_name_1", &Record::payment_product_name_1);
}
DESCRIBE(Backoffice::DepositTriggerEventParams) {
    using Record = Backoffice::DepositTriggerEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("main_level", &Record::main_level);
    type.Field("internal_transaction_id", &Record::internal_transaction_id);
    type.Field("trigger_type", &Record::trigger_type);
    type.Field("trigger_type_id", &Record::trigger_type_id);
    type.Field("trigger_id", &Record::trigger_id);
    type.Field("action_id", &Record::action_id);
    type.Field("player_location", &Record::player_location);
    type.Field("item_id", &Record::item_id);
    type.Field("item_name", &Record::item_name);
    type.Field("resources", &Record::resources);
}
DESCRIBE(Backoffice::SendTransactionEventParams) {
    using Record = Backoffice::SendTransactionEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("deposit_amount", &Record::deposit_amount);
    type.Field("deposit_currency", &Record::deposit_currency);
    type.Field("internal_transaction_id", &Record::internal_transaction_id);
    type.Field("offer_id", &Record::offer_id);
    type.Field("package_id", &Record::package_id);
    type.Field("offer_segment_id", &Record::offer_segment_id);
    type.Field("receive_amount_1", &Record::receive_amount_1);
    type.Field("bonus_amount_1", &Record::bonus_amount_1);
    type.Field("attributeData", &Record::attributeData);
    type.Field("resourceData", &Record::resourceData);
    type.Field("transaction_source_id", &Record::transaction_source_id);
    type.Field("original_offer_amount", &Record::original_offer_amount);
    type.Field("payment_method_id", &Record::payment_method_id);
    type.Field("main_level", &Record::main_level);
}
DESCRIBE(Backoffice::TransactionResultEventParams) {
    using Record = Backoffice::TransactionResultEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("external_transaction_id", &Record::external_transaction_id);
    type.Field("internal_transaction_id", &Record::internal_transaction_id);
    type.Field("transaction_status_id", &Record::transaction_status_id);
    type.Field("receive_amount_1", &Record::receive_amount_1);
    type.Field("bonus_amount_1", &Record::bonus_amount_1);
    type.Field("main_level", &Record::main_level);
    type.Field("deposit_amount", &Record::deposit_amount);
    type.Field("deposit_currency", &Record::deposit_currency);
    type.Field("offer_id", &Record::offer_id);
    type.Field("offer_segment_id", &Record::offer_segment_id);
    type.Field("attributeData", &Record::attributeData);
    type.Field("resourceData", &Record::resourceData);
}
DESCRIBE(Backoffice::PurchaseEventParams) {
    using Record = Backoffice::PurchaseEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("deposit_amount", &Record::deposit_amount);
    type.Field("offer_id", &Record::offer_id);
    type.Field("internal_transaction_id", &Record::internal_transaction_id);
    type.Field("deposit_currency", &Record::deposit_currency);
}
DESCRIBE(Backoffice::CustomEventParams) {
    using Record = Backoffice::CustomEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field("customParams", &Record::customParams);
}
