#include "game/economy/lives/UIMoreLivesPopUp.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/TextUtils.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/economy/lives/HeartRefill.h"
#include "game/online/friends/FacebookActions.h"
#include "game/publisher/adverts/AdsController.h"
#include "game/save/StorageController.h"
#include "game/ui/parts/UIUpdater.h"

DESCRIBE(UIMoreLivesPopUp) {
    type.Base<UIBaseLivesPopup>();
    type.Fields<&UIMoreLivesPopUp::_buyButton, &UIMoreLivesPopUp::_watchVideoButton, &UIMoreLivesPopUp::buySourceTypeId,
                &UIMoreLivesPopUp::buySourceId, &UIMoreLivesPopUp::_timerDescriptionText,
                &UIMoreLivesPopUp::_refillText, &UIMoreLivesPopUp::_fullPanel, &UIMoreLivesPopUp::_friendsPanel,
                &UIMoreLivesPopUp::_timerUpdater, &UIMoreLivesPopUp::_timerText, &UIMoreLivesPopUp::_coinsText>();
    type.Operation("AskForLives", &UIMoreLivesPopUp::AskForLives);
    type.Operation("SendLives", &UIMoreLivesPopUp::SendLives);
    type.Operation("BuyMoreButtonAction", &UIMoreLivesPopUp::BuyMoreButtonAction);
    type.Operation("WatchVideoButtonAction", &UIMoreLivesPopUp::WatchVideoButtonAction);
    type.Operation("CloseByButton", &UIMoreLivesPopUp::CloseByButton);
}

void UIMoreLivesPopUp::OpenWindow() {
    UIBaseLivesPopup::OpenWindow();
    Player& player = *Player::Instance();
    _coinsText->text = std::to_string(HeartRefill::Price());
    _buyButton->SetActive(true);
    if (_watchVideoButton) _watchVideoButton->SetActive(true);
    if (_friendsPanel) _friendsPanel->SetActive(FacebookActions::IsFacebookLoggedIn());
    player.HeartsChanged.Remove(this, &UIMoreLivesPopUp::OnHeartsChanged);   // it may be open already
    player.HeartsChanged.Add(this, &UIMoreLivesPopUp::OnHeartsChanged);
    ShowHearts();
}

void UIMoreLivesPopUp::CloseWindow() {
    if (Player* player = Player::Instance()) player->HeartsChanged.Remove(this, &UIMoreLivesPopUp::OnHeartsChanged);
    _timerUpdater->StopUpdater();
    UIBaseLivesPopup::CloseWindow();
}

void UIMoreLivesPopUp::OnHeartsChanged(Player::Change) { ShowHearts(); }

void UIMoreLivesPopUp::ShowHearts() {
    const bool full = Player::Instance()->IsHeartsLimitReached();
    _timerText->object->SetActive(!full);
    _timerDescriptionText->SetActive(!full);
    if (_refillText) _refillText->SetActive(!full);
    if (_fullPanel) _fullPanel->SetActive(full);
    if (full) {
        _buyButton->SetActive(false);
        if (_watchVideoButton) _watchVideoButton->SetActive(false);
        return _timerUpdater->StopUpdater();
    }
    _timerUpdater->StartUpdater([this] { _timerText->text = TextUtils::SecondsToClock(Player::Instance()->GetHeartRecoveryTimeLeft()); }, 1);
}

void UIMoreLivesPopUp::BuyMoreButtonAction() {
    if (!IsWindowVisible()) return;   // a second tap while it closes
    if (HeartRefill::Buy()) return ClosePopupAccepted();
    // Whoever waits for hearts still waits when the player comes back from the bank, unless he has bought them there.
    UIBankPopup::Open(buySourceTypeId, buySourceId, [self = Ref(this), waiting = _callback](const PopupCallbackParameters&) {
        const Player& player = *Player::Instance();
        if (player.IsHeartsLimitReached() || player.IsInfiniteLives()) waiting({PopupCallbackType::Accepted});
        else self->OpenPopup(waiting, false);
    });
    CloseWindow();
}

void UIMoreLivesPopUp::WatchVideoButtonAction() {
    AdsController::ShowRewardVideo([](int) {
        Player::Instance()->AddHearts(1);
        StorageController::Instance()->SaveAll(true);
    });
}

void UIMoreLivesPopUp::AskForLives() {
    CloseWindow();
    FacebookActions::TryOpenAskLives();
}
void UIMoreLivesPopUp::SendLives() {
    CloseWindow();
    FacebookActions::TryOpenSendLives();
}
