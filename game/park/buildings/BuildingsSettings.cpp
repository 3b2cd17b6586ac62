#include "game/park/buildings/BuildingsSettings.h"

#include "engine/base/Describe.h"

DESCRIBE(BuildingSettingsSpace::StepType) {
    type.Value("default", BuildingSettingsSpace::StepType::Default);
    type.Value("progress", BuildingSettingsSpace::StepType::Progress);
    type.Value("final", BuildingSettingsSpace::StepType::Final);
}
DESCRIBE(BuildingSettingsSpace::CustomizationData) {
    type.Fields<&BuildingSettingsSpace::CustomizationData::price, &BuildingSettingsSpace::CustomizationData::sprite>();
}
DESCRIBE(BuildingSettingsSpace::StepData) {
    type.Fields<&BuildingSettingsSpace::StepData::name, &BuildingSettingsSpace::StepData::backofficeId,
                &BuildingSettingsSpace::StepData::stepType, &BuildingSettingsSpace::StepData::status,
                &BuildingSettingsSpace::StepData::customizationData>();
}
DESCRIBE(BuildingSettingsSpace::BuildingData) {
    type.Fields<&BuildingSettingsSpace::BuildingData::name, &BuildingSettingsSpace::BuildingData::steps>();
}
DESCRIBE(BuildingSettingsSpace::BuildingsSettings) {
    type.Base<Asset>();
    type.Field<&BuildingSettingsSpace::BuildingsSettings::building>();
}
