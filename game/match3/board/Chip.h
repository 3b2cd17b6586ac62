#pragma once

#include <string>
#include <string_view>

#include "engine/animation/Tween.h"
#include "engine/base/Event.h"
#include "game/match3/board/AbilityRoot.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/board/IBoardStep.h"

class ArtRootComponent;
class ChipAnimations;
class ClipPlayer;
class Slot;
class SlotForChip;

// Whatever stands in a cell: fruit, power-ups, the park's odd things. The cells decide who belongs where; the chip
// travels to its cell by itself, lands there exactly, and counts as busy on the way.
class Chip : public AbilityRoot, public IBoardStep {
 public:
    enum class PowerupType { None, Bomb, Rainbow, SwapRocket };
    enum class BonusType { None, Bonus, Trash, Coin };

    static constexpr float acceleration = 25, velocityLimit = 18;   // units of the world, seconds
    static constexpr const char* EMPTY_CHIP_TYPE = "Empty";
    static constexpr const char* BERRY_CHIP_TYPE = "Berry";
    static constexpr const char* LIZARD_CHIP_TYPE = "Lizard";
    static constexpr const char* JUICE_CHIP_TYPE = "Juice";
    static constexpr const char* ACORN_CHIP_TYPE = "Nut";
    static constexpr const char* CAP_CHIP_TYPE = "FM";
    static constexpr const char* FIREWORK_CHIP_TYPE = "Firework";

    // --- what it is; from its template
    int id = 0;        // its colour, or its kind among the goals
    int powerId = 0;   // sets what it is worth in a line
    PowerupType powerup = PowerupType::None;
    BonusType bonus = BonusType::None;
    bool friable = false;                // a match next to it destroys it
    bool explosionStressEnable = true;   // explosions may push it
    Vec3 defScale{1, 1, 1};              // it eases back to this size
    Ref<SceneObject> artRoot;
    Ref<ArtRootComponent> artRootComponent;
    Ref<ChipAnimations> animations;

    // --- how it is
    std::string chipType = "None";
    Ref<SlotForChip> parentSlot;   // whose cell it belongs to; none off the board
    Ref<SlotForChip> prevSlot;     // whose it left last
    Ref<ClipPlayer> animController, childAnimController;
    bool collapseToPowerup = false;   // it is being merged into a power-up
    // A routine that moves the chip by itself holds this: the chip does not fly home meanwhile, and nobody swaps it.
    //   auto carried = chip->swappingAnim.Hold();
    BusyCounter swappingAnim;
    bool swapping = false;
    bool matching = false;   // a match destroys it
    bool move = false;       // on its way to its cell
    bool destroing = false;
    int movementID = 0;   // the younger, the higher
    Vec3 impuls;
    Event<Chip*> OnParentDestination;   // it has landed

    bool IsDestroing() const { return destroing; }
    float Velocity() const { return velocity; }   // spare
    bool IsFocused() const { return _focused; }   // spare
    bool IsMatcheble() const;   // now, as part of a line
    bool RestsInItsCell() const;
    int GetPotencial() const { return GetPotencial(powerId); }
    static int GetPotencial(int powerId);

    void ParentRemove();   // leaves its cell
    void HideChip();       // gone without a sound or a goal
    // Asks its behaviours to end it, once: those that have the operation "DestroyChipFunction". Without one it stays.
    virtual void DestroyChip(bool notify);
    void ActivatePowerupNow();

    void AddImpulse(Vec3 impulse, float delay);   // spare
    virtual float PlayImpulse(Vec3 direction, float force, float duration);   // returns the seconds that it takes
    // A hint, until something happens on the board. One that should be moved leans to its partner.
    void Flashing(int eventCount, Side partner = Side::Null);
    void StopFlashing();
    void Animating(bool value);   // holds the session's `animate`

    // What the level's cell says of this chip, for kinds that need more than their template.
    virtual void ReadCell(const CellData& /*cell*/) {}
    // It lies in that cell now. What the level asks for may be impossible: say so in the log and hide it.
    virtual void WhenPlaced() {}
    // A stretch of the board's time. Kinds add their own after this.
    void Step(float seconds) override;

    int X() const override;   // of its cell, or of the last one; -1 when it never had one
    int Y() const override;
    int GetInstanceLayer() const override;
    void SetInstanceLayer(int layer) override;
    AbilityRoot* GetRoot() const override;
    void SetRoot(AbilityRoot*) override {}

    bool DoMatch() override;
    bool DoExplode(Interact::Explosion type) override;
    bool DoMatchNear(int nearId) override;
    void DoFocused() override { _focused = true; }
    void DoUnocused() override { _focused = false; }
    bool DoPressDown(IHandlerVisitor&) override { return true; }
    bool DoPressUp(IHandlerVisitor&) override { return true; }
    bool DoClick(IHandlerVisitor& visitor) override;
    bool DoSwap(IHandlerVisitor& visitor, Side swapSide) override;
    bool DoMove(IHandlerVisitor&, Vec3) override { return true; }

    void WhenCreated() override;   // kinds call these three first
    void WhenDisabled() override;
    void WhenDestroyed() override;

 protected:
    void FindParts();

 private:
    static std::string_view FlashingClip(Side partner);
    const Slot* Cell() const;   // or the last one
    void Travel(float seconds);
    void Land();

    float velocity = 0;
    bool _focused = false;
    std::string_view _flashing;   // its clip
    Ref<Slot> lastCell;
    BusyHold falling, _animating;
    Tween _impulseAnimation;
};
