#include "game/quests/journal/UIAnimalAreaContainer.h"

#include "engine/base/Describe.h"
#include "game/quests/journal/AnimalAreaController.h"
#include "game/quests/journal/JournalController.h"
#include "game/quests/journal/UIQuestJournal.h"

DESCRIBE(UIAnimalAreaObject) {
    type.Base<Component>();
    type.Fields<&UIAnimalAreaObject::panelImage, &UIAnimalAreaObject::animalImage, &UIAnimalAreaObject::lockImage,
                &UIAnimalAreaObject::textElement, &UIAnimalAreaObject::checkmark>();
    type.Operation("OnChoise", &UIAnimalAreaObject::OnChoise);
}
DESCRIBE(UIAnimalAreaContainer) {
    UIAnimalAreaContainer::DescribeFields(type);
    type.Fields<&UIAnimalAreaContainer::animalJournal, &UIAnimalAreaContainer::locked,
                &UIAnimalAreaContainer::available_0, &UIAnimalAreaContainer::available_1,
                &UIAnimalAreaContainer::selected, &UIAnimalAreaContainer::emptyPanel>();
}

static JournalController& Journal() { return *JournalController::Instance(); }
static AnimalAreaData* DataOf(const std::string& key) { return AnimalAreaController::Instance()->GetData(key); }

// --- one area

void UIAnimalAreaObject::OnOriginSet() {
    if (auto* badge = object->GetBelow<UINotification>(Inactive::Included)) badge->specialID = _origin->Id;
    if (const AnimalAreaData* data = DataOf(_origin->Id)) {
        _origin->MaxLevels = data->questPack->GetTotalQuestsCount();
        _origin->CurrentLevel = _origin->MaxLevels - data->questPack->GetAvailableQuestsCount();
    }
    UpdateObject();
}

void UIAnimalAreaObject::UpdateObject() {
    const bool isOpen = _origin->Unlocked;
    textElement->text = _origin->LocalizedName();
    if (animalImage) animalImage->sprite = _origin->icon;
    if (lockImage) lockImage->object->SetActive(!isOpen);
    if (checkmark) checkmark->SetActive(isOpen && _origin->CurrentLevel == _origin->MaxLevels);
}

void UIAnimalAreaObject::OnChoise() { parentContainer->OnChoiseArea(_origin->Id); }

// --- all of them

void UIAnimalAreaContainer::UpdateContainer() {
    const JournalAnimalArea* chosen = Journal().GetAnimalArea(currentKey);
    if (!chosen || !chosen->Unlocked) currentKey.clear();   // the player had looked at one that is closed, or has another park now
    auto openQuests = [](JournalAnimalArea& area) {
        const AnimalAreaData* data = DataOf(area.Id);
        return data ? data->questPack->GetAvailableQuestsCount() : 0;
    };
    bool stripe = true;
    auto addAll = [&](auto belongs) {
        for (JournalAnimalArea& area : Journal().GetJournalAnimalAreas()) {
            if (!belongs(area)) continue;
            AddAnimalArea(area, stripe, area.Unlocked ? openQuests(area) : 0);
            stripe = !stripe;
        }
    };
    addAll([&](JournalAnimalArea& area) { return area.Unlocked && openQuests(area) > 0; });
    addAll([&](JournalAnimalArea& area) { return area.Unlocked && openQuests(area) == 0; });
    addAll([&](JournalAnimalArea& area) { return !area.Unlocked; });
    if (emptyPanel) {
        if (!Journal().AnyLockedAnimalArea()) emptyPanel->sprite = stripe ? available_0 : available_1;
        emptyPanel->object->SetAsLastSibling();
    }
    if (currentKey.empty() && !IsEmpty()) FirstOrDefault().second->OnChoise();
    UIContainerWithPool::UpdateContainer();
}

void UIAnimalAreaContainer::AddAnimalArea(JournalAnimalArea& area, bool stripe, int openQuests) {
    UIAnimalAreaObject* item = Contains(&area) ? GetByOrigin(&area) : Add(&area);
    item->SetOrigin(&area);   // a new state of the game has areas of its own
    item->odd = stripe;
    item->parentContainer = this;
    item->panelImage->sprite = !area.Unlocked ? locked : stripe ? available_0
                                                                : available_1;
    if (currentKey.empty() && openQuests > 0) OnChoiseArea(area.Id);
    if (currentKey == area.Id) OnChoiseArea(area.Id);
}

void UIAnimalAreaContainer::OnChoiseArea(const std::string& key) {
    JournalAnimalArea* before = currentKey.empty() ? nullptr : Journal().GetAnimalArea(currentKey);
    JournalAnimalArea* area = Journal().GetAnimalArea(key);
    if (!area || !Contains(area)) return;
    if (before && before->Unlocked && Contains(before)) {
        UIAnimalAreaObject* item = GetByOrigin(before);
        item->panelImage->sprite = item->odd ? available_0 : available_1;
    }
    const AnimalAreaData* data = nullptr;
    if (area->Unlocked) {
        GetByOrigin(area)->panelImage->sprite = selected;
        data = DataOf(key);
        if (!data) return;
    }
    animalJournal->SetAnimalArea(data);
    animalJournal->object->SetActive(true);
    animalJournal->SetActive(true);
    animalJournal->UpdateQuests();
    currentKey = key;
}
