#include <doctest/doctest.h>

#include <algorithm>
#include <cstdio>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/ui/UICanvas.h"
#include "game/events/tournaments/UITournamentUsersContainer.h"
#include "tests/support/WorkTime.h"

using Tournaments::Network::TournamentLeaderBoardData;
using namespace Tournaments::UI;

// The leader board of the game's own window: six of its lines are seen.
struct CupBoard {
    World world;
    UITournamentUsersContainer* board = nullptr;

    CupBoard() {
        auto& assets = world.Part<Assets>();
        assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
        for (const char* bundle : {"resources", "characters", "ui_main", "uibundle"}) assets.LoadNow(bundle);
        auto* canvas = NewObject("Canvas")->Add<UICanvas>();
        board = Clone(assets.Get<SceneObject>("uibundle", "events/GuestCup")->Child("Panel/List"), canvas->object)->Get<UITournamentUsersContainer>();
        world.Frame(0.02f);
    }
    void Show(int people, int own) {
        TournamentLeaderBoardData data;
        for (int i = 0; i < people; ++i) data.list.push_back({.id = i, .rank = i + 1, .name = "Guest " + std::to_string(i), .score = people - i, .fb = std::to_string(i / 2), .mine = i == own});
        board->SetData(data);
        world.Frame(0.02f);
    }
    void ScrollTo(float place) {
        board->scrollrect->SetVerticalPosition(place);
        world.Frame(0.02f);
    }
    std::vector<UITournamentUser*> Lines() const {
        auto lines = board->scrollrect->content->object->GetAllBelow<UITournamentUser>();
        return {lines.begin(), lines.end()};
    }
    // The places that can be seen without a gap.
    bool Sees(int first, int last) const {
        for (int rank = first; rank <= last; ++rank)
            if (std::ranges::none_of(Lines(), [&](auto* line) { return line->Origin().rank == rank && line->object->IsActive(); })) return false;
        return true;
    }
    float OwnHeight() const {   // over the lower edge, in lines
        Vec3 view[4], own[4];
        board->selfPanel->viewport->WorldCorners(view);
        UIRect::Of(*board->selfPanel->object).WorldCorners(own);
        return (own[0].y - view[0].y) / (view[1].y - view[0].y) * 6;
    }
};

TEST_CASE("of a thousand who play for the cup there are lines for those that are seen, and the player's own never leaves") {
    CupBoard cup;
    cup.Show(1000, 400);
    CHECK(cup.Lines().size() <= 13);
    CHECK(cup.Sees(399, 404));
    CHECK(cup.board->selfPanel->Origin().rank == 401);

    cup.ScrollTo(1);
    CHECK(cup.Sees(1, 6));
    CHECK(cup.OwnHeight() == doctest::Approx(0).epsilon(0.01));
    cup.ScrollTo(0);
    CHECK(cup.Sees(995, 1000));
    CHECK(cup.OwnHeight() > 5);
    CHECK(cup.Lines().size() <= 13);

    cup.Show(3, 1);   // they all fit
    CHECK(cup.Sees(1, 3));
    CHECK_FALSE(cup.Sees(4, 4));
}

TEST_CASE("a leader board of a thousand scrolls within a millisecond a frame") {
    CupBoard cup;
    cup.Show(1000, 400);
    std::vector<double> frames;
    for (int i = 0; i <= 600; ++i) {
        frames.push_back(MillisecondsOf([&] {
            cup.board->scrollrect->SetVerticalPosition(1 - static_cast<float>(i) / 600);   // faster than a finger: two lines a frame
            cup.world.Frame(1 / 60.f);
        }));
    }
    std::ranges::sort(frames);
    const double median = frames[frames.size() / 2], slow = frames[frames.size() * 98 / 100];
    std::printf("leader board of 1,000, two new lines a frame: %.2f ms, 98%% below %.2f ms, without drawing\n", median, slow);
    CHECK(slow < kAllowance);
}

TEST_CASE("faces are fetched for those near the view, once for each, and a broken picture changes nothing") {
    CupBoard cup;
    int asked = 0;
    cup.world.Part<Http>().Answer("GET", "*picture*", [&](const HttpRequest&) { return ++asked, HttpReply{200, "no picture"}; });
    Log::Print(false);
    cup.Show(100, 40);
    const Ref<Sprite> face = cup.Lines().front()->avatar->sprite;
    cup.world.RunFor(0.5f);
    CHECK(asked == 13);
    CHECK(cup.Lines().front()->avatar->sprite == face);
    cup.ScrollTo(1);
    cup.world.RunFor(0.5f);
    const int before = asked;
    cup.ScrollTo(1 - 40 / 99.f);
    cup.world.RunFor(0.5f);
    CHECK(asked == before);
    Log::Print(true);
}
