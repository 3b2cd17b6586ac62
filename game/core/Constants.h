#pragma once

#include "game/core/LanguageCode.h"

// Names and numbers that the whole game agrees on.
namespace Constants {

// Folders of built-in resources and of bundles.
inline constexpr const char* PATH_TO_ACTIONS = "Actions";
inline constexpr const char* PATH_TO_DIALOGUE_PREFABS = "DialoguePrefabs";
inline constexpr const char* PATH_TO_FUE_PREFABS = "FUEPrefabs";
inline constexpr const char* PATH_TO_MAIL_SPRITES = "MailSprites";
inline constexpr const char* PATH_TO_UI_REWARD_PREFABS = "RewardPrefabs";
inline constexpr const char* PATH_TO_CUSTOMIZATION_SPRITES = "Customization";
inline constexpr const char* PATH_TO_QUEST_ICONS = "UI/QuestIcons";
inline constexpr const char* PATH_TO_TEXT_STYLES_TEMPLATES = "TextStyles/StylesTemplates";
inline constexpr const char* PATH_TO_TEXT_STYLES_EUROPEAN = "TextStyles/EuropeanLanguage";
inline constexpr const char* PATH_TO_CHARACTER_FOLDER = "Characters";
inline constexpr const char* PATH_TO_NAVIGATIONPATH = "Navigations/Waypoints";
inline constexpr const char* PATH_TO_BUBBLE_ICONS = "UI/BubbleIcons";
inline constexpr const char* PATH_TO_SCRIPTABLE_ACTIONS = "ActionsScriptableObjects";
inline constexpr const char* PATH_TO_SHOP_CUTSCENE_ACTIONS = "Shop/Cutscenes";
inline constexpr const char* PATH_TO_AREAS_PHOTO = "UI/AreasPhoto";
inline constexpr const char* PATH_TO_BUSINESS = "Business";
inline constexpr const char* PATH_TO_BUSINESS_PREFABS = "Business/BusinessPrefabs";
inline constexpr const char* PATH_TO_BUSINESS_ACTIONS = "Business/BusinessActionsScriptableObjects";
inline constexpr const char* PATH_TO_BUILDING_SCRIPTABLE_OBJECTS = "BuildingInteractScriptableObjects";
inline constexpr const char* PATH_TO_PASSERS = "PassersData";
inline constexpr const char* PATH_TO_TEXT_STYLES_SETTINGS = "TextStyleAtlassesSettings";
inline constexpr const char* PHOTO_FILE_PREFIX = "photo_";

// Where the assets of each kind of bundle lie.
inline constexpr const char* PATH_TO_SPRITES_ATLASES = "Assets/Art/Locations/Atlases";
inline constexpr const char* PATH_TO_LOCATION_BUNDLES = "Assets/Prefabs/Locations/";
inline constexpr const char* PATH_TO_RESOURCES_BUNDLES = "Assets/Prefabs/ResBundles";
inline constexpr const char* PATH_TO_MAIN_UI_BUNDLES = "Assets/Prefabs/UIMainBundles";
inline constexpr const char* PATH_TO_SETTINGS_BUNDLES = "Assets/SettingsBundles";
inline constexpr const char* PATH_TO_ASSETS_BUNDLES_FOLDER = "AssetBundles";

inline constexpr const char* FILE_EXTENSION_PNG = "png";
inline constexpr const char* FILE_EXTENSION_PREFAB = "prefab";
inline constexpr const char* FILE_EXTENSION_XML = "xml";
inline constexpr const char* FILE_EXTENSION_ASSET = "asset";
inline constexpr const char* FILE_EXTENSION_MATERIAL = "mat";
inline constexpr const char* FILE_EXTENSION_JSON = "json";

// Bundles. {0} is a chapter.
inline constexpr const char* COMMON_RESOURCES_BUNDLE_NAME = "commonresources";
inline constexpr const char* CHARACTER_BUNDLE_NAME = "characters";
inline constexpr const char* COMMON_SETTINGS_BUNDLE_NAME = "settings";
inline constexpr const char* COMMON_SETTINGS_FUE_BUNDLE_NAME = "settings_fue";
inline constexpr const char* COMMON_SETTINGS_LANGUAGE_BUNDLE_NAME = "settings_text";
inline constexpr const char* LEVEL_SETTINGS_BUNDLE_NAME = "settings_levels";
inline constexpr const char* SETTINGS_TEST_BUNDLE_NAME = "settings_test";
inline constexpr const char* COMMON_UI_BUNDLE_NAME = "uibundle";
inline constexpr const char* AUDIO_BUNDLE_NAME = "audio";
inline constexpr const char* CHARACTER_LOCATIONS_BUNDLE_NAME = "characters_{0}";
inline constexpr const char* COMMON_LOCATIONS_BUNDLE_NAME = "common_{0}";
inline constexpr const char* ADDITIVE_LANGUAGES_BUNDLE_NAME = "settings_languages";
inline constexpr const char* COMMON_SETTINGS_AB_BUNDLE_NAME = "settings_ab";
inline constexpr const char* UI_MAIN_BUNDLE_NAME = "ui_main";
inline constexpr const char* CHARACTER_DATA_BASE = "CharacterDataBase";
inline constexpr const char* BUNDLES_POSTFIX_HD = "";
inline constexpr const char* BUNDLES_POSTFIX_SD = "sd";
inline constexpr const char* BUNDLES_POSTFIX_COMMON = "common";
inline constexpr const char* FILE_PATH_MAILS = "mails";
inline constexpr const char* FILE_PATH_AREAS_PHOTO_ASSET = "AreasPhotoSprites";

// Sheets of texts.
inline constexpr const char* LOCALIZATION_SHEET_COMMON = "Common";
inline constexpr const char* LOCALIZATION_SHEET_QUESTS = "Quests";
inline constexpr const char* LOCALIZATION_SHEET_DIALOGUES = "Dialogues";
inline constexpr const char* LOCALIZATION_SHEET_MAILS = "Mails";
inline constexpr const char* LOCALIZATION_SHEET_JOURNAL = "Journal";
inline constexpr const char* LOCALIZATION_SHEET_NOTIFICATIONS = "Notifications";
inline constexpr const char* LOCALIZATION_SHEET_PHRASES = "Phrases";
inline constexpr const char* LOCALIZATION_SHEET_BUILDINGS = "Buildings";
inline constexpr const char* LOCALIZATION_SHEET_MATCH3 = "Match3";
inline constexpr const char* LOCALIZATION_SHEET_FACEBOOK = "Facebook";
inline constexpr const char* LOCALIZATION_SHEET_FUE = "FUE";
inline constexpr const char* LOCALIZATION_SHEET_SPECIAL_OFFERS = "SpecialOffers";
inline constexpr const char* LOCALIZATION_SHEET_BUSINESS = "Business";
inline constexpr const char* LOCALIZATION_SHEET_SHOP = "Shop";
inline constexpr const char* LOCALIZATION_SHEET_TRAINING = "Training";
inline constexpr const char* LOCALIZATION_SHEET_TOURNAMENTS = "Tournaments";
inline constexpr const char* LOCALIZATION_SHEET_EVENTS = "Events";
inline constexpr const char* LOCALIZATION_SHEET_PREDEF = "Predef";
inline constexpr const char* LOCALIZATION_SERVICE_KEY_PLURAL_FORMS = "plural_forms";

// Texts.
inline constexpr const char* LOCALIZATION_KEY_ABOUT_US = "SettingsWindow.AboutUs";
inline constexpr const char* LOCALIZATION_KEY_ABOUT_US_CONTINUE = "SettingsWindow.AboutUs.Continue";
inline constexpr const char* LOCALIZATION_KEY_ABOUT_US_TEXT = "SettingsWindow.AboutUs.Text";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_BUTTON_NEW_USER = "PrivacyPolicy.ButtonNewUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_BUTTON_OLD_USER = "PrivacyPolicy.ButtonOldUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_TITLE_NEW_USER = "PrivacyPolicy.TitleNewUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_TITLE_OLD_USER = "PrivacyPolicy.TitleOldUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_BODY_NEW_USER = "PrivacyPolicy.BodyNewUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_BODY_OLD_USER = "PrivacyPolicy.BodyOldUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_LINK_WORD_NEW_USER = "PrivacyPolicy.LinkWordNewUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_LINK_WORD_OLD_USER = "PrivacyPolicy.LinkWordOldUser";
inline constexpr const char* LOCALIZATION_KEY_PRIVACY_POLICY_LINK_WORD1_OLD_USER = "PrivacyPolicy.LinkWord1OldUser";

// Preferences.
inline constexpr const char* PLAYER_PREFS_IS_PRIVACY_POLICY_SHOWN = "IsPrivacyPolicyShown";
inline constexpr const char* PLAYER_PREFS_MUTE_MUSIC = "PlayerPrefs.MuteMusic";
inline constexpr const char* PLAYER_PREFS_MUTE_SOUND = "PlayerPrefs.MuteSound";
inline constexpr const char* PLAYER_PREFS_LAST_SAVE_DATE = "PlayerPrefs.LastSaveDate";
inline constexpr const char* PushDisableKey = "PushDisable";

// The park.
inline constexpr float BUILDING_END_PRESS_DURATION = 1.15f;   // seconds; a longer press on a building is a press and hold
inline constexpr const char* UI_AUDIO_CLIP_NAME_TASK = "ui_task";
inline constexpr const char* UI_AUDIO_CLIP_NAME_GET_TASK = "ui_task_get";
inline constexpr const char* USER_INPUT_NAME = "name";   // under which the player's own name is kept

inline constexpr const char* UNAUTHORIZED_SESSION = "UNAUTH";

// Pages and services outside of the game. They are empty until the game has them.
inline constexpr const char* LINK_RATE_US_GOOGLE_PLAY = "";
inline constexpr const char* LINK_RATE_US_FACEBOOK = "";
inline constexpr const char* LINK_FACEBOOK = "";
inline constexpr const char* LINK_YOUTUBE = "";
inline constexpr const char* LINK_INSTAGRAM = "";
inline constexpr const char* LINK_TWITTER = "";
inline constexpr const char* LINK_PRIVACY_POLICY = "";
inline constexpr const char* FACEBOOK_APP_LINKS_URL = "";
inline constexpr const char* FACEBOOK_TEST_APP_ID = "";

inline constexpr const char* DEFAULT_CHAPTER = "training";
inline constexpr const char* CHAPTERS[] = {"training", "chapter1", "chapter2", "chapter3",
                                           "chapter4", "chapter5", "chapter6", "chapter7"};

// Their letters come in a bundle of their own.
inline constexpr LanguageCode ADDITIVE_LANGUAGES[] = {LanguageCode::ZH_TW, LanguageCode::ZH_CN, LanguageCode::JA, LanguageCode::KO};

// Where the account on the game server is remembered; each environment has its own.
const char* GetKeyGameId();
const char* GetKeyGameToken();

}   // namespace Constants
