#include "game/match3/rules/LevelLoadController.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/GameController.h"
#include "game/match3/engine/FieldAssistant.h"
#include "game/match3/engine/SessionAssistant.h"
#include "game/match3/rules/ChipSet.h"
#include "game/match3/screens/FieldCamera.h"
#include "game/match3/screens/HUDController.h"

DESCRIBE(LevelLoadController) {
    type.Base<Component>();
    type.Field("AutoLoad", &LevelLoadController::AutoLoad);
}

void LevelLoadController::WhenStarted() {
    if (AutoLoad) EnterLevel(GameController::HasInstance() ? GameController::Instance()->GetMatch3Level() : 1);
}

void LevelLoadController::EnterLevel(int levelNum) {
    CurrentLevel = levelNum;
    LoadLevel(levelNum);
    if (HUDController* hud = HUDController::Instance()) return hud->ShowTaskPanel(levelNum);
    if (FieldCamera* camera = FieldCamera::Instance()) {
        camera->InitField();
        camera->ShowField();
    }
}

void LevelLoadController::LoadLevel(int levelNum) {
    std::string name = fmt::format("Levels/st{:03}", levelNum);
    auto* level = World::Current().Part<Assets>().Get<LevelData>("settings_levels", name);
    if (!level) return Log::Error("There is no level {}", name);
    LoadLevel(level->levelData);
}

void LevelLoadController::LoadLevel(const FieldData& fieldData) {
    ChipSet::Clear();
    for (const Fruit& fruit : fieldData.fruits)
        if (fruit.probability > 0) ChipSet::AddChip(fruit.num, fruit.probability);
    FieldAssistant::main->CreateField(Field(fieldData.width(), fieldData.height()), fieldData);
    SessionAssistant::main->StartSession();
    Completed = false;
}
