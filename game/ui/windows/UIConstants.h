#pragma once

// Names of the game's windows, and a few values that all of them share. A new window says its name itself, as NAME, and
// needs no line here.
namespace UIConstants {

constexpr const char* WINDOW_UI_ROOT = "UIRoot";
constexpr const char* WINDOW_SCENE_LOADING_SCREEN = "SceneLoadingScreen";
constexpr const char* WINDOW_BUNDLES_LOADING_SCREEN = "BundlesLoadingScreen";
constexpr const char* WINDOW_START_SCREEN = "StartScreen";
constexpr const char* WINDOW_GAME_FUE = "GameFUE";
constexpr const char* WINDOW_GAME_UI = "GameUI";
constexpr const char* WINDOW_MATCH3_GAME_UI = "Match3Window";
constexpr const char* WINDOW_MAIN_MENU_PANEL = "MainMenuPanel";
constexpr const char* WINDOW_JOURNAL = "Journal";
constexpr const char* WINDOW_ANIMAL_AREA = "AnimalArea";
constexpr const char* WINDOW_STARTMATCH3 = "Match3StartWindow";
constexpr const char* WINDOW_CHARACTER_DIALOGUE = "CharacterDialogue";
constexpr const char* WINDOW_CUSTOMIZE_BUILDING = "CustomizeBuilding";
constexpr const char* WINDOW_CUSTOMIZE_BUILDING_SHOP = "CustomizeBuildingShop";
constexpr const char* WINDOW_BUILD = "BuildWindow";
constexpr const char* WINDOW_TASK_FOR_LEVEL = "TasksForLevel";
constexpr const char* WINDOW_TASK_PANEL = "TaskPanel";
constexpr const char* WINDOW_COMPLETE_LEVEL = "LevelComplete";
constexpr const char* WINDOW_NOT_ENOUGH_KEYS = "NotEnoughKeys";
constexpr const char* WINDOW_OUT_OF_MOVES = "OutOfMoves";
constexpr const char* WINDOW_LIZARD_RUN_AWAY = "LizardRunAway";
constexpr const char* WINDOW_TIME_UP = "TimeUp";
constexpr const char* WINDOW_QUIT_MATCH3 = "QuitMatch3PopUp";
constexpr const char* WINDOW_TRY_LEVEL_AGAIN = "TryLevelAgain";
constexpr const char* WINDOW_BUY_BOOSTER = "BuyBooster";
constexpr const char* WINDOW_SETTINGS = "Settings";
constexpr const char* WINDOW_BOOSTER_UNLOCKED = "BoosterUnlocked";
constexpr const char* WINDOW_FACEBOOK_BACKGROUND = "BackForFb";
constexpr const char* WINDOW_WAIT_BACKGROUND = "WaitBackground";
constexpr const char* WINDOW_NOOB_HELP = "NoobHelp";
constexpr const char* WINDOW_SHARE = "BrambuShareWindow";
constexpr const char* WINDOW_MATCH3_SHARE = "Match3ShareWindow";
constexpr const char* WINDOW_MATCH3_FB_SHARE = "Match3FBSharingWindow";
constexpr const char* WINDOW_MATCH3_EVENT_PANEL = "Match3EventPanel";
constexpr const char* WINDOW_INVITE_FRIENDS_FB_SHARING = "InviteFriendsFBSharingWindow";

constexpr const char* POPUP_DEFAULT = "DefaultPopup";
constexpr const char* POPUP_SPEED_UP = "SpeedUpPopup";
constexpr const char* POPUP_BANK = "BankPopup";
constexpr const char* POPUP_USER_INPUT = "UserInput";
constexpr const char* POPUP_LIVES = "LivesPopup";
constexpr const char* POPUP_MORE_LIVES = "GetMoreLives";
constexpr const char* POPUP_SEND_LIVES = "SendLivesPopup";
constexpr const char* POPUP_ASK_LIVES = "AskLivesPopup";
constexpr const char* POPUP_INVITE = "InvitePopup";
constexpr const char* POPUP_FB_LOGIN = "FacebookSignIn";
constexpr const char* POPUP_REQUESTS = "LivesInboxPopup";
constexpr const char* POPUP_LIVES_FULL = "LivesFullPopup";
constexpr const char* POPUP_RECEIVE_KEYS = "ReceiveKeys";
constexpr const char* POPUP_RECEIVE_CURRENCY = "ReceiveCurrencyPopup";
constexpr const char* POPUP_LOST_CONNECTION = "LostConnection";
constexpr const char* POPUP_FUE = "FUE";
constexpr const char* POPUP_MATCH3_FUE = "Match3FUE";
constexpr const char* POPUP_SAVES_RESOLVER = "SavesResolverWindow";
constexpr const char* POPUP_MATCH3_RUROZ = "Match3Ruroz";
constexpr const char* POPUP_AREA_REWARD = "AreaRewardPopup";
constexpr const char* POPUP_ADVERTISEMENT = "AdvertisementPopup";
constexpr const char* POPUP_INVITE_FRIENDS = "InviteFriendsPopup";
constexpr const char* POPUP_QUIT_GAME = "QuitGamePopup";
constexpr const char* POPUP_UPDATE_GAME = "UpdatePopup";
constexpr const char* POPUP_MAX_MATCH3_LEVEL = "MaxMatch3LevelPopup";
constexpr const char* POPUP_THANKS_FOR_PURCHASE = "ThanksForPurchasePopup";
constexpr const char* POPUP_RATE_US = "RateUsPopup";
constexpr const char* POPUP_FOLLOW_US = "FollowUsPopup";
constexpr const char* POPUP_COPY_ID = "CopyIDPopup";
constexpr const char* POPUP_MISSING_N_DAYS = "MissingForNDaysPopup";
constexpr const char* POPUP_DAY_COMPLETE = "DayCompletedRewardPopup";
constexpr const char* POPUP_CHAPTER_COMPLETE = "ChapterCompletedRewardPopup";
constexpr const char* POPUP_MAIL = "MailPopup";
constexpr const char* POPUP_ASK_ADS = "AskAdsPopup";
constexpr const char* POPUP_ASK_MOVE_BUSINESS = "AskForMoveBusinessPopup";
constexpr const char* POPUP_PUSH_ENABLE = "PushEnablePopup";
constexpr const char* POPUP_DAILY_BONUS = "DailyBonusPopup";
constexpr const char* POPUP_SERVICE = "ServicePopup";
constexpr const char* POPUP_SERVICE_DOWNLOAD = "ServiceDownloadPopup";
constexpr const char* POPUP_SERVICE_PRIVACY_POLICY = "ServicePrivacyPolicyPopup";
constexpr const char* POPUP_REWARD = "RewardPopup";
constexpr const char* POPUP_TOURNAMENT_HELPER = "TournamentHelperPopup";
constexpr const char* POPUP_TOURNAMENT_RESULT = "TournamentResultPopup";
constexpr const char* POPUP_INFINITY_LEVELS = "InfinityLevelsPopup";
constexpr const char* POPUP_PIGGY_BANK = "PiggyBankPopup";
constexpr const char* POPUP_PIGGY_BANK_MATCH3 = "PiggyBankMatch3Popup";
constexpr const char* POPUP_PIGGY_BANK_HELPER = "PiggyBankHelperPopup";
constexpr const char* POPUP_PIGGY_BANK_CONFIRM = "PiggyBankConfirmPopup";
constexpr const char* POPUP_REWARD_TOOLTIP = "RewardTooltip";
constexpr const char* POPUP_ARROW_TOOLTIP = "ArrowTooltip";
constexpr const char* POPUP_CHEST = "ChestPopupChests";

constexpr float QUEUE_OPEN_DELAY = 0.5f;         // seconds between two popups
constexpr float NOT_INTERACTABLE_ALPHA = 0.5f;
constexpr int MISSING_N_DAYS_FREQUENCY = 3;
constexpr int MOVE_ALERT_LIMIT = 5;              // so few moves are left when the counter begins to warn
constexpr float REFERENCE_PIXELS_PER_UNIT = 100;

}   // namespace UIConstants
