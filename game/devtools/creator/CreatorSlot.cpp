/*
 * Changes what a cell of the editor's board holds and keeps three things together: the pieces
 * under the cell's object, the cell's own flags and numbers, and the grids of the board's field.
 * MakeRoomFor clears what cannot share the cell with a new tenant; the Add methods do not call it,
 * so it has to come first. SetExist takes a cell out of the level and can bring its contents back,
 * while Empty removes them for good.
 */
#include "game/devtools/creator/CreatorSlot.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/UIText.h"
#include "game/core/GeneralSettings.h"
#include "game/devtools/creator/CreatorControlAssistant.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorItem.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/pieces/Acorn.h"
#include "game/match3/pieces/Cap.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/flowerbed/Flowerbed.h"
#include "game/match3/pieces/ground/Ground.h"
#include "game/match3/pieces/lizard/LizardHole.h"
#include "game/match3/powerups/Rainbow.h"

using Match3Engine::Constants;

DESCRIBE(CreatorSlot) {
    type.Base<Component>();
    type.Fields<&CreatorSlot::exist, &CreatorSlot::isBurnPoint, &CreatorSlot::isExitPoint, &CreatorSlot::hasGround,
                &CreatorSlot::GroundType, &CreatorSlot::hasFlowerbed, &CreatorSlot::color, &CreatorSlot::exploidType>();
}

static CreatorFieldAssistant& CreatorBoard() { return *CreatorFieldAssistant::main.Get(); }

Slot* CreatorSlot::Slot() const {
    if (!m_Slot) m_Slot = Get<::Slot>();
    return m_Slot;
}

void CreatorSlot::OnPointerClick(PointerEvent&) {
    auto* control = CreatorControlAssistant::Instance();
    if (!control) return;
    control->DoAction(*this);
    control->SetDelegate(control->currentDelegate);
}

SceneObject* CreatorSlot::Put(std::string_view templateName, std::string_view prefix) {
    SceneObject* made = ContentAssistant::main->GetItem(templateName, object->Position());
    if (!made) return nullptr;
    made->name = fmt::format("{}_{}x{}", prefix, X(), Y());
    made->SetParent(object, Keep::WorldPlace);
    return made;
}
void CreatorSlot::DestroyPiece(Component& piece) { DestroyNow(piece.object); }

// --- is it part of the level?

void CreatorSlot::SetExist(bool value) {
    const bool comesBack = value && !exist;
    exist = value;
    CreatorBoard().field->slots(X(), Y()) = value;
    ShowExistence();
    Slot()->ReInitialize();
    for (Side side : Utils::allSides)
        if (::Slot* near = CreatorBoard().GetNearSlot(X(), Y(), side)) near->ReInitialize();
    // This comes before ShowKept, whose AddChip reads ice and locks from the cell's data.
    if (comesBack && !CreatorBoard().DataOf(X(), Y()).exists) CreatorBoard().ForgetCell(X(), Y());   // whatever its file said, nobody has seen it
    if (comesBack) ShowKept();
    if (value) return;
    // Marked pieces are destroyed, the rest only hidden, while color, isBurnPoint and hasFlowerbed
    // stay set for ShowKept. The Ref is there because destroying one object can take a later
    // marker of the list with it.
    for (auto* marker : object->GetAllBelow<CreatorItem>(Inactive::Included))
        if (Ref<CreatorItem> item = marker) DestroyNow(item->object);
    for (SceneObject* piece : Pieces()) piece->SetActive(false);
}

// What it was before it went, until the level is saved without it.
void CreatorSlot::ShowKept() {
    for (SceneObject* piece : Pieces()) piece->SetActive(true);
    if (isBurnPoint) CreateBurnPoint();
    // AddFlowerbed does nothing while hasFlowerbed is set, so the flag is lowered for the call.
    if (hasFlowerbed && !Find<Flowerbed>()) {
        hasFlowerbed = false;
        AddFlowerbed(color);
    }
    // A chip that was only hidden is back already and must not be made twice.
    if (color >= 0 && !hasFlowerbed && !Slot()->GetChip()) AddChip(color);
}

// Its floor, its rim and its light are the cell's own.
std::vector<SceneObject*> CreatorSlot::Pieces() const {
    std::vector<SceneObject*> pieces = object->Children();
    std::erase_if(pieces, [](const SceneObject* child) { return child->name == "Cell" || child->name == "Rim" || child->name == "Selection"; });
    return pieces;
}

void CreatorSlot::Empty() {
    // Hidden objects, ground and belts go through their own methods, as the board keeps track of
    // them beyond this cell; a hidden object may even hang from another one.
    RemoveHiddenObject();
    RemoveGround();
    CreatorBoard().RemoveBelt(*this);
    for (SceneObject* piece : Pieces()) DestroyNow(piece);
    // ClearSlot sets exist to true, so the value is carried over. It runs after the pieces are
    // gone, because a marker still writes to the cell when it is destroyed.
    const bool isPart = exist;
    ClearSlot();
    exist = isPart;
    CreatorBoard().field->ClearField(X(), Y());
}

// Each step spares the tenants that can share the cell with the thing it removes. A fruit, for
// example, drives out flowerbed, lizard and ground, but leaves a box and, on a belt, the water.
void CreatorSlot::MakeRoomFor(Tenant tenant) {
    Field& plan = *CreatorBoard().field;
    const bool isChip = tenant == Tenant::Fruit || tenant == Tenant::Bomb;
    if (tenant != Tenant::Flowerbed) RemoveFlowerbed();
    if (tenant != Tenant::Lizard && tenant != Tenant::Box) RemoveLizard();
    if (tenant != Tenant::Earth && tenant != Tenant::Bomb) RemoveGround(), DropBuriedBomb();
    if (tenant != Tenant::Water && !(isChip && plan.GetTransporters(X(), Y()) > 0)) Remove<CreatorWater>();   // belts run through it
    if (!isChip && tenant != Tenant::Box && tenant != Tenant::Lizard && plan.blocks(X(), Y()) != 0) RemoveBlock();
    if (isChip || tenant == Tenant::Box) return;
    CellData& data = CreatorBoard().DataOf(X(), Y());
    data.ice = data.locks = 0;   // they held the fruit that goes now
    if (Chip* chip = color == Constants::Null ? Slot()->GetChip() : nullptr) DestroyPiece(*chip);
    if (color == Constants::Null) return;
    // Earth laid on a bomb of power 1 to 4 buries it. With power 2, RemoveChip takes the visible
    // bomb and resets the power; as hasGround is then set, AddChip only records the power and
    // hasGroundwithBomb and draws nothing. color is copied first, since RemoveChip sets it to -1.
    // A Rainbow, power 5, is not kept.
    const int buried = tenant == Tenant::Earth && exploidType >= 1 && exploidType <= 4 ? color : Constants::Null;
    RemoveChip(color);
    if (buried == Constants::Null) return;
    hasGround = true;   // it lies in the earth that comes now
    AddChip(buried);
}

// The frame runs around the level, so a cell outside of it has none.
void CreatorSlot::ShowExistence() {
    if (auto* picture = object->Get<SpriteRenderer>()) picture->SetEnabled(exist);
    if (SceneObject* rim = object->Child("Rim")) rim->SetActive(exist);
    SceneObject* floor = object->Child("Cell");
    if (auto* picture = floor ? floor->Get<SpriteRenderer>() : nullptr) picture->color = exist ? Color{1, 1, 1, 1} : disabledColor;
}

void CreatorSlot::ClearSlot() {
    exist = true;
    isBurnPoint = isAutoGeneratedPoint = isExitPoint = false;
    hasGround = hasGroundwithBomb = hasOccupant = hasFlowerbed = hasWell = isConverted = false;
    GroundType = GroundDiamondType = exploidType = 0;
    color = -1;
}

void CreatorSlot::CreateBurnPoint() {
    if (Find<CreatorBurnPoint>()) return;
    if (SceneObject* mark = Put(Constants::BURN_POINT, Constants::BURN_POINT)) mark->GetOrAdd<CreatorBurnPoint>();
}
void CreatorSlot::DestroyBurnPoint() { Remove<CreatorBurnPoint>(); }

// --- chips

static bool IsPainted(int id) {
    // True for the numbers whose chip AddChip replaces. Firework lies inside the first range but
    // is made by PlaceChip, so it is left out, and AddChip lets that piece stand.
    return (id >= Constants::Null && id <= Constants::GsChipType::Water && id != Constants::Firework) ||
           (id >= Constants::Bomb_R0 && id <= Constants::Rainbow);
}

void CreatorSlot::AddChip(int id) {
    CreatorFieldAssistant& board = CreatorBoard();
    // With ground, the slot's chip is the ground itself, so it must not be destroyed here. The old
    // chip goes before the new values are set, as its marker writes -1 into the plan when it is
    // destroyed.
    if (Chip* old = IsPainted(id) && !hasGround ? Slot()->GetChip() : nullptr) DestroyPiece(*old);
    const Vec3 place = object->Position();
    const int x = X(), y = Y();
    const bool canHold = board.GetSlot(x, y) != nullptr;
    Chip* chip = nullptr;
    exploidType = 0;
    switch (id) {
        case Constants::Null:
            if (canHold && !hasFlowerbed) chip = board.GetNewEmptyChip(x, y, place);
            if (SceneObject* mark = chip ? ContentAssistant::main->GetItem("AnyFruit", place) : nullptr) mark->SetParent(chip->object);
            break;
        case 0:
        case 1:
        case 2:
        case 3:
        case 4:
        case 5:
        case Constants::GsChipType::Cap:
        case Constants::GsChipType::Water:
            if (canHold && !hasFlowerbed) chip = board.GetNewSimpleChip(x, y, place, id);
            break;
        case Constants::GsChipType::Acorn:
            if (canHold) board.GetNewAcorn(x, y, place);
            break;
        case Constants::GsChipType::Juice:
            if (canHold) board.GetNewJuice(x, y, place);
            break;
        case Constants::Bomb_R0:
        case Constants::Bomb_R1:
        case Constants::Bomb_R2:
        case Constants::Bomb_R3:
            // The power counts from 1 and the radius from 0, so Bomb_R0 gives power 1 and radius
            // 0. In the ground a bomb is only noted, not drawn.
            exploidType = id - Constants::Bomb_R0 + 1;
            if (hasGround) hasGroundwithBomb = true;
            else if (Chip* bomb = canHold ? board.GetNewBombByRadius(x, y, place, exploidType - 1) : nullptr) bomb->object->Add<CreatorChipBomb>();
            break;
        case Constants::Rainbow:
            exploidType = 5;
            if (canHold && !hasGround) board.GetNewRainbow(x, y, place);
            break;
        default: break;
    }
    if (chip) chip->object->Add<CreatorChip>();
    color = id;
    isConverted = false;
    // The plan counts fruit from 1: id 3 becomes 4, a hidden -2 becomes -1, and numbers from 12 on
    // become 0.
    board.field->chips(x, y) = id < 12 ? id + 1 : 0;
    if (IsPainted(id) && !hasGround && !hasFlowerbed) ShowLayers();
}

void CreatorSlot::ShowLayers() {
    // Ice and locks are kept in the level data, not in the cell, so they are put on again with
    // each new chip.
    const CellData& data = CreatorBoard().DataOf(X(), Y());
    Chip* chip = Slot()->GetChip();
    if (!chip) return;
    if (data.ice > 0) CreatorBoard().AddLayer(Constants::ICE_ABILITY, *chip, data);
    if (data.locks > 0) CreatorBoard().AddLayer(Constants::LOCK_ABILITY, *chip, data);
    if (CreatorBoard().field->blocks(X(), Y()) != 0 && chip->artRoot) chip->artRoot->SetActive(false);   // it lies in a box
}

void CreatorSlot::RemoveChip(int id) {
    switch (id) {
        case Constants::GsChipType::Acorn: Remove<Acorn>(); break;
        case Constants::GsChipType::Juice: Remove<Juice>(); break;
        case Constants::GsChipType::Cap: Remove<Cap>(); break;
        case Constants::Bomb_R0:
        case Constants::Bomb_R1:
        case Constants::Bomb_R2:
        case Constants::Bomb_R3:
            Remove<CreatorChipBomb>();
            exploidType = 0;   // also of one that lies in the ground
            hasGroundwithBomb = false;
            break;
        case Constants::Rainbow:
            Remove<Rainbow>();
            exploidType = 0;
            break;
        default:
            // Numbers up to 5 include -1 and -2. For a number without a case the chip on the slot
            // goes, but not in ground, where that chip is the earth.
            if (id <= 5 || id == Constants::GsChipType::Water) Remove<CreatorChip>();
            else if (Chip* special = hasGround ? nullptr : Slot()->GetChip()) DestroyPiece(*special);   // no brush paints it, every one takes it away
            break;
    }
    color = -1;
    isConverted = false;
    CreatorBoard().field->chips(X(), Y()) = -1;
}

// --- ground

void CreatorSlot::AddOrRemoveGround() {
    // Repeated calls lead from no ground to type 0, 1, 2 and back to none. A buried bomb outlasts
    // the changes of type and goes with the last ground.
    if (!Find<Ground>()) return AddGround(0);
    const int next = GroundType + 1;
    RemoveGround();
    if (next <= 2) AddGround(next);
    else DropBuriedBomb();
}
void CreatorSlot::DropBuriedBomb() {
    if (std::exchange(hasGroundwithBomb, false)) RemoveChip(color);
}

void CreatorSlot::AddGround(int groundType) {
    auto* ground = Put<Ground>(Constants::GROUND, Constants::GROUND);
    if (!ground) return;
    ground->object->name = Constants::GROUND;
    // The earth becomes the slot's chip, which is why AddChip and RemoveChip ask hasGround before
    // they destroy one.
    if (CreatorBoard().GetSlot(X(), Y())) Slot()->SetChip(ground->Get<Chip>());
    CreatorBoard().allGrounds.push_back(ground);
    hasGround = true;
    GroundType = groundType;
    ground->LockPower = groundType;
    ground->Jewels = GroundDiamondType;
    CreatorBoard().JoinGrounds();
}

// GroundType and GroundDiamondType stay, so ground that is added again has the same diamonds. The
// piece is destroyed before JoinGrounds, which then drops its reference and joins the others.
void CreatorSlot::RemoveGround() {
    Ground* ground = Find<Ground>();
    if (!ground) return;
    DestroyPiece(*ground);
    hasGround = false;
    CreatorBoard().JoinGrounds();
}

void CreatorSlot::AddOrRemoveGroundDiamond() {
    Ground* ground = Find<Ground>();
    if (!ground) return;
    // Goes 0, 1, 2 and back to 0; a loaded count of 4 becomes 2, the rest of 5 by 3.
    GroundDiamondType = (GroundDiamondType + 1) % 3;
    DebugLog("{}", GroundDiamondType);
    ground->SetJewels(GroundDiamondType);
    ground->Initialize();
}

// --- flowerbeds, hidden objects, boxes

void CreatorSlot::AddOrRemoveFlowerbed(int flowerbedColor) {
    if (hasFlowerbed) RemoveFlowerbed();
    else AddFlowerbed(flowerbedColor);
}
void CreatorSlot::AddFlowerbed(int flowerbedColor) {
    if (hasFlowerbed) return;
    const std::string name = fmt::format("{}0{}", Constants::FLOWERBED, flowerbedColor);
    auto* flowerbed = Put<Flowerbed>(name, name);
    if (!flowerbed) return;
    hasFlowerbed = true;
    flowerbed->id = std::max(0, flowerbedColor);
    flowerbed->slot = Slot();
    Slot()->SetBlock(flowerbed);
    flowerbed->Initialize();
    color = flowerbedColor;
}
void CreatorSlot::RemoveFlowerbed() {
    if (!hasFlowerbed) return;
    if (Find<Flowerbed>()) {
        Remove<Flowerbed>();
        // color was the flowerbed's here, not a chip's, so it goes with the piece.
        color = -1;
    }
    hasFlowerbed = false;
}

void CreatorSlot::AddHiddenObject(int type) {
    if (type < 0) return;
    CreatorFieldAssistant& board = CreatorBoard();
    // An even type lies, an odd one stands, and half the type is the size. Type 0 covers 2 cells
    // across and 1 up; type 3 has size 1 and covers 2 across and 4 up, so from (1, 1) it ends at
    // (2, 4).
    const int size = type / 2;
    const bool isUpright = type % 2 == 1;
    const int endX = X() + (isUpright ? size : 2 * size + 1), endY = Y() + (isUpright ? 2 * size + 1 : size);
    if (endX >= board.field->width || endY >= board.field->height) return Log::Error("Can't place hiddenObject");
    Grid<int>& marks = board.field->gnomes;
    // All cells are tested before the first mark is set, so a refusal leaves the plan as it was.
    for (int x = X(); x <= endX; ++x)
        for (int y = Y(); y <= endY; ++y) {
            if (marks(x, y) > 0) return Log::Error("Has hidden object in slots");
            if (!board.field->slots(x, y)) return Log::Error("Can't place hiddenObject");   // it would not be in the saved level
        }
    auto* gnome = Put<Gnome>(Constants::GNOME, Constants::GNOME);
    if (!gnome) return;
    for (int x = X(); x <= endX; ++x)
        for (int y = Y(); y <= endY; ++y) marks(x, y) = 1;
    gnome->object->name = fmt::format("{}_{}", Constants::GNOME, type);
    gnome->startX = X();
    gnome->startY = Y();
    gnome->endX = endX;
    gnome->endY = endY;
    gnome->size = size;
    gnome->type = type;
    if (!isUpright) {   // turned about its foot, which comes to lie at the right end
        gnome->object->SetLocalAngles({0, 0, 90});
        gnome->object->SetPosition(board.CellOf(endX, Y())->object->Position());
    }
    gnome->Initialize();
    board.allGnomes.push_back(gnome);
}

void CreatorSlot::RemoveHiddenObject() {
    auto& gnomes = CreatorBoard().allGnomes;
    auto found = std::ranges::find_if(gnomes, [this](const Ref<Gnome>& gnome) { return gnome && gnome->CellInObject(X(), Y()); });
    if (found == gnomes.end()) return;
    DestroyPiece(**found);
    gnomes.erase(found);
}

void CreatorSlot::AddBlock(bool isStone, int level, int fruit) {
    const char* name = isStone ? Constants::STONE : Constants::BLOCK;
    auto* block = Put<Block>(name, name);
    if (!block) return;
    block->level = level;
    block->color = fruit;
    block->slot = Slot();
    block->Initialize();
    Slot()->SetBlock(block);
    // Added when the block already hangs below the cell, as the marker looks for its cell at once.
    // It clears the entry in blocks later, but AddBlock does not set it; that is up to the caller.
    block->object->Add<CreatorBlock>();
}
void CreatorSlot::RemoveBlock() {
    CreatorBoard().field->blocks(X(), Y()) = 0;
    Remove<Block>();
    // ShowLayers hides the art of a chip that lies in a box, so it is shown again here.
    if (Chip* covered = Slot()->GetChip()) covered->artRoot->SetActive(true);
}

void CreatorSlot::AddLizard(int lizardColor, bool isPlus) {
    // Colour -1 borrows the template of colour 0 and is painted black below, while the hole keeps
    // -1.
    const std::string name = fmt::format("{}{}", Constants::LIZARD, std::max(lizardColor, 0));
    SceneObject* lizard = Put(name, name);
    if (!lizard) return;
    auto* hole = lizard->Add<LizardHole>();
    hole->slot = Slot();
    hole->color = lizardColor;
    hole->plus = isPlus;
    SceneObject* art = lizard->FindBelow("Picture");
    if (auto* picture = art ? art->Get<SpriteRenderer>() : nullptr) picture->color = lizardColor == -1 ? Color{0, 0, 0, 1} : Color{1, 1, 1, 1};
}

// No marker looks after a lizard, so the plan's entry is cleared here, also where no hole is
// found.
void CreatorSlot::RemoveLizard() {
    CreatorBoard().field->lizard(X(), Y()) = false;
    Remove<LizardHole>();
}

void CreatorSlot::ShowPortalId(Portal& portal) {
    // A label that is there already only gets the number anew, so calling this again does not
    // stack labels.
    auto* label = portal.object->GetBelow<UIText>();
    if (!label) {
        SceneObject* made = ContentAssistant::main->GetItem("PortalNumber", portal.object->Position());
        if (!made) return;
        made->SetParent(portal.object);
        label = made->GetBelow<UIText>();
    }
    if (label) label->text = std::to_string(portal.id);
}
