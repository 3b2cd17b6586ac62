#include "game/events/windows/UILevelsEventPopup.h"

#include "engine/base/Describe.h"
#include "game/economy/gifts/UIRewardPopup.h"
#include "game/events/parts/RewardPart.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UILevelsEventPopup) {
    type.Base<UISpecialEventPopup>();
    type.Field<&UILevelsEventPopup::gifts>();
    type.Operation("ShowRewardTooltip", &UILevelsEventPopup::ShowRewardTooltip);
}
DESCRIBE(UILevelsEventPopup::UIGift) {
    type.Fields<&UILevelsEventPopup::UIGift::gameObject, &UILevelsEventPopup::UIGift::level>();
}

void UILevelsEventPopup::UpdateElements() {
    UISpecialEventPopup::UpdateElements();
    const size_t count = m_RewardPart ? m_RewardPart->rewards.size() : 0;
    for (size_t i = 0; i < gifts.size(); ++i) {
        gifts[i].gameObject->SetActive(i < count && !m_RewardPart->rewards[i].Received);
        if (i < count && gifts[i].level) gifts[i].level->text = std::to_string(m_RewardPart->rewards[i].level);
    }
    ShowWhatIsLeft();
}

void UILevelsEventPopup::ReceivReward(int index) {
    auto* window = index >= 0 && index < static_cast<int>(gifts.size()) ? FindWindow<UIRewardPopup>() : nullptr;
    if (!window) return;
    auto& reward = m_RewardPart->rewards[static_cast<size_t>(index)];
    reward.IsOpen = true;
    window->SetGiftsPack(reward.pack);
    window->OpenPopup(
        [self = Ref(this), index](const PopupCallbackParameters& answer) {
            if (!self || !self->m_RewardPart || answer.CallbackType != PopupCallbackType::Accepted) return;
            self->m_RewardPart->ReceivedReward(index);
            self->UpdateElements();   // the next one may wait already
        },
        false);
}

void UILevelsEventPopup::ShowRewardTooltip(int index) {
    if (index >= 0 && index < static_cast<int>(gifts.size())) TellReward(index, *gifts[static_cast<size_t>(index)].gameObject);
}
