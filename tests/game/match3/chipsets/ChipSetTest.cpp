#include <map>

#include "game/match3/chipsets/ChipsetResource.h"
#include "game/match3/chipsets/CountWeightChipset.h"
#include "tests/game/match3/Board.h"

static std::map<int, int> Draw(IChipset& chips, int times) {
    std::map<int, int> drawn;
    for (int i = 0; i < times; ++i) ++drawn[chips.GetRandomChipId()];
    return drawn;
}

TEST_CASE("chips that all draw by weight") {
    World world;
    ChipsetResource resource;
    resource._items = {{0, 1}, {1, 1}, {2, 0}};
    auto chips = resource.GetChipSet();
    chips->AddExtraChip(7, 50);
    chips->AddExtraChip(7, 2);
    auto drawn = Draw(*chips, 8000);
    CHECK(drawn[7] == doctest::Approx(4000).epsilon(0.05));
    CHECK(drawn[1] == doctest::Approx(2000).epsilon(0.07));
    CHECK(drawn[2] == 0);
    chips->SetProbability(0, 0.5f);
    CHECK(chips->GetProbability(0) == 0.5f);
    for (int num : {7, 0, 1, 2, 5}) chips->RemoveChip(num);
    CHECK(chips->GetRandomChipId() == 0);   // an empty set does no harm
}

TEST_CASE("chips that keep the colours of the board near their weights") {
    World world;
    LogBook log;
    CountWeightChipset chips;
    for (int colour : {0, 1, 2}) chips.AddChip(colour, 1);
    chips.AddChip(1, 90);
    CHECK(log.Take() == "Item 1 try change weight in CountWeightChipset(Chips).\n");
    for (int i = 0; i < 9; ++i) chips.OnCreate(0);
    chips.GetRandomSimpleChipId();
    auto drawn = Draw(chips, 3000);
    CHECK(drawn[0] == 0);   // there are more than enough
    CHECK(drawn[1] == doctest::Approx(1000).epsilon(0.15));
    chips.AddExtraChip(7, 1000);
    CHECK(Draw(chips, 5000)[7] == doctest::Approx(1000).epsilon(0.15));   // one of five, whatever its weight
    for (int i = 0; i < 9; ++i) chips.OnDestroy(0);
    chips.OnDestroy(99);
    CHECK(chips.GetProbability(1) == 1);
}
