#include "game/quests/journal/JournalController.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/texts/Language.h"

DESCRIBE(JournalAnimalArea) {
    type.Fields<&JournalAnimalArea::Id, &JournalAnimalArea::Unlocked, &JournalAnimalArea::icon>();
}
DESCRIBE(AnimalAreasObject) {
    type.Base<Asset>();
    type.Field<&AnimalAreasObject::JournalAnimalAreas>();
}

std::string JournalAnimalArea::LocalizedName() const { return Language::Get(FormatText("AnimalArea.{0}.Name", Id), "Journal"); }
std::string JournalAnimalArea::UnavailableName() { return Language::Get("AnimalArea.Unavailable.Name", "Journal"); }

bool JournalController::ReadData() {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded("settings")) return false;
    auto* data = bundles->GetJournalData<AnimalAreasObject>();
    if (!data) return Log::Error("Problem loading JournalData"), false;
    _animalAreas = data->JournalAnimalAreas;
    return true;
}

JournalAnimalArea* JournalController::GetAnimalArea(std::string_view key) {
    auto found = std::find_if(_animalAreas.begin(), _animalAreas.end(), [&](auto& area) { return area.Id == key; });
    return found == _animalAreas.end() ? nullptr : &*found;
}

bool JournalController::UnlockAnyAnimalArea() const {
    return std::any_of(_animalAreas.begin(), _animalAreas.end(), [](auto& area) { return area.Unlocked; });
}
bool JournalController::AnyLockedAnimalArea() const {
    return std::any_of(_animalAreas.begin(), _animalAreas.end(), [](auto& area) { return !area.Unlocked; });
}

void JournalController::UnlockAnimalArea(std::string_view id) {
    if (JournalAnimalArea* area = GetAnimalArea(id)) area->Unlocked = true;
}
