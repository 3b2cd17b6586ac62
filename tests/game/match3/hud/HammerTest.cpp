#include "game/economy/bank/UIBankPopup.h"
#include "game/match3/hud/HammerBoosterButton.h"
#include "game/match3/input/ControlAssistant.h"
#include "tests/game/match3/LevelScreens.h"

struct HammerLevel : LevelScreens {
    GameController& game = Game();
    HammerBoosterButton& button = *Hud().hammerButton;
    UIPopupWindow* offer = Window<UIPopupWindow>("BuyBooster");
    UIPopupWindow* bank = UIBankPopup::Find();

    // Input has to be free again after everything that the player does here.
    void CheckHammers(int count, int coins) {
        world.RunFor(0.5f);
        CHECK(game.GetBoosterCount(BoosterType::Hammer) == count);
        CHECK(game.GetCoins() == coins);
        CHECK(button.plusIcon->IsActive() == (count == 0));
        CHECK_FALSE(ControlAssistant::IsInputLocked());
    }
    void AnswerOffer(PopupCallbackType answer) {
        button.OnButtonClickAction();
        CHECK(ControlAssistant::IsInputLocked());
        offer->CloseWindow({answer});
    }
};

TEST_CASE("hammers are sold in threes, also to who comes back from the bank with enough coins") {
    HammerLevel level;
    level.AnswerOffer(PopupCallbackType::Denied);
    level.CheckHammers(0, 300);
    level.AnswerOffer(PopupCallbackType::Accepted);
    level.CheckHammers(3, 150);
    CHECK_FALSE(level.game.IsBoosterSelected(BoosterType::Hammer));

    level.game.AddBooster(BoosterType::Hammer, -3);
    level.game.TrySpendCoins(100);
    for (int bought : {0, 100}) {
        level.AnswerOffer(PopupCallbackType::Accepted);
        REQUIRE(level.bank->IsWindowVisible());
        level.game.AddCoins(bought, true);
        level.bank->ClosePopupDenied();
        level.CheckHammers(bought ? 3 : 0, bought ? 0 : 50);
    }
}

TEST_CASE("a hammer is armed and laid down again, but not while the level ends") {
    HammerLevel level;
    level.game.AddBooster(BoosterType::Hammer, 1);
    for (bool isArmed : {true, false}) {
        level.button.OnButtonClickAction();
        CHECK(level.game.IsBoosterSelected(BoosterType::Hammer) == isArmed);
        CHECK(level.button.highlight->object->IsActive() == isArmed);
        CHECK(level.Hud().BlackCarpet->IsActive() == isArmed);
    }
    level.button.OnButtonClickAction();
    ControlAssistant::LockInput();   // the player looks at the way out, for instance
    ControlAssistant::UnlockInput();
    CHECK_FALSE(level.game.IsBoosterSelected(BoosterType::Hammer));
    CHECK_FALSE(level.button.highlight->object->IsActive());
    HUDController::HiddenLockBoosterButton(true);
    level.button.OnButtonClickAction();
    CHECK_FALSE(level.game.IsBoosterSelected(BoosterType::Hammer));
}
