#include "game/analytics/backoffice/EventParams.h"

#include "engine/base/Describe.h"

DESCRIBE(Backoffice::EventParams) {
    using Record = Backoffice::EventParams;
    type.Fields<&Record::event_name, &Record::cluster_id, &Record::player_id, &Record::event_ts, &Record::event_order,
                &Record::session_id, &Record::network_id, &Record::client_ts, &Record::is_offline_action,
                &Record::log_source_id, &Record::game_version>();
}
DESCRIBE(Backoffice::RegistrationEventParams) {
    using Record = Backoffice::RegistrationEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::registration_date, &Record::main_level>();
}
DESCRIBE(Backoffice::ConnectEventParams) {
    using Record = Backoffice::ConnectEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::mobile_connect_type_id, &Record::main_level>();
}
DESCRIBE(Backoffice::DisconnectEventParams) {
    using Record = Backoffice::DisconnectEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::linked_player_id, &Record::main_level, &Record::resourceData>();
}
DESCRIBE(Backoffice::LoginEventParams) {
    using Record = Backoffice::LoginEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::timezone, &Record::device_id, &Record::device_description, &Record::os_version,
                &Record::resolution, &Record::resourceData, &Record::attributeData, &Record::linked_player_id,
                &Record::main_level, &Record::secondary_level, &Record::device_advertising_id,
                &Record::is_test_player>();
}
DESCRIBE(Backoffice::UserProfileEventParams) {
    using Record = Backoffice::UserProfileEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::user_game_id, &Record::social_id, &Record::social_type_id, &Record::attributeData>();
}
DESCRIBE(Backoffice::SetLevelEventParams) {
    using Record = Backoffice::SetLevelEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::level_id, &Record::level_type_id, &Record::resourceData>();
}
DESCRIBE(Backoffice::ProgressStartEventParams) {
    using Record = Backoffice::ProgressStartEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::category_id, &Record::category_type, &Record::is_time_depended, &Record::keyid,
                &Record::keyname, &Record::main_level, &Record::progress_type, &Record::quest_order_id,
                &Record::secondary_level, &Record::attributeData, &Record::resourceData>();
}
DESCRIBE(Backoffice::ProgressFinishEventParams) {
    using Record = Backoffice::ProgressFinishEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::category_id, &Record::category_type, &Record::finish_rate, &Record::is_time_depended,
                &Record::keyid, &Record::keyname, &Record::main_level, &Record::state, &Record::progress_type,
                &Record::quest_order_id, &Record::secondary_level, &Record::attributeData, &Record::resourceData,
                &Record::bonus_fill_factor, &Record::fruitProbabiltyData>();
}
DESCRIBE(Backoffice::ProductMovementEventParams) {
    using Record = Backoffice::ProductMovementEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::main_level, &Record::movement_source_id, &Record::movement_source_type_id,
                &Record::product_action_id, &Record::product_count, &Record::product_id, &Record::product_name,
                &Record::offer_id, &Record::keyid, &Record::quest_order_id, &Record::secondary_level,
                &Record::attributeData, &Record::resourceData, &Record::payment_amount_1, &Record::payment_product_id_1,
                &Record::payment_product_name_1>();
}
DESCRIBE(Backoffice::DepositTriggerEventParams) {
    using Record = Backoffice::DepositTriggerEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::main_level, &Record::internal_transaction_id, &Record::trigger_type, &Record::trigger_type_id,
                &Record::trigger_id, &Record::action_id, &Record::player_location, &Record::item_id, &Record::item_name,
                &Record::resources>();
}
DESCRIBE(Backoffice::SendTransactionEventParams) {
    using Record = Backoffice::SendTransactionEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::deposit_amount, &Record::deposit_currency, &Record::internal_transaction_id, &Record::offer_id,
                &Record::package_id, &Record::offer_segment_id, &Record::receive_amount_1, &Record::bonus_amount_1,
                &Record::attributeData, &Record::resourceData, &Record::transaction_source_id,
                &Record::original_offer_amount, &Record::payment_method_id, &Record::main_level>();
}
DESCRIBE(Backoffice::TransactionResultEventParams) {
    using Record = Backoffice::TransactionResultEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::external_transaction_id, &Record::internal_transaction_id, &Record::transaction_status_id,
                &Record::receive_amount_1, &Record::bonus_amount_1, &Record::main_level, &Record::deposit_amount,
                &Record::deposit_currency, &Record::offer_id, &Record::offer_segment_id, &Record::attributeData,
                &Record::resourceData>();
}
DESCRIBE(Backoffice::PurchaseEventParams) {
    using Record = Backoffice::PurchaseEventParams;
    type.Base<Backoffice::EventParams>();
    type.Fields<&Record::deposit_amount, &Record::offer_id, &Record::internal_transaction_id,
                &Record::deposit_currency>();
}
DESCRIBE(Backoffice::CustomEventParams) {
    using Record = Backoffice::CustomEventParams;
    type.Base<Backoffice::EventParams>();
    type.Field<&Record::customParams>();
}
