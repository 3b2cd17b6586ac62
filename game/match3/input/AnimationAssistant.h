#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/base/Curve.h"
#include "engine/scene/World.h"
#include "game/match3/board/Side.h"

class Chip;
class Slot;

// Moves chips for the player: two that trade places, and back again when nothing came of it; a long line that becomes a
// bomb; things that fly from the board to where they are counted.
class AnimationAssistant : public Component {
 public:
    static inline WorldValue<Ref<AnimationAssistant>> main;

    bool swaping = false;        // a swap is under way
    bool forceSwap = false;      // every swap stands
    float swapDuration = 0.1f;   // seconds, and as long back again
    Curve collectChipFlyCurve, rainbowXFlyCurve, rainbowYFlyCurve, collapseChipCurve;
    std::function<bool(Chip& swapped, Chip& target)> SwapChecker;   // a lesson allows only what it teaches

    // --- swaps
    // The player's wish. SwapAnswer::AskSwap says beforehand what comes of it.
    void SwapChipTo(Chip* swappedChip, Side swapSide);
    bool IsTaught(Chip& swapped, Chip& target) const;   // no lesson forbids it
    void SwapChipsHandler(Chip* swappedChip, Chip* targetChip, Side swapSide);
    void FakeSwapHandler(Chip* swappedChip, Side swapSide);   // it tries, and cannot
    Routine SwapTwoItemRoutine(Ref<Chip> swappedChip, Ref<Chip> targetChip, Side swapSide);
    Routine SwapOneItemRoutine(Ref<Chip> swappedChip, Ref<Slot> targetSlot, Side swapSide);
    void SwapTwoItemNow(Chip* a, Chip* b);   // their cells only; they stay where they are seen

    // The chips fly together at a cell, which gets a bomb; all chips of the line are matched.
    void CollapseChipsToBomb(int radius, int x, int y, const std::vector<Chip*>& collapseChips,
                             const std::vector<Chip*>& allChips);

    // --- flights; each returns the seconds until it ends
    struct Flight {
        Vec3 punchVec;          // it swings out there first
        float rotate = 0;       // degrees that it turns to meanwhile; 0: it stays as it is
        float startScale = 0;   // 0: as it is
        float upScale = 1, endScale = 1;
        bool fade = false;   // in the end
        float speed = 8;     // units of the world a second
    };
    float CollectElemFlyTo(SceneObject* elem, Vec3 pos, const Flight& flight);
    float CollectCoinFlyTo(SceneObject* chip, Vec3 pos, Vec3 punchVec, float speed);
    float NewRainbowFlyTo(SceneObject* elem, Vec3 pos, float startScale, float endScale, float flySpeed);

    // --- names of clips; a slanted side is an error
    static std::string_view GetSwapAnimation(Side side);
    static std::string_view GetSwapAnimationOposite(Side side);
    static std::string_view GetFakeSwapAnimation(Side side);
    void ShowSwapEffect(Vec3 swappedPosition, Side swapSide);

    void WhenCreated() override;

 private:
    Routine Carry(Ref<Chip> chip, Vec3 from, Vec3 to, Ref<Chip> opposite);
    Routine CollapseRoutine(int radius, Ref<Slot> center, std::vector<Ref<Chip>> collapseChips,
                            std::vector<Ref<Slot>> slots);
};
