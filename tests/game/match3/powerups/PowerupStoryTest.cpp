#include "tests/game/match3/powerups/PowerupBoard.h"

TEST_CASE("whatever goes off together, the board comes to rest, full") {
    for (uint64_t seed = 1; seed <= 30; ++seed) {
        CAPTURE(seed);
        PowerupBoard board(
            "vvvvvvv\n"
            ".0..1..\n"
            "..*..^.\n"
            "2..0..3\n"
            "...*...\n"
            ".^..1..\n"
            "..0..2.");
        board.world.random.Seed(seed);
        for (auto& slot : board.field->allSlots) slot->gravity = true;
        for (int touch = 0; touch < 4; ++touch) {
            Chip* chip = board.At(board.world.random.Below(7), board.world.random.Below(6));
            if (!chip) continue;
            if (auto* rocket = dynamic_cast<SwapRocket*>(chip))
                rocket->Activate(Utils::straightSides[static_cast<size_t>(board.world.random.Below(4))]);
            else if (auto* rainbow = chip->object->Get<Rainbow>())
                rainbow->ActivateForChips(board.world.random.Below(6));
            else
                chip->DestroyChip(true);
            board.world.RunFor(board.world.random.Between(0.f, 0.6f));
        }
        board.Settle();
        CHECK(board.IsAtRest());
        CHECK(board.Rows().find('-') == std::string::npos);
    }
}
