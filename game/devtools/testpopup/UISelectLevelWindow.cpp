#include "game/devtools/testpopup/UISelectLevelWindow.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/view/FieldCamera.h"

DESCRIBE(UISelectLevelWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UISelectLevelWindow::LevelsCount, &UISelectLevelWindow::LevelButtonTemplate,
                &UISelectLevelWindow::ChildsContainer>();
}

void UISelectLevelWindow::OpenWindow() {
    UIBaseWindow::OpenWindow();
    Run(MakeButtons());
}

Routine UISelectLevelWindow::MakeButtons() {
    co_await Until([] { return LevelLoadController::Instance() != nullptr; });
    for (int level = 0; level < LevelsCount; ++level) {   // those of an earlier opening stay
        SceneObject* button = Clone(LevelButtonTemplate.Get(), ChildsContainer.Get());
        button->SetActive(true);
        button->Get<UIButton>()->onClick.Add(this, [this, level] { StartLevel(level); });
        if (auto* label = button->GetBelow<UIText>(Inactive::Included)) label->text = std::to_string(level);
    }
}

// None for a number that nobody has drawn a level for. Who comes from the creator sees the level as it was saved last.
static std::shared_ptr<const FieldData> FindLevel(int level) {
    const bool isCreators = CreatorFieldAssistant::currentLevel != -1;
    return isCreators ? LevelLoadController::GetCreatorFieldData(level) : LevelLoadController::GetFieldData(level);
}

void UISelectLevelWindow::StartLevel(int level) {
    {
        const LevelLoadController::Glance glance;
        if (!FindLevel(level)) return;   // the one that is there goes on
    }
    if (CreatorFieldAssistant::currentLevel != -1) CreatorFieldAssistant::currentLevel = level;   // where the way back leads
    LevelLoadController::loadedLevelNum = level;
    LevelLoadController::LoadLevel(FindLevel(level));
    HUDController::SetLevelNum(level);
    if (FieldCamera* camera = FieldCamera::Instance()) {
        camera->InitField();   // it may be of another size
        camera->ShowField();
    }
    CloseWindow();
}
