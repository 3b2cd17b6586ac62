#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/scene/World.h"
#include "game/match3/board/Field.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/Side.h"

class Ability;
class AbilityRoot;
class Block;
class Chip;
class ContentItem;
class GroundComposite;
class IBoardStep;
class Jelly;
class Slot;
class SlotForChip;
class SlotGenerator;
class SlotGravity;
class Transporter;
class Water;

// Which layers a new chip brings along; 0 means none.
struct ChipLayers {
    int lockPow = 0;    // rope
    int shellPow = 0;   // ice
};
enum class ChipPlace { InSlot, Nowhere };

// A random cell whose chip may give way to another.
struct ReplaceSearch {
    bool simple = false;   // plain fruit only
    bool withoutTransporters = false;
    bool swapPotencial = false;   // it needs a neighbour to swap with
    std::function<bool(const Slot&)> slotCondition, swapCondition;
};

// The board: builds it from the level's data, moves its time, answers every question about it and makes every piece.
class FieldAssistant : public Component {
 public:
    static inline WorldValue<Ref<FieldAssistant>> main;
    static int width() { return main && main->field ? main->field->width : 0; }
    static int height() { return main && main->field ? main->field->height : 0; }

    float slotOffset = 0.7f;   // between the middles of two cells, in units of the world
    std::optional<Field> field;
    FieldData fieldData;
    Ref<SceneObject> slotFolder;   // all cells, and below them all pieces

    // Everything joins and leaves these lists by itself.
    std::vector<Ref<Chip>> allChips;
    std::vector<Ref<Chip>> allRockets;   // they look like chips, but don't count as such
    std::vector<Ref<Slot>> allSlots;   // column by column, from the bottom up
    std::vector<Ref<Water>> allWaters;
    std::vector<Ref<SlotForChip>> allSlotsForChip;
    std::vector<Ref<SlotGravity>> allSlotGravities;
    std::vector<Ref<SlotGenerator>> allSlotGenerators;

    // --- questions; off the board there is nothing
    Slot* GetSlot(int x, int y) const;
    Slot* GetNearSlot(int x, int y, Side side) const;
    Chip* GetChip(int x, int y) const;
    Jelly* GetJelly(int x, int y) const;
    Block* GetBlock(int x, int y) const;
    bool GetWater(int x, int y) const { return field && field->GetWater(x, y); }
    int GetTransporters(int x, int y) const { return field ? field->GetTransporters(x, y) : 0; }

    using SlotTest = std::function<bool(const Slot&)>;
    void GetSlots(const SlotTest& condition, std::vector<Slot*>& list) const;   // appends
    // Of the cells that pass the filter the first one, in random order, that meets the condition.
    Slot* GetRandomSlot(const SlotTest& filter, const SlotTest& condition) const;
    Slot* GetRandomSlotToReplaceChip(const ReplaceSearch& search) const;

    // --- the registry of pieces by their exact kind; a list stays when its last item has left
    using Items = std::vector<Ref<Component>>;
    void CacheItem(Component* item);   // a second time changes nothing
    void RemoveCachedItem(Component* item);
    Items* GetCachedItems(const std::type_info& type);   // none when there never was one
    Items& ForceCachedItemsList(const std::type_info& type) { return allOther[type]; }   // spare
    int GetCachedItemsCount(const std::type_info& type) const;
    bool HasCachedItems(const std::type_info& type) const { return GetCachedItemsCount(type) > 0; }
    template <class T>
    std::vector<T*> GetCachedItems() const;

    // --- the board's time
    // From now on, and until it is gone, the piece's Step is called. Every chip of allChips has it already.
    template <class Piece>
    void StepWithBoard(Piece* piece) { stepped.push_back({piece, piece}); }

    // --- layers: ice, rope, honey. During play, too.
    // Puts one on top of a chip or a cell: its template, and what a level's cell would say of it. None without template.
    Ability* AddLayer(std::string_view templateName, AbilityRoot& root, const CellData& cell = {});
    static void RemoveLayer(Ability& layer);   // off and gone

    // Puts a block on a cell, where it locks what lies there. None without template.
    Block* AddBlock(std::string_view templateName, Slot& slot, const CellData& cell = {});
    // The template of a block that levels name by a number in place of a fruit; empty: it is no such number.
    static std::string_view FindNumberedBlock(int fruit);

    // --- building
    virtual void CreateField(Field f, FieldData fd);
    virtual void RemoveField();   // at the end of the frame
    virtual void RemoveFieldImmediate();

    // The steps, in their order. The editor of levels replaces some.
    virtual void GenerateSlots();
    virtual void GeneratePath();
    virtual void GenerateWater();
    virtual void GenerateJelly();
    virtual void GenerateGnomes();
    virtual void GenerateBottles();   // berry bushes
    virtual void GenerateFlowerbeds();
    virtual void GenerateObstacles();
    virtual void GenerateWalls();
    virtual void GenerateTransporters();
    virtual void GenerateGround();
    virtual void GenerateChips();
    virtual void GenerateLizards();
    virtual void GeneratePortals();
    virtual void GenerateCollectors();
    virtual void GenerateBlocks();
    virtual void GenerateHoney();

    // --- the first chips
    // By column and row of the level's data, whose row 0 is the top.
    Grid<int> GetPresetMap(const FieldData& data) const;
    Grid<int> GetMatchMap(const FieldData& data) const;
    static int GetChipId(const CellData& cell);
    static int GetChipMatchId(const CellData& cell);
    static bool IgnoreCell(const CellData& cell);   // another step fills it, or nothing does
    int GetRandomChipId(int x, int dataRow, const Grid<int>& matchMap) const;
    void CreateChip(int id, int x, int y, const CellData& cell);

    // --- making pieces; none when there is no such template
    Chip* GetNewSimpleChip(int x, int y, Vec3 position, int id, ChipLayers layers = {},
                           ChipPlace place = ChipPlace::InSlot);
    Chip* GetNewAcorn(int x, int y, Vec3 position, ChipLayers layers = {}, ChipPlace place = ChipPlace::InSlot);
    Chip* GetNewJuice(int x, int y, Vec3 position, int lockPow = 0, ChipPlace place = ChipPlace::InSlot);
    Chip* GetNewCap(int x, int y, Vec3 position, int moves, ChipLayers layers = {},
                    ChipPlace place = ChipPlace::InSlot);
    Chip* GetNewFirework(int x, int y, Vec3 position, int id);
    Chip* GetNewEmptyChip(int x, int y, Vec3 position);
    Chip* GetNewDummyChip(int x, int y, ChipLayers layers);   // keeps the cell until its last layer is gone
    Chip* GetNewLizard(int x, int y, Vec3 position, int id);
    Chip* GetNewBombByRadius(Vec3 position, int radius);
    Chip* GetNewBombByRadius(int x, int y, Vec3 position, int radius, ChipLayers layers = {});
    Chip* GetNewSwapRocket(int x, int y, Vec3 position);
    Chip* GetNewRainbow(int x, int y, Vec3 position, ChipPlace place = ChipPlace::InSlot, int shellPow = 0);
    // These belong to no cell yet.
    Chip* GetNewIceMushroom(const CellData& cell, Vec3 position);
    Chip* GetNewIceChestnut(const CellData& cell, Vec3 position);
    Chip* GetNewSantaHat(const CellData& cell, Vec3 position);
    Chip* GetNewSnowflake(const CellData& cell, Vec3 position);
    Chip* GetNewColorBall(const CellData& cell, Vec3 position);
    Chip* GetNewToyBox(const CellData& cell, Vec3 position);
    Chip* GetNewLawnmower(const CellData& cell, Vec3 position);
    Chip* GetNewColoredItem(const CellData& cell, Vec3 position);
    Chip* GetRiddleBox(const CellData& cell, Vec3 position);
    Chip* GetNewDragonRocket(int colorId, Vec3 position);
    Chip* GetNewEasterEgg(int colorId, Vec3 position);
    Chip* GetNewIceBomb(int hp, int moveDelay, Vec3 position);
    Chip* GetNewHeartBox(int hp, Vec3 position);
    Chip* GetNewPanther(Vec3 position);

    Chip* GetNewRandomChip(int x, int y, Vec3 position);   // what is born in a cell; may be none
    Chip* AddPowerup(int x, int y, int radius, ChipLayers layers = {});
    Chip* ReplaceRandomChipToPowerup(int radius, bool simple);
    Chip* ReplaceRandomChipToSwapRocket();   // spare
    Chip* ReplaceRandomChipToRainbow();

    void WhenCreated() override;
    void EachFrameLate() override;

 protected:
    const CellData& CellAt(int x, int y) const;   // the level's cell of this cell of the board
    static int GetGroundLockPower(const CellData& cell);
    GroundComposite* GetNewGroundComposite(int power);
    Vec3 PlaceOf(float x, float y) const;
    bool PlaceNumberedBlock(Slot& slot, const CellData& cell);
    Grid<Ref<Slot>> slots;

 private:
    void Step(float seconds, double boardTime);

    template <class Visit>
    void EachCell(Visit&& visit);
    bool ClaimCell(int x, int y, int level, const char* step);
    void LeaveCell(const Slot& slot);
    ContentItem* GetGroundContent(const CellData& cell, Vec3 position);
    void PlaceStone(Slot& slot, const CellData& cell);
    void PlaceBlockChip(Slot& slot, const CellData& cell);
    void PlacePumpkin(Slot& slot, const CellData& cell);

    Chip* MakeChip(std::string_view templateName, Vec3 position, const CellData* cell = nullptr);
    Chip* Into(int x, int y, Chip* chip, ChipPlace place = ChipPlace::InSlot);
    Chip* WithLayers(Chip* chip, ChipLayers layers);
    Ability* PutLayer(std::string_view templateName, AbilityRoot& root, const CellData& cell);
    Slot* RandomSlotForPowerup(bool simple);

    struct Stepped {
        Ref<Component> piece;
        IBoardStep* step;
    };
    std::vector<Stepped> stepped;
    std::map<std::type_index, Items> allOther;
};

template <class T>
std::vector<T*> FieldAssistant::GetCachedItems() const {
    std::vector<T*> found;
    auto list = allOther.find(typeid(T));
    if (list == allOther.end()) return found;
    for (auto& item : list->second)
        if (item) found.push_back(static_cast<T*>(item.Get()));
    return found;
}
