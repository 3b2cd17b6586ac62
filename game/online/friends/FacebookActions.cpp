#include "game/online/friends/FacebookActions.h"

#include "engine/base/Log.h"
#include "game/core/GameSettings.h"
#include "game/player/GameController.h"

void FacebookActions::LoginToFbWithInternetChecking(FbLoginRewardedType) {
    Log::Info("获得FaceBook金币奖励");
    if (!GameController::GameStarted()) return;   // the start screen has this button, too
    GameController& game = *GameController::Instance();
    game.TryAddRewardFBCoins(game.GameSettings().facebook_login_reward_coins);
}
