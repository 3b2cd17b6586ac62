#include "game/park/screen/UIMaxMatch3LevelPopup.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/events/EventController.h"
#include "game/events/SpecialEventItem.h"
#include "game/player/GameController.h"

DESCRIBE(UIMaxMatch3LevelPopup) {
    type.Base<UIPopupWindow>();
    type.Field("mainLabel", &UIMaxMatch3LevelPopup::mainLabel);
    type.Operation("OpenInfinityLevelsPopup", &UIMaxMatch3LevelPopup::OpenInfinityLevelsPopup);
}

void UIMaxMatch3LevelPopup::OpenPopup(BlockProgressType type, Callback callback) {
    blockType = type;
    OpenPopup(std::move(callback), false);
}

void UIMaxMatch3LevelPopup::OpenWindow() {
    OpenWindow(blockType == BlockProgressType::Quest ? "MaxMatch3QuestPopup.Text" : "MaxMatch3LevelPopup.Text");
}

void UIMaxMatch3LevelPopup::OpenWindow(const std::string& textKey) {
    if (mainLabel) mainLabel->text = Language::Get(textKey, Constants::LOCALIZATION_SHEET_COMMON);
    UIPopupWindow::OpenWindow();
}

// Where the row ends, the levels without an end begin.
void UIMaxMatch3LevelPopup::OpenInfinityLevelsPopup() {
    CloseWindow();
    EventController* events = GameController::Instance()->EventController();
    if (SpecialEventItem* endless = events ? events->TryGetByKey("InfinityLevels") : nullptr) endless->ShowPopup();
}
