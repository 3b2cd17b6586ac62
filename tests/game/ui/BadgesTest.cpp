#include "engine/base/Describe.h"
#include "game/park/business/BuildManager.h"
#include "game/quests/journal/JournalController.h"
#include "game/quests/journal/UINotificationController.h"
#include "game/ui/badges/UINotification.h"
#include "tests/game/Game.h"

using Names = UINotificationNames::Names;

namespace {

// Three quests for today, and two in each of two animal areas, of which one is open.
struct Badges : Game {
    std::map<Names, Ref<UINotification>> badges;

    Badges()
        : Game({{"settings/JournalData.json", R"({"type": "AnimalAreasObject", "JournalAnimalAreas": [{"Id": "zebras"}, {"Id": "pandas"}]})"},
                {"settings/quests.xml", "<story><mainstory><chapter id='training'><day>" + Quests(3) + "</day></chapter></mainstory><animalareas><animalarea id='zebras'><quests>" +
                                            Quests(2) + "</quests></animalarea><animalarea id='pandas'><quests>" + Quests(2) + "</quests></animalarea></animalareas></story>"}}) {
        Start();
        (*this)->Journal()->UnlockAnimalArea("zebras");
        for (Names name : {Names::MainJournal, Names::JournalMenu, Names::AreasMenu}) AddBadge(name);
        world.Frame(0.1f);
    }
    // So many, and one that waits for the first of them.
    std::string Quests(int count) {
        std::string all, last = std::to_string(++made);
        for (int i = 0; i < count; ++i) all += fmt::format("<quest id='{}' questsOnStart='' questsOnFinish='{}'/>", ++made, i ? "" : last);
        return all + "<quest id='" + last + "' questsOnStart='' questsOnFinish=''/>";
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
    static inline int made = 0;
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
