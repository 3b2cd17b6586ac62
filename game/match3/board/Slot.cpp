/*
 * A cell of the board knows its eight neighbours and its walls, picks its background from them,
 * and passes matches, blasts and touches on to what lies on it. Initialize takes the links from
 * the board and clears the walls, so SetWall has to come after it and cuts links from both ends.
 * Matches and touches ask the block before the chip, while ProcessExplode and ProcessBooster turn
 * to the block last. Two frame stamps, one for direct matches and one for matches next door, keep
 * a cell from reacting repeatedly within a frame.
 */
#include "game/match3/board/Slot.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/SlotGravity.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Obstacle.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/belt/Transporter.h"
#include "game/match3/pieces/flower/ColoredItem.h"

using Match3Engine::Constants;

DESCRIBE(Slot) {
    type.Base<AbilityRoot>();
    type.Fields<&Slot::slotIllumination, &Slot::passable, &Slot::locked, &Slot::gravity, &Slot::simpleBack,
                &Slot::typeAsprite, &Slot::typeBsprite, &Slot::sprites, &Slot::rim, &Slot::rimSprites>();
}

// A cell may lack the chip holder or the sprite: GetChip then gives null, and ChooseBackground
// does nothing.
void Slot::WhenCreated() {
    slotForChip = Get<SlotForChip>();
    slotGravity = Get<SlotGravity>();
    _sr = Get<SpriteRenderer>();
}
// The board can be gone before its cells, hence the test; otherwise allSlots would keep an entry
// for a cell that no longer exists.
void Slot::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) std::erase(board->allSlots, Ref<Slot>(this));
}

// --- neighbours

// One row for each side that a cell has a neighbour on.
static Ref<Slot> Slot::*const kLinks[] = {nullptr,
                                          &Slot::topSlot,
                                          &Slot::bottomSlot,
                                          &Slot::rightSlot,
                                          &Slot::leftSlot,
                                          &Slot::topRightSlot,
                                          &Slot::topLeftSlot,
                                          &Slot::bottomRightSlot,
                                          &Slot::bottomLeftSlot};
// The side's number is the row in kLinks, so the table has to keep the order of the enum:
// Side::Right is 3 and finds rightSlot. Null, or a number past the table, gives no link.
static Ref<Slot> Slot::*LinkOf(Side side) {
    auto index = static_cast<size_t>(side);
    return index < std::size(kLinks) ? kLinks[index] : nullptr;
}
// Only straight sides can have a wall; for slanted ones GetWall is false and SetWall raises no
// flag.
static bool Slot::*WallOf(Side side) {
    switch (side) {
        case Side::Top: return &Slot::topWall;
        case Side::Bottom: return &Slot::bottomWall;
        case Side::Left: return &Slot::leftWall;
        case Side::Right: return &Slot::rightWall;
        default: return nullptr;
    }
}

Slot* Slot::GetNearSlot(Side side) const {
    auto link = LinkOf(side);
    return link ? (this->*link).Get() : nullptr;
}
void Slot::SetNearSlot(Side side, Slot* slot) {
    if (auto link = LinkOf(side)) this->*link = slot;
}
bool Slot::GetWall(Side side) const {
    auto wall = WallOf(side);
    return wall && this->*wall;
}

// The neighbour's link back goes first, because once our own link is cleared the neighbour can't
// be reached from here.
void Slot::CutLink(Side side) {
    if (Slot* near = GetNearSlot(side)) near->SetNearSlot(Utils::MirrorSide(side), nullptr);
    SetNearSlot(side, nullptr);
}

// Walls add up over several calls, so all sides are looked at again each time. A slanted link
// falls only when both sides next to it are walled: top and right together cut TopRight, top alone
// leaves it. The neighbour loses its link but gets no wall flag of its own, and the background is
// not chosen anew.
void Slot::SetWall(Side side) {
    if (auto wall = WallOf(side)) this->*wall = true;
    for (Side straight : Utils::straightSides)
        if (GetWall(straight)) CutLink(straight);
    for (Side slanted : Utils::slantedSides)
        if (GetWall(Utils::SideHorizontal(slanted)) && GetWall(Utils::SideVertical(slanted))) CutLink(slanted);
}

// A second call does nothing, which keeps walls that were set since. The background is chosen
// while the links are still whole, so walls don't count as missing neighbours.
void Slot::Initialize() {
    if (initialized) return;
    for (Side side : Utils::allSides) SetNearSlot(side, FieldAssistant::main->GetNearSlot(x, y, side));
    topWall = bottomWall = leftWall = rightWall = false;
    ChooseBackground();
    initialized = true;
}
// This brings back links that walls had cut and forgets the walls themselves; whoever still needs
// them has to call SetWall again.
void Slot::ReInitialize() {
    initialized = false;
    Initialize();
}

void Slot::ChooseBackground() {
    if (!_sr) return;
    if (simpleBack) {
        // A chequered pattern: cell (2, 3) has the odd sum 5 and takes typeBsprite, its neighbour
        // (3, 3) takes typeAsprite.
        _sr->sprite = (x + y) % 2 == 0 ? typeAsprite : typeBsprite;
        return;
    }
    // One bit for each straight side without a neighbour. A cell in the top left corner of a full
    // board gets LEFT_TILE | TOP_TILE, and the place of that sum in SimpleSideMask is the index
    // into both sprites and rimSprites, which therefore must follow its order.
    int missing = (leftSlot ? 0 : Utils::LEFT_TILE) | (topSlot ? 0 : Utils::TOP_TILE) |
                  (rightSlot ? 0 : Utils::RIGHT_TILE) | (bottomSlot ? 0 : Utils::BOTTOM_TILE);
    auto found = std::find(Utils::SimpleSideMask.begin(), Utils::SimpleSideMask.end(), missing);
    auto index = static_cast<size_t>(found - Utils::SimpleSideMask.begin());
    if (index < sprites.size()) _sr->sprite = sprites[index];
    if (rim && index < rimSprites.size()) rim->sprite = rimSprites[index];
    CoverCorners();
}

// Between two neighbours a cell is missing across the corner: the frame turns inwards. Or there is one and no neighbour
// beside it: two frames touch, and the lower cell covers the place. What covers it is drawn for a corner on the left.
void Slot::CoverCorners() {
    if (!rim) return;
    // Covers from an earlier call go first, or ReInitialize would pile them up. The loop walks a
    // copy, as destroying children can change the list itself.
    for (SceneObject* old : std::vector(rim->object->Children())) DestroyNow(old);
    const float half = FieldAssistant::main->slotOffset / 2;
    for (Side side : Utils::slantedSides) {
        const auto right = static_cast<float>(Utils::SideOffsetX(side)), up = static_cast<float>(Utils::SideOffsetY(side));
        const bool isAcross = GetNearSlot(side);
        const bool isBeside = GetNearSlot(Utils::SideHorizontal(side)), isOver = GetNearSlot(Utils::SideVertical(side));
        std::string_view cover;
        if (!isAcross && isBeside && isOver) cover = up > 0 ? "FrameTurnAbove" : "FrameTurnBelow";
        if (isAcross && !isBeside && !isOver && up > 0) cover = "FrameTouch";
        SceneObject* shown = cover.empty() ? nullptr : ContentAssistant::main->GetItem(cover);
        if (!shown) continue;
        shown->SetParent(rim->object, Keep::LocalPlace);
        shown->SetLocalPosition({right * half, up * half, 0});
        // For a corner on the right the offset is 1 and the scale -1, which mirrors the picture;
        // on the left it stays as drawn.
        shown->SetLocalScale({-right, 1, 1});
    }
}

// --- what lies here

Chip* Slot::GetChip() const { return slotForChip ? slotForChip->GetChip() : nullptr; }

void Slot::SetChip(Chip* chip) {
    if (!slotForChip) return Log::Error("I cant have a chip!!! P.S. My name is {}", object->name);
    slotForChip->SetChip(chip);
}

// An empty cell and a chip of another kind both give null.
ColoredItem* Slot::GetColoredItem() const { return dynamic_cast<ColoredItem*>(GetChip()); }
// While a block is set, DoExplode reaches neither chip nor jelly, and touches go to the block
// alone.
void Slot::SetBlock(Block* block) { _block = block; }
void Slot::SetJelly(Jelly* jelly) { _jelly = jelly; }
void Slot::SetObstacle(Obstacle* obstacle) { _obstacle = obstacle; }
void Slot::SetCollector(Collector* collector) { _collector = collector; }
void Slot::SetPortal(Portal* portal) { _portal = portal; }
void Slot::SetTransporter(Transporter* transporter) { _transporter = transporter; }

// --- hits

void Slot::ProcessMatch(bool /*near*/, bool /*destroyChip*/, bool ignoreFrame) {
    int64_t frame = World::Current().clock.frame;
    if (!ignoreFrame && _lastMatchFrame == frame) return;
    // Stamped before anything is hit, so that a call coming back to this cell during the match is
    // stopped as well. A call with ignoreFrame passes the test but still leaves its stamp.
    _lastMatchFrame = frame;
    // A block that takes the match ends it here: the chip stays, the neighbours hear nothing and
    // OnMatch is not called.
    if (_block && _block->ProcessMatchIn()) return;
    if (auto id = MatchChip()) ProcessMatchNear(*id);
    OnMatch();
}

// Unlike ProcessMatch, this neither reads nor sets the frame stamp and tells no neighbours; the
// caller gets the id and can do that itself. Empty when the block took the match or MatchChip had
// nothing to report.
std::optional<int> Slot::ProcessMatchAlone() {
    if (_block && _block->ProcessMatchIn()) return {};
    auto id = MatchChip();
    OnMatch();
    return id;
}

// Its id, when the neighbours shall hear of it.
std::optional<int> Slot::MatchChip() {
    Chip* chip = GetChip();
    if (!chip) return {};
    const int id = chip->id;   // read before the match can end the chip
    const bool nearLocked = chip->LockMatchNear();
    // OnMatch stands first so that it runs even for a chip that keeps its neighbours out of it.
    return chip->OnMatch() && !nearLocked ? std::optional(id) : std::nullopt;
}

// For the rest of the frame ProcessMatch skips this cell unless told to ignore the frame, and
// matches next door pass it by.
void Slot::MarkMatched() { _lastMatchFrame = World::Current().clock.frame; }

// Neighbours are found by coordinates, not by links, so a wall does not shield them. Each hears of
// one match in a frame: if fruit 2 and then fruit 5 match beside it, only 2 arrives. Cells already
// matched in this frame are left out, but one whose own match comes later in the frame is not.
void Slot::ProcessMatchNear(int nearId) {
    int64_t frame = World::Current().clock.frame;
    static constexpr CellOffset straightSidesOffsets[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
    for (auto [dx, dy] : straightSidesOffsets) {
        Slot* near = FieldAssistant::main->GetSlot(x + dx, y + dy);
        if (!near || near->_lastMatchFrame == frame || near->_lastMatchNearFrame == frame) continue;
        near->_lastMatchNearFrame = frame;
        if (near->_block && near->_block->ProcessMatchNear(nearId)) continue;
        near->OnMatchNear(nearId);
    }
}

void Slot::ProcessExplode(Interact::Explosion type) {
    if (!OnExplode(type) && _block) _block->ProcessExplodeIn();
}
bool Slot::ProcessBooster(BoosterType) {
    // True when something took the hit. The kind of booster makes no difference: it counts as a
    // physical explosion.
    return OnExplode(Interact::Explosion::Physical) || (_block && _block->ProcessExplodeIn());
}

// Jelly is reached only in a cell without block and chip; a chip that refuses the blast does not
// pass it down.
bool Slot::DoExplode(Interact::Explosion type) {
    if (_block) return false;
    if (Chip* chip = GetChip()) return chip->OnExplode(type);
    return _jelly && _jelly->ProcessExplodeIn();
}
// Only a friable chip can answer false; an empty cell or any other chip counts as done.
bool Slot::DoMatchNear(int nearId) {
    Chip* chip = GetChip();
    return chip && chip->friable ? chip->OnMatchNear(nearId) : true;
}

// --- touches

void Slot::OnPointerClick(IHandlerVisitor& visitor) {
    if (_block)
        _block->OnPointerClick(visitor);
    else
        OnClick(visitor);
}
void Slot::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) {
    if (_block)
        _block->OnPointerSwap(visitor, swapSide);
    else
        OnSwap(visitor, swapSide);
}
bool Slot::DoPressDown(IHandlerVisitor& visitor) {
    visitor.OnPress(*this);
    return true;
}
bool Slot::DoClick(IHandlerVisitor& visitor) {
    if (Chip* chip = GetChip())
        chip->OnClick(visitor);
    else
        visitor.OnClick(this);
    return true;
}
bool Slot::DoSwap(IHandlerVisitor& visitor, Side swapSide) {
    if (Chip* chip = GetChip())
        chip->OnSwap(visitor, swapSide);
    else
        visitor.OnSwap(this, swapSide);
    return true;
}

// --- highlight

void Slot::Highlight(float from, float to, float duration, float delay) {
    SpriteRenderer* light = slotIllumination;
    if (!light) return;
    // In a chain of bombs many blasts light the same cell within one frame.
    const bool hasJustBegun = _selectionTweener.IsPlaying() && _selectionTweener.Elapsed() == 0;
    // The same request again is dropped, so the fade isn't restarted. The target needn't be
    // compared: the two callers fade 0 to 1 or 1 to 0, so the start tells them apart.
    if (hasJustBegun && _selectionTweener.Duration() == duration + delay && light->color.a == from) return;
    _selectionTweener.Kill();   // what it would end with is set anew below
    auto end = [light, to] { light->object->SetActive(to > 0); };
    // Without any time the end state is set at once: HideSelection(0, 0) gives alpha 0 and
    // switches the light off. Otherwise the start value already shows during the delay, so hiding
    // a dark cell lights it up first.
    light->color.a = duration + delay > 0 ? from : to;
    if (duration + delay <= 0) return end();
    light->object->SetActive(true);
    _selectionTweener = Tween::Fade(light, to, duration).After(delay).Then(light, end);
}
void Slot::ShowSelection(float duration, float delay) { Highlight(0, 1, duration, delay); }
void Slot::HideSelection(float duration, float delay) { Highlight(1, 0, duration, delay); }

// --- listeners

void Slot::AddListener(ListenerType type, ChipBehaviour* behaviour) {
    auto& list = listeners[static_cast<size_t>(type)];
    // Behaviours that are gone must leave before the sort, which asks every entry for its
    // priority.
    std::erase_if(list, [](auto& each) { return !each; });
    list.push_back(behaviour);
    // Lower priorities come first, and equal ones keep the order in which they were added. A
    // behaviour added twice is called twice, and RemoveListener takes out one entry at a time.
    std::stable_sort(list.begin(), list.end(), [](auto& a, auto& b) { return a->Priority() < b->Priority(); });
}
void Slot::RemoveListener(ListenerType type, ChipBehaviour* behaviour) {
    auto& list = listeners[static_cast<size_t>(type)];
    auto found = std::find(list.begin(), list.end(), Ref<ChipBehaviour>(behaviour));
    if (found != list.end()) list.erase(found);
}
void Slot::DispatchListeners(ListenerType type, std::string_view message) {
    // A copy is walked because a listener may add or remove others while it is called. One that is
    // removed meanwhile still gets this message if it exists.
    for (auto& behaviour : std::vector(listeners[static_cast<size_t>(type)])) {
        if (!behaviour) continue;
        // Asked before the call, since the message may end the behaviour.
        bool isLast = behaviour->StopDispatch();
        behaviour->object->Call(message);
        if (isLast) return;
    }
}

// --- the order of drawing

int Slot::GetInstanceLayer() const {
    // The cell borrows the layer of its chip, so the answer changes with what lies here; that is
    // why setting one below throws.
    Chip* chip = GetChip();
    return chip ? chip->GetLayer() : Constants::DEFAULT_RENDER_LAYER_ORDER;
}
void Slot::SetInstanceLayer(int) { throw std::logic_error("A cell has no place of its own in the order of drawing."); }
AbilityRoot* Slot::GetRoot() const { throw std::logic_error("A cell has no root."); }
void Slot::SetRoot(AbilityRoot*) { throw std::logic_error("A cell has no root."); }
