/*
 * Gives out a won reward in two steps. ReceivReward fills the present, points the mask at it and
 * holds the window open; the player's touch then opens it, and its callback applies the reward,
 * frees the window and goes on to what still waits. Between touch and callback m_currentGift is
 * already empty while m_currentGiftIndex still names the reward.
 */
#include "game/events/seasonal/UIHalloweenPopup.h"

#include "engine/base/Describe.h"
#include "game/economy/gifts/UIRewardTooltipPopup.h"
#include "game/events/parts/RewardPart.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIHalloweenPopup) {
    type.Base<UISpecialEventPopup>();
    type.Fields<&UIHalloweenPopup::gifts, &UIHalloweenPopup::fueMask>();
    type.Operation("OnGiftClick", &UIHalloweenPopup::OnGiftClick);
    type.Operation("ShowRewardTooltip", &UIHalloweenPopup::ShowRewardTooltip);
}

void UIHalloweenPopup::UpdateElements() {
    // While a present waits, a refresh leaves the mask where it is.
    if (!_preventWindowClose && fueMask) fueMask->SetActive(false);
    UISpecialEventPopup::UpdateElements();
    const size_t count = m_RewardPart ? m_RewardPart->rewards.size() : 0;
    for (size_t i = 0; i < gifts.size(); ++i) {
        // Presents without a reward are hidden: with three rewards and five presents, 3 and 4 go.
        // Without a reward part the count is 0, so the part isn't touched.
        gifts[i]->object->SetActive(i < count && !m_RewardPart->rewards[i].Received);
        if (i < count && gifts[i]->level) gifts[i]->level->text = std::to_string(m_RewardPart->rewards[i].level);
    }
    ShowWhatIsLeft();
}

void UIHalloweenPopup::ReceivReward(int index) {
    // A second call for the present that already waits is ignored, so it isn't filled twice.
    if (index < 0 || index >= static_cast<int>(gifts.size()) || index == m_currentGiftIndex) return;
    m_currentGiftIndex = index;
    m_currentGift = gifts[static_cast<size_t>(index)];
    auto& reward = m_RewardPart->rewards[static_cast<size_t>(index)];
    reward.IsOpen = true;
    m_currentGift->Init(reward.pack->Products());
    _preventWindowClose = true;
    if (UIMainController::Instance()->HasWindow(UIRewardTooltipPopup::NAME))
        FindWindow<UIRewardTooltipPopup>()->CloseWindow();   // it would catch the next touch
    if (!fueMask) return;
    fueMask->SetPosition(m_currentGift->object->Position());
    fueMask->SetActive(true);
}

void UIHalloweenPopup::OnGiftClick(int index) {
    // The first touch empties m_currentGift, so a second one before the callback shows the tooltip
    // and doesn't open the present again.
    if (!m_currentGift || index != m_currentGiftIndex) return ShowRewardTooltip(index);
    UIAnimatedGiftList* gift = std::exchange(m_currentGift, nullptr);
    if (fueMask) fueMask->SetActive(false);
    gift->callback = [self = Ref(this)](UIAnimatedProduct&) {
        if (self) self->OnGiftCallback();
    };
    gift->OnGiftClick();
}

// Its things are on their way: they are the player's before they arrive.
void UIHalloweenPopup::OnGiftCallback() {
    // LetGo sets the index to -1, so a further callback ends here and the reward is applied once.
    // For the same reason the reward must be applied before LetGo.
    if (!m_RewardPart || m_currentGiftIndex < 0) return;
    m_RewardPart->ApplyReward(m_currentGiftIndex);
    LetGo();
    ShowWhatIsLeft();
    Run(GiveWaiting());
}

void UIHalloweenPopup::LetGo() {
    m_currentGift = nullptr;
    m_currentGiftIndex = -1;
    _preventWindowClose = false;
}

// A present that waits keeps it open, but not into another park.
void UIHalloweenPopup::CloseWindow() {
    if (_preventWindowClose && m_SpecialEvent) return;
    // Letting go applies no reward; it only lifts the hold so that the window can close.
    if (_preventWindowClose) LetGo();
    UISpecialEventPopup::CloseWindow();
}

void UIHalloweenPopup::ShowRewardTooltip(int index) {
    if (index >= 0 && index < static_cast<int>(gifts.size())) TellReward(index, *gifts[static_cast<size_t>(index)]->object);
}
