#include "game/economy/offers/ABTestController.h"
#include "tests/game/Game.h"

TEST_CASE("an account belongs to the same group for ever") {
    struct Row {
        const char *account, *scenario;
        int variant;
    };
    for (const Row& row : {Row{"", "halves", 0}, Row{"12345", "halves", 0}, Row{"12349", "halves", 0}, Row{"12350", "halves", 1}, Row{"12399", "halves", 1},
                           Row{"no number 77", "halves", 0}, Row{"99", "few", 0}, Row{"15", "few", 1}, Row{"99", "nothing of that name", 0}}) {
        CAPTURE(row.account);
        Game game;
        GlobalStorageController::Instance().LocalStorage.SaveGameId(row.account);
        ABTestController groups;
        groups.scenarios = {{"halves", {49, 99}}, {"few", {9, 19}}};   // most players are in no group of "few"
        CHECK(groups.GetVariant(row.scenario) == row.variant);
    }
}
