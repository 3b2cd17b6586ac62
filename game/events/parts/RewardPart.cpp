#include "game/events/parts/RewardPart.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/levels/LevelEventPart.h"
#include "game/player/Player.h"
#include "game/player/ProgressData.h"
#include "game/save/StorageController.h"

DESCRIBE(RewardPart) {
    type.Base<EventPart>();
    type.Field<&RewardPart::rewards>();
}
DESCRIBE(RewardPart::RewardEventData) {
    type.Fields<&RewardPart::RewardEventData::level, &RewardPart::RewardEventData::pack>();
}
DESCRIBE(CurrencyPart) {
    type.Base<EventPart>();
    type.Field<&CurrencyPart::currencyType>();
}

void RewardPart::ApplyReward(int index) {
    ReceivedReward(index);
    Products::ProductsPack& pack = *rewards[static_cast<size_t>(index)].pack;
    pack.Use();
    pack.Track(Products::kGranted);
    StorageController::Instance()->SaveAll(false);
}

int RewardPart::FirstWaiting(int completedLevels) const {
    const auto waiting = std::ranges::find_if(rewards, [&](auto& reward) { return reward.level <= completedLevels && !reward.Received; });
    return waiting == rewards.end() ? -1 : static_cast<int>(waiting - rewards.begin());
}

bool RewardPart::IsDone() const { return std::ranges::all_of(rewards, &RewardEventData::Received); }

void RewardPart::EndEvent() {
    const auto* track = Owner().IsStarted() ? Owner().GetPart<LevelEventPart>() : nullptr;
    for (size_t i = 0; track && i < rewards.size(); ++i) {
        if (rewards[i].level > track->CompletedLevels() || rewards[i].Received || rewards[i].IsOpen) continue;
        ApplyReward(static_cast<int>(i));
        Owner().TellWhatItGave();
    }
}

void RewardPart::Save(EventData::SEvent& record) {
    record.rewards.clear();
    for (auto& reward : rewards)
        if (reward.Received) record.rewards.push_back(reward.level);
}
void RewardPart::Load(const EventData::SEvent& record) {
    for (int level : record.rewards) {
        const auto reward = std::ranges::find(rewards, level, &RewardEventData::level);
        if (reward != rewards.end()) reward->Received = true;
    }
}

void CurrencyPart::OnInit() {
    if (Owner().IsEventEnd()) return;
    Player& player = *Player::Instance();
    ProgressData& progress = StorageController::Instance()->Progress();
    if (!progress.HasCurrency(currencyType)) {
        progress.SetHiddenCurrency(0, currencyType);
        player.UpdateCurrencyChanged();
    }
    const int amount = player.GetCurrency(currencyType);
    player.InvokeCurrencyChanged(currencyType, {amount, amount});
}
