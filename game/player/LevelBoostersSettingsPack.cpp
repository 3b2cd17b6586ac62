#include "game/player/LevelBoostersSettingsPack.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

using LevelBoosterSettings = LevelBoostersSettingsPack::LevelBoosterSettings;

DESCRIBE(LevelBoostersSettingsPack::LevelBoosterSettings) {
    type.Fields<&LevelBoosterSettings::byDefault, &LevelBoosterSettings::key, &LevelBoosterSettings::level,
                &LevelBoosterSettings::boosterType, &LevelBoosterSettings::randomBooster,
                &LevelBoosterSettings::boosterCount, &LevelBoosterSettings::boosterStage,
                &LevelBoosterSettings::failsCount>();
}
DESCRIBE(LevelBoostersSettingsPack::LevelBoosterSettingsList) {
    type.Fields<&LevelBoostersSettingsPack::LevelBoosterSettingsList::key,
                &LevelBoostersSettingsPack::LevelBoosterSettingsList::value>();
}
DESCRIBE(LevelBoostersSettingsPack) {
    type.Base<Asset>();
    type.Fields<&LevelBoostersSettingsPack::levelBoosterSettingsList, &LevelBoostersSettingsPack::xmlChanginTime>();
}

// --- what a level offers

BoosterType LevelBoosterSettings::GetBoosterType() const {
    return randomBooster ? randomBoosterTypes[World::Current().random.Below(static_cast<int>(std::size(randomBoosterTypes)))] : boosterType;
}

int LevelBoosterSettings::GetStage(int losses) const {
    for (int stage = std::min(Length(), static_cast<int>(failsCount.size())) - 1; stage > 0; --stage)
        if (losses >= failsCount[static_cast<size_t>(stage)]) return stage;
    return 0;
}

bool LevelBoosterSettings::IsDue(int losses) const {
    const int interval = failsCount.empty() || failsCount.front() == 0 ? 4 : failsCount.front();
    return losses > 0 && interval > 0 && losses % interval == 0;
}

void LevelBoosterSettings::IncreaseCapacity() {
    boosterStage.push_back(0);
    failsCount.push_back(0);
}
void LevelBoosterSettings::RemoveAt(int index) {
    if (index < 0 || index >= Length()) return;
    boosterStage.erase(boosterStage.begin() + index);
    if (index < static_cast<int>(failsCount.size())) failsCount.erase(failsCount.begin() + index);
}

// --- where it stands

auto LevelBoostersSettingsPack::GetLevels(std::string_view key) const -> const Levels* {
    auto track = std::ranges::find(levelBoosterSettingsList, key, &LevelBoosterSettingsList::key);
    return track == levelBoosterSettingsList.end() ? nullptr : &track->value;
}
int LevelBoostersSettingsPack::GetLevelsCount(std::string_view key) const {
    const Levels* levels = GetLevels(key);
    return levels ? static_cast<int>(levels->size()) : 0;
}

const LevelBoosterSettings* LevelBoostersSettingsPack::SelectElement(std::string_view key, int level) const {
    const Levels* levels = GetLevels(key);
    if (!levels) return nullptr;
    auto found = std::ranges::find(*levels, level, &LevelBoosterSettings::level);
    return found == levels->end() ? nullptr : &*found;
}
const LevelBoosterSettings* LevelBoostersSettingsPack::GetElement(std::string_view key, int level) const {
    const LevelBoosterSettings* found = SelectElement(key, level);
    if (!found || !found->byDefault) return found;
    const Levels& first = levelBoosterSettingsList.front().value;
    return first.empty() ? nullptr : &first.front();
}
