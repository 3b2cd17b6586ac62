#include "game/park/buildings/BuildingsSettings.h"

#include "engine/base/Describe.h"

using namespace BuildingSettingsSpace;

DESCRIBE(BuildingSettingsSpace::StepType) {
    type.Value("default", StepType::Default);
    type.Value("progress", StepType::Progress);
    type.Value("final", StepType::Final);
}
DESCRIBE(BuildingSettingsSpace::CustomizationData) {
    type.Field("price", &CustomizationData::price);
    type.Field("sprite", &CustomizationData::sprite);
}
DESCRIBE(BuildingSettingsSpace::StepData) {
    type.Field("name", &StepData::name);
    type.Field("backofficeId", &StepData::backofficeId);
    type.Field("stepType", &StepData::stepType);
    type.Field("status", &StepData::status);
    type.Field("customizationData", &StepData::customizationData);
}
DESCRIBE(BuildingSettingsSpace::BuildingData) {
    type.Field("name", &BuildingData::name);
    type.Field("steps", &BuildingData::steps);
}
DESCRIBE(BuildingSettingsSpace::BuildingsSettings) {
    type.Base<Asset>();
    type.Field("building", &BuildingsSettings::building);
}
