#include <algorithm>

#include "game/match3/board/EventManager.h"
#include "game/match3/powerups/firework/Firework.h"
#include "game/match3/powerups/firework/FireworkTargets.h"
#include "tests/game/match3/Level.h"

using Match3Engine::Constants;

static CellSign FireworkSign(int colour) { return With('x', {.id = Constants::GsChipType::Firework, .cornColor = colour}); }

TEST_CASE("a firework counts, and its rockets fly to what the other goals need") {
    LogBook log;
    Level level(
        "DCDCD\n"
        "CxECD\n"
        "EDCEB",
        {FireworkSign(0)});
    level.HoldFruit();
    level.Want(1, 1);
    level.Want(Constants::Firework, 1);
    Ref<Chip> firework = level.At(1, 1);
    CHECK(firework->id == 0);
    firework->SetLockDestroy(true);
    firework->OnMatch();
    level.Rest();
    CHECK(firework);
    firework->SetLockDestroy(false);
    firework->OnMatch();
    level.Rest();
    CHECK_FALSE(firework);
    CHECK(level.IsMet(Constants::Firework));
    CHECK(level.IsMet(1));   // the only one
    std::string rows = level.Rows();
    CHECK(std::ranges::count(rows, '-') == 4);   // with its own cell
    CHECK(log.Take() == "");                     // every effect was there
}

TEST_CASE("a firework that burns is gone in the end, also when lightning strikes it meanwhile") {
    Level level("*xBCDBB", {FireworkSign(0)});
    Ref<Chip> firework = level.At(1, 0);
    firework->OnMatch();
    level.field->GetCachedItems<Rainbow>().front()->ActivateForChips(0);
    level.Rest();
    level.world.RunFor(2);
    CHECK_FALSE(firework);
}

TEST_CASE("one rocket for each goal, more of the same when some are left, and else anywhere, but never twice in a cell") {
    struct Row {
        const char* rows;
        std::vector<int> goals;
        std::string hit;   // in the order of the alphabet; ? for any
    };
    for (auto& [rows, goals, hit] : {Row{"ABBCB\nCxCAC", {1}, "BBB"},
                                     {"ABCCE\nCxCAC", {1}, "B??"},
                                     {"ABCDE\nFxFAF", {1, 2, 3, 4}, "BCDE"},
                                     {"BxC", {Constants::Stone}, "??"}}) {   // three are not there
        CAPTURE(rows);
        Level level(rows, {FireworkSign(1)});
        for (int goal : goals) level.Want(goal, 9);
        level.At(1, 0)->destroing = true;   // it is about to send them
        std::vector<Slot*> targets = FireworkTargets::Choose(3);
        std::string found;
        for (const Slot* target : targets) {
            const int id = target->GetChip()->id;
            found += std::ranges::count(goals, id) > 0 ? static_cast<char>('A' + id) : '?';
        }
        std::ranges::sort(found, [](char a, char b) { return (a == '?') != (b == '?') ? b == '?' : a < b; });
        CHECK(found == hit);
        std::ranges::sort(targets);
        CHECK(std::ranges::adjacent_find(targets) == targets.end());
    }
}

TEST_CASE("fireworks come in until the level has as many as it wants") {
    Level level("vvv\nCCA\nBAC", {}, 6, [](FieldData& data) { data.cornSettings = {.chance = 100000, .max = 2}; });
    auto count = [&] { return level.field->GetCachedItemsCount(typeid(Firework)); };
    CHECK(ChipSet::HasChip(Constants::GsChipType::Firework));
    for (int i = 0; i < 2; ++i) {
        for (auto& chip : std::vector(level.field->allChips)) chip->HideChip();
        level.Rest();
        CHECK(count() == 2);
        CHECK_FALSE(ChipSet::HasChip(Constants::GsChipType::Firework));
    }
}
