#include "game/park/buildings/BuildingsSettings.h"

#include "engine/base/Describe.h"

DESCRIBE(BuildingSettingsSpace::StepType) {
    type.Value("default", BuildingSettingsSpace::StepType::Default);
    type.Value("progress", BuildingSettingsSpace::StepType::Progress);
    type.Value("final", BuildingSettingsSpace::StepType::Final);
}
DESCRIBE(BuildingSettingsSpace::CustomizationData) {
    type.Field("price", &BuildingSettingsSpace::CustomizationData::price);
    type.Field("sprite", &BuildingSettingsSpace::CustomizationData::sprite);
}
DESCRIBE(BuildingSettingsSpace::StepData) {
    type.Field("name", &BuildingSettingsSpace::StepData::name);
    type.Field("backofficeId", &BuildingSettingsSpace::StepData::backofficeId);
    type.Field("stepType", &BuildingSettingsSpace::StepData::stepType);
    type.Field("status", &BuildingSettingsSpace::StepData::status);
    type.Field("customizationData", &BuildingSettingsSpace::StepData::customizationData);
}
DESCRIBE(BuildingSettingsSpace::BuildingData) {
    type.Field("name", &BuildingSettingsSpace::BuildingData::name);
    type.Field("steps", &BuildingSettingsSpace::BuildingData::steps);
}
DESCRIBE(BuildingSettingsSpace::BuildingsSettings) {
    type.Base<Asset>();
    type.Field("building", &BuildingSettingsSpace::BuildingsSettings::building);
}
