#include <doctest/doctest.h>

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/ui/UIText.h"
#include "game/devtools/testpopup/DebugWidgets.h"
#include "game/events/tournaments/UITournamentTestUsersData.h"

TEST_CASE("an invented leaderboard has its ranks in order, and the player once") {
    World world;
    for (int round = 0; round < 20; ++round) {
        const auto board = Tournaments::UI::UITournamentTestUsersData::NewTestData(100);
        REQUIRE((board.totalCount == 100 && board.list.size() == 100));
        CHECK((board.list[0].id % 100 == 0 && board.list[0].id <= 500));
        CHECK((board.list.front().score == 900 && board.list.back().score == 9 && board.list.back().rank == 100));
        CHECK(std::ranges::count_if(board.list, [](auto& user) { return user.mine; }) == 1);
    }
    CHECK(Tournaments::UI::UITournamentTestUsersData::NewTestUserData(700).size() == 700);   // people come again
}

TEST_CASE("frames are counted while time runs") {
    World world;
    auto* text = NewObject("Text")->Add<UIText>();
    auto* counter = text->object->Add<FpsCounterC>();
    counter->Text = text;
    world.Frame(0.02f);
    CHECK_FALSE(text->IsEnabled());   // without settings it is a player's game
    text->SetEnabled(true);
    counter->isEnable = true;
    world.clock.SetScale(0);
    world.RunFor(1);
    CHECK(text->text == "");
    world.clock.SetScale(1);
    world.RunFor(1.1f, 0.02f);
    CHECK(text->text == "FPS - 50.00");
}
