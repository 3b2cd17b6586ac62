#pragma once

namespace Backoffice {

struct BackofficeConstants {
    using Name = const char*;

    static constexpr Name EVENT_CONNECT = "CONNECT", EVENT_LOGIN = "LOGIN", EVENT_USER_PROFILE = "USER_PROFILE",
                          EVENT_SET_LEVEL = "SET_LEVEL", EVENT_DISCONNECT = "DISCONNECT", EVENT_SEND_TRANSACTION = "SEND_TRANSACTION",
                          EVENT_TRANSACTION_RESULT = "TRANSACTION_RESULT", EVENT_PROGRESS_START = "PROGRESS_START",
                          EVENT_PROGRESS_FINISH = "PROGRESS_FINISH", EVENT_REGISTRATION = "REGISTRATION",
                          EVENT_PRODUCT_MOVEMENTS = "PRODUCT_MOVEMENTS", EVENT_PURCHASE = "PURCHASE", EVENT_DEPOSIT_TRIGGER = "DEPOSIT_TRIGGER";

    // --- the files in which events wait
    static constexpr Name SESSIONS_HISTORY_KEY = "BackofficeVostrelSessionHistoryKey";                  // the session saved last ...
    static constexpr Name SESSIONS_HISTORY_EVENT_ORDER = "BackofficeVostrelSessionHistoryEventOrder";   // ... and its next event
    static constexpr Name DIRECTORY_PATH = "backofficeVostrel", LOG_FILE_NAME = "debuglog";
    static constexpr Name BINARY_EXTENSION = ".dat", JSON_EXTENSION = ".json";
    static constexpr Name EVENT_PACK_SAVE_NAME_FORMAT = "MM_dd_yyyy_HH_mm_ss_ffff";

    // --- the way to the server
    static constexpr Name AUTHORIZATION_HEADER = "authorization";
    static constexpr Name ACCEPT_HEADER = "Accept", ACCEPT_VALUE = "application/json, text/plain, */*";
    static constexpr Name CONTENT_TYPE_HEADER = "Content-type", CONTENT_TYPE_VALUE = "application/json";
    static constexpr Name POST = "POST";
};

}   // namespace Backoffice
