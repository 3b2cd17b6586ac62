#include "game/events/line/LineEventItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/core/PlayedLevel.h"
#include "game/events/EventController.h"

using namespace LineEvent;

DESCRIBE(LineEventItem) { type.Base<SpecialEventItem>(); }
DESCRIBE(LineEventPart) {
    type.Base<EventPart>();
    type.Fields<&LineEventPart::match3Data, &LineEventPart::reward, &LineEventPart::uiChests>();
}
DESCRIBE(SLineData) {
    type.Fields<&SLineData::type, &SLineData::key>();
}
DESCRIBE(TrailPrize) {
    type.Base<Component>();
    type.Fields<&TrailPrize::event, &TrailPrize::prize>();
}
DESCRIBE(LineMatch3TaskLogic) { type.Base<Match3TaskLogicEventPart>(); }

LineEventPart* LineEventItem::GetActivePart() const {
    return GetPart<LineEventPart>([](const LineEventPart& part) { return part.IsActive(); });
}

void LineEventItem::ShowPopup() {
    if (!popupName.empty()) SpecialEventItem::ShowPopup();
}
void LineEventItem::Load(const EventData::SEvent& record) {
    SpecialEventItem::Load(record);
    CurrentLevel = shownLevel = record.progress;
}
void LineEventItem::Save(EventData::SEvent& record) {
    SpecialEventItem::Save(record);
    record.progress = CurrentLevel;
}

LineEventItem& LineEventPart::Line() const { return static_cast<LineEventItem&>(Owner()); }

bool LineEventPart::IsActive() const {
    return std::ranges::any_of(match3Data, [](auto& track) { return PlayedLevel::IsOnTrack(track.type, track.key); });
}

int LineEventPart::LastLevel() const {
    int last = 0;
    for (auto& pack : reward->ChildPacks()) last = std::max(last, pack->Level());
    return last;
}

// After its last chest the trail is behind the player.
void LineEventPart::Step() {
    LineEventItem& line = Line();
    if (line.CurrentLevel >= LastLevel()) return;
    ++line.CurrentLevel;
    const auto& packs = reward->ChildPacks();
    const auto found = std::ranges::find_if(packs, [&](auto& pack) { return pack->Level() == line.CurrentLevel; });
    if (found == packs.end()) return;
    line.openedChest = static_cast<int>(found - packs.begin());
    (*found)->Use();
    (*found)->Track(Products::kGranted);
    if (line.CurrentLevel == LastLevel()) ++line.CurrentLevel;
}

void LineEventItem::Init() {
    SpecialEventItem::Init();
    TrailPrize::ShowAll();
}
void LineEventItem::UpdateEvent() {
    SpecialEventItem::UpdateEvent();
    TrailPrize::ShowAll();
}
void LineEventItem::EndEvent() {
    SpecialEventItem::EndEvent();
    TrailPrize::ShowAll();
}

void TrailPrize::ShowAll() {
    for (auto* each : World::Current().FindAll<TrailPrize>()) each->Show();
}
void TrailPrize::Show() {
    const EventController* events = EventController::Instance();
    const SpecialEventItem* trail = events ? events->TryGetByKey(event) : nullptr;
    const auto* steps = trail && !trail->IsEventEnd() ? trail->GetPart<LineEventPart>() : nullptr;
    prize->SetActive(steps && !steps->IsAvailable());
}

void LineMatch3TaskLogic::StartLevel() {
    static_cast<LineEventItem&>(Owner()).openedChest = -1;
    Match3TaskLogicEventPart::StartLevel();
}
void LineMatch3TaskLogic::SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) {
    LineEventPart* trail = static_cast<LineEventItem&>(Owner()).GetActivePart();
    if (!trail) return;
    Match3TaskLogicEventPart::SendRewardsBeforeConvert(rewards);
    trail->Step();
}
