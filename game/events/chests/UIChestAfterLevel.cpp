#include "game/events/chests/UIChestAfterLevel.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/core/PlayedLevel.h"
#include "game/events/chests/ChestEventItem.h"
#include "game/events/chests/ChestPart.h"

using namespace Chests;

DESCRIBE(UIChestAfterLevel) {
    type.Base<UIEventWindow>();
    type.Fields<&UIChestAfterLevel::bar, &UIChestAfterLevel::steps>();
}

void UIChestAfterLevel::OpenWindow() {
    const ChestPart* chest = static_cast<ChestEventItem&>(*Item()).GetActiveChestPart(PlayedLevel::Match3Type, PlayedLevel::LevelKey.Get());
    if (!chest) return object->SetActive(false);
    UIEventWindow::OpenWindow();
    const int now = chest->CurrentProgress(), step = chest->match3Data.step;
    steps->text = FormatText(Language::Get("Chests.Label", "Events"), now, step);
    bar->SetData(step, now, now - 1, true, now == step);
}
