#include "game/devtools/testpopup/UISelectLevelWindow.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/view/FieldCamera.h"

DESCRIBE(UISelectLevelWindow) {
    type.Base<UIBaseWindow>();
    type.Field("LevelsCount", &UISelectLevelWindow::LevelsCount);
    type.Field("LevelButtonTemplate", &UISelectLevelWindow::LevelButtonTemplate);
    type.Field("ChildsContainer", &UISelectLevelWindow::ChildsContainer);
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

void UISelectLevelWindow::StartLevel(int level) {
    LevelLoadController::LoadLevel(level);
    if (FieldCamera* camera = FieldCamera::Instance()) camera->ShowField();
    CloseWindow();
}
