#include "game/quests/journal/UINotificationController.h"

#include "game/park/business/BuildManager.h"
#include "game/quests/journal/AnimalAreaController.h"
#include "game/quests/journal/JournalController.h"
#include "game/ui/badges/UINotificationBaseController.h"

UINotificationController::UINotificationController() {
    if (auto* before = Instance()) _objectsList = static_cast<UINotificationController*>(before)->_objectsList;

    Notifier* all = Grow(Names::MainJournal, nullptr);
    Grow(Names::JournalNode, Grow(Names::JournalMenu, all));
    Notifier* businesses = Grow(Names::BusinessMenu, all);
    Notifier* areas = Grow(Names::AreasMenu, all);
    if (auto* known = AnimalAreaController::Instance())
        for (auto& area : known->animalAreas) Grow(Names::AreasNode, areas, area.key);
    if (auto* manager = Business::BuildManager::Instance())
        for (auto& item : manager->items) Grow(Names::BusinessNode, businesses, item->name);
}

UINotificationBaseController::Notifier* UINotificationController::Grow(Names name, Notifier* parent, std::string specialID) {
    return &_notificationsList.emplace_back(Notifier{name, std::move(specialID), parent});
}

void UINotificationController::Init() {
    auto* quests = Quests::QuestSystem::Instance();
    auto* chapter = quests ? quests->GetCurrentChapter() : nullptr;
    if (auto* day = chapter ? chapter->GetCurrentDay() : nullptr) AddNotifier(Names::JournalNode, day->GetAvailableQuestsCount(), {});
    if (quests)
        for (auto& pack : quests->AnimalAreaPacks) AddNotifier(Names::AreasNode, pack->GetAvailableQuestsCount(), pack->Id);
    if (auto* manager = Business::BuildManager::Instance())
        for (auto& item : manager->items)
            if (item->Ready()) AddNotifier(Names::BusinessNode, 1, item->name);
}

static bool IsOpen(std::string_view area) {
    auto* known = JournalController::Instance()->GetAnimalArea(area);
    return known && known->Unlocked;
}

void UINotificationController::AddNotifier(Names name, int value, std::string_view specialID) {
    if (name != Names::AreasNode || IsOpen(specialID)) UINotificationBaseController::AddNotifier(name, value, specialID);
}
