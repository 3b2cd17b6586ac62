#include "game/events/treasures/TreasuresEventItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/core/GameRun.h"
#include "game/core/PlayedLevel.h"
#include "game/player/ProgressData.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

using namespace Treasures;

DESCRIBE(TreasuresEventItem) { type.Base<SpecialEventItem>(); }
DESCRIBE(TreasuresEventPart) {
    type.Base<EventPart>();
    type.Fields<&TreasuresEventPart::match3Data, &TreasuresEventPart::reward>();
}
DESCRIBE(STreasureMatch3Data) {
    type.Fields<&STreasureMatch3Data::type, &STreasureMatch3Data::key>();
}
DESCRIBE(TreasuresMatch3TaskLogic) { type.Base<Match3TaskLogicEventPart>(); }

// --- how many wins in a row

TreasuresEventPart* TreasuresEventItem::GetActivePart() const {
    return GetPart<TreasuresEventPart>([](const TreasuresEventPart& part) { return part.IsActive(); });
}

void TreasuresEventItem::ShowPopup() {
    if (!popupName.empty()) SpecialEventItem::ShowPopup();
}

// A level that was left with the game is given up.
void TreasuresEventItem::Load(const EventData::SEvent& record) {
    SpecialEventItem::Load(record);
    CurrentLevel = record.progress;
    if (!GameRun::Instance()->wasLoadedFromMatch3) return;
    const std::string& left = StorageController::Instance()->Progress().mk;
    if (GetPart<TreasuresEventPart>([&](const TreasuresEventPart& part) { return part.HasTrack(left); })) CurrentLevel = 0;
}
void TreasuresEventItem::Save(EventData::SEvent& record) {
    SpecialEventItem::Save(record);
    record.progress = CurrentLevel;
}

// --- what they bring

bool TreasuresEventPart::IsActive() const {
    return std::ranges::any_of(match3Data, [](auto& track) { return PlayedLevel::IsOnTrack(track.type, track.key); });
}
bool TreasuresEventPart::HasTrack(std::string_view key) const {
    return std::ranges::any_of(match3Data, [&](auto& track) { return track.key == key; });
}

Products::ProductsPackWithLevel* TreasuresEventPart::GetReward() const {
    const int wins = static_cast<TreasuresEventItem&>(Owner()).CurrentLevel;
    Products::ProductsPackWithLevel* best = nullptr;
    for (auto& pack : reward->ChildPacks())
        if (pack->Level() <= wins) best = pack;
    return best;
}

// --- in levels

TreasuresEventItem& TreasuresMatch3TaskLogic::Treasure() const { return static_cast<TreasuresEventItem&>(Owner()); }

void TreasuresMatch3TaskLogic::SetExtraBoosters() {
    Match3TaskLogicEventPart::SetExtraBoosters();
    const TreasuresEventPart* part = Treasure().GetActivePart();
    auto* pack = part && Treasure().CurrentLevel > 0 ? part->GetReward() : nullptr;
    if (pack) pack->Use();
}

void TreasuresMatch3TaskLogic::SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) {
    if (!Treasure().GetActivePart()) return;
    Match3TaskLogicEventPart::SendRewardsBeforeConvert(rewards);
    ++Treasure().CurrentLevel;
}

void TreasuresMatch3TaskLogic::TryExitFromLevel(std::function<void()> doTryAgain, std::function<void()> doExit) {
    const bool isAtStake = Treasure().GetActivePart() && Treasure().CurrentLevel > 0 && !Treasure().IsEventEnd();
    auto* question = isAtStake ? FindWindow<UIPopupWindow>(POPUP_TREASURES_QUIT) : nullptr;
    if (!question) return Match3TaskLogicEventPart::TryExitFromLevel(std::move(doTryAgain), std::move(doExit));
    question->OpenPopup(
        [event = Ref(&Treasure()), doExit = std::move(doExit)](const PopupCallbackParameters& answer) {
            if (answer.CallbackType != PopupCallbackType::Accepted || !doExit) return;
            if (event) event->CurrentLevel = 0;
            doExit();
        },
        false);
}
