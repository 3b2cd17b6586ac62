#include "game/events/treasures/UITreasuresPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/events/treasures/TreasuresEventItem.h"
#include "game/ui/windows/UIMainController.h"

using namespace Treasures;

DESCRIBE(UITreasuresPopup) {
    type.Base<UISpecialEventPopup>();
    type.Fields<&UITreasuresPopup::winsText, &UITreasuresPopup::reached>();
}

void UITreasuresPopup::UpdateElements() {
    UISpecialEventPopup::UpdateElements();
    const auto& event = static_cast<TreasuresEventItem&>(*m_SpecialEvent);
    winsText->text = FormatText(Language::Get("FruitStreak.Wins", "Events"), event.CurrentLevel);
    const auto* part = event.GetPart<TreasuresEventPart>();
    const auto* best = part && event.CurrentLevel > 0 ? part->GetReward() : nullptr;
    for (size_t i = 0; part && i < reached.size() && i < part->reward->ChildPacks().size(); ++i)
        reached[i]->SetActive(best == part->reward->ChildPacks()[i].Get());
}
