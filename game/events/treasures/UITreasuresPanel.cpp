#include "game/events/treasures/UITreasuresPanel.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/events/treasures/TreasuresEventItem.h"

using namespace Treasures;

DESCRIBE(UITreasuresPanel) {
    type.Base<UIEventWindow>();
    type.Fields<&UITreasuresPanel::winsText, &UITreasuresPanel::treasures>();
}

void UITreasuresPanel::OpenWindow() {
    const auto& event = static_cast<TreasuresEventItem&>(*Item());
    const TreasuresEventPart* part = event.GetActivePart();
    const auto* next = part && event.CurrentLevel > 0 ? part->GetReward() : nullptr;
    if (!next) return object->SetActive(false);
    UIEventWindow::OpenWindow();
    winsText->text = FormatText(Language::Get("FruitStreak.Wins", "Events"), event.CurrentLevel);
    const auto& packs = part->reward->ChildPacks();
    for (size_t i = 0; i < treasures.size() && i < packs.size(); ++i) treasures[i]->SetActive(packs[i].Get() == next);
}
