#include "engine/base/Describe.h"
#include "game/park/business/BuildManager.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/journal/JournalController.h"
#include "game/ui/badges/UINotification.h"
#include "game/ui/badges/UINotificationController.h"
#include "tests/game/Game.h"

using Names = UINotificationNames::Names;

namespace {

// Three quests for today, and two in each of two animal areas, of which one is open.
struct Badges : Game {
    Quests::QuestSystem* quests;
    std::map<Names, Ref<UINotification>> badges;

    Badges() {
        quests = Quests::QuestSystem::CreateInstance(true);
        auto& chapter = *quests->Chapters.emplace_back(std::make_unique<Quests::Chapter>());
        quests->CurrentChaperId = chapter.Id = "training";
        chapter.CurrentDayId = 1;
        Fill(*chapter.Days.emplace_back(std::make_unique<Quests::Day>(1, &chapter)), 3);
        for (const char* area : {"zebras", "pandas"}) {
            auto& pack = *quests->AnimalAreaPacks.emplace_back(std::make_unique<Quests::AnimalAreaPack>());
            pack.Id = area;
            Fill(pack, 2);
        }
        Start();
        (*this)->Journal()->GetJournalAnimalAreas() = {{"zebras", true}, {"pandas"}};
        for (Names name : {Names::MainJournal, Names::JournalMenu, Names::AreasMenu}) AddBadge(name);
        world.Frame(0.1f);
    }
    void Fill(Quests::BaseQuestPack& pack, int count) {
        for (int i = 0; i <= count; ++i) {
            pack.Quests.push_back(quests->AllQuests.emplace_back(std::make_unique<Quests::Quest>()).get());
            pack.Quests.back()->Status = i == count ? Quests::Quest::State::Locked : i ? Quests::Quest::State::Available
                                                                                       : Quests::Quest::State::Building;
        }
    }
    void AddBadge(Names name) {
        SceneObject* button = NewObject("Button");
        button->SetActive(false);
        auto* badge = button->Add<UINotification>();
        badges[name] = badge;
        badge->notificationName = name;
        badge->notifier = NewObject("Badge", button);
        badge->number = badge->notifier->Add<UIText>();
        button->SetActive(true);
    }
    std::string Shown(Names name) { return badges[name]->notifier->IsActive() ? badges[name]->number->text : ""; }
};

}   // namespace

TEST_CASE("badges count what waits behind their buttons, until the player has looked") {
    Badges game;
    CHECK(game.Shown(Names::MainJournal) == "3");   // no area was open when the game began
    UINotificationController tree;                  // a new state of the game
    tree.Init();
    CHECK(game.Shown(Names::JournalMenu) == "3");
    CHECK(game.Shown(Names::AreasMenu) == "2");
    CHECK(game.Shown(Names::MainJournal) == "5");
    tree.RemoveNotifier(Names::JournalNode, "");
    CHECK(game.Shown(Names::JournalMenu) == "");
    CHECK(game.Shown(Names::MainJournal) == "2");
    tree.AddNotifier(Names::AreasNode, 5, "pandas");
    tree.AddNotifier(Names::BusinessNode, 5, "");
    CHECK(game.Shown(Names::MainJournal) == "2");
    tree.AddNotifier(Names::JournalNode, 1, "");
    CHECK(game.Shown(Names::JournalMenu) == "!");
}
