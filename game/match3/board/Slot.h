#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/animation/Tween.h"
#include "game/match3/board/AbilityRoot.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/board/IInputHandler.h"

class Block;
class Chip;
class ChipBehaviour;
class Collector;
class ColoredItem;
class Jelly;
class Obstacle;
class Portal;
class SlotForChip;
class SlotGravity;
class Sprite;
class SpriteRenderer;
class Transporter;
enum class BoosterType;
enum class ListenerType { MatchIn, ExplodeIn, MatchNear, ExplodeNear };

// A cell of the board. Touches, matches and explosions arrive here and go on to what lies in the cell: its block, its
// chip, its layers, the grass below. It knows its neighbours, as far as no wall stands between them.
class Slot : public AbilityRoot, public IInputHandler {
 public:
    Ref<SpriteRenderer> slotIllumination;   // the highlight of a selected cell
    bool passable = false;                  // chips fall through without stopping here
    bool locked = false;                    // it holds its chip: no falling, no swap
    bool gravity = true;                    // chips may fall into it and through it
    bool simpleBack = false;                // a chequerboard, else the background follows the missing neighbours
    int x = 0, y = 0;                       // row 0 is the bottom
    BusyCounter waitChip;                   // kept free for a chip on its way: auto kept = slot->waitChip.Hold()
    Ref<Sprite> typeAsprite, typeBsprite;
    std::vector<Ref<Sprite>> sprites;   // in the order of Utils::SimpleSideMask, as the rims
    Ref<SpriteRenderer> rim;            // the frame's inner edge, which lies over the neighbours
    std::vector<Ref<Sprite>> rimSprites;

    Ref<Slot> topSlot, bottomSlot, leftSlot, rightSlot;
    Ref<Slot> topLeftSlot, topRightSlot, bottomLeftSlot, bottomRightSlot;
    bool topWall = false, bottomWall = false, leftWall = false, rightWall = false;
    bool initialized = false;
    Ref<SlotForChip> slotForChip;
    Ref<SlotGravity> slotGravity;

    // --- neighbours
    Slot* GetNearSlot(Side side) const;
    Slot* operator[](Side side) const { return GetNearSlot(side); }
    void SetNearSlot(Side side, Slot* slot);
    bool GetWall(Side side) const;
    void SetWall(Side side);   // cuts the links there in both directions, and across a corner with two walls
    void Initialize();         // once: finds its neighbours and its background
    void ReInitialize();

    // --- what lies here
    Chip* GetChip() const;
    void SetChip(Chip* chip);
    ColoredItem* GetColoredItem() const;
    Block* GetBlock() const { return _block; }
    void SetBlock(Block* block);
    Jelly* GetJelly() const { return _jelly; }
    void SetJelly(Jelly* jelly);
    Obstacle* GetObstacle() const { return _obstacle; }
    void SetObstacle(Obstacle* obstacle);
    Collector* GetCollector() const { return _collector; }
    void SetCollector(Collector* collector);
    Portal* GetPortal() const { return _portal; }
    void SetPortal(Portal* portal);
    Transporter* GetTransporter() const { return _transporter; }
    void SetTransporter(Transporter* transporter);

    // --- hits
    void ProcessMatch(bool near, bool destroyChip, bool ignoreFrame);   // once a frame, unless that does not count
    void ProcessMatchNear(int nearId);                                  // tells the four neighbours
    // For what takes its cells one after another: their neighbours are told at the end, all in one frame, after every
    // cell was marked. The chip's id when they should be; none when something held the match up.
    std::optional<int> ProcessMatchAlone();
    void MarkMatched();   // it hears of no match beside it in this frame
    void ProcessExplode(Interact::Explosion type);
    bool ProcessBooster(BoosterType booster);   // true: something took the blow

    // --- touches
    void OnPointerDown(IHandlerVisitor& visitor) override { OnPressDown(visitor); }
    void OnPointerUp(IHandlerVisitor& visitor) override { OnPressUp(visitor); }
    void OnPointerClick(IHandlerVisitor& visitor) override;
    void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) override;
    void OnPointerMove(IHandlerVisitor& visitor, Vec3 position) override { OnMove(visitor, position); }

    // --- highlight
    void ShowSelection(float duration = 0, float delay = 0);
    void HideSelection(float duration = 0, float delay = 0);

    // --- behaviours that listen to this cell, by their priority
    void AddListener(ListenerType type, ChipBehaviour* behaviour);
    void RemoveListener(ListenerType type, ChipBehaviour* behaviour);
    void DispatchListeners(ListenerType type, std::string_view message);   // spare

    int X() const override { return x; }
    int Y() const override { return y; }
    int GetInstanceLayer() const override;
    void SetInstanceLayer(int layer) override;   // a cell has no place of its own in the order: an error
    AbilityRoot* GetRoot() const override;       // and no root
    void SetRoot(AbilityRoot* root) override;

    bool DoMatch() override { return true; }
    bool DoExplode(Interact::Explosion type) override;
    bool DoMatchNear(int nearId) override;
    void DoFocused() override {}
    void DoUnocused() override {}
    bool DoPressDown(IHandlerVisitor& visitor) override;
    bool DoPressUp(IHandlerVisitor&) override { return true; }
    bool DoClick(IHandlerVisitor& visitor) override;
    bool DoSwap(IHandlerVisitor& visitor, Side swapSide) override;
    bool DoMove(IHandlerVisitor&, Vec3) override { return true; }

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    void ChooseBackground();
    void CoverCorners();
    std::optional<int> MatchChip();
    void CutLink(Side side);
    void Highlight(float from, float to, float duration, float delay);

    Ref<SpriteRenderer> _sr;
    Ref<Jelly> _jelly;
    Ref<Block> _block;
    Ref<Obstacle> _obstacle;
    Ref<Collector> _collector;
    Ref<Portal> _portal;
    Ref<Transporter> _transporter;
    std::array<std::vector<Ref<ChipBehaviour>>, 4> listeners;
    int64_t _lastMatchFrame = -1, _lastMatchNearFrame = -1;
    Tween _selectionTweener;
};
