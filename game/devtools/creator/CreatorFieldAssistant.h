#pragma once

#include "engine/base/Event.h"
#include "game/devtools/creator/CreatorCell.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/levels/CreatorLevels.h"

class CreatorSlot;
class Gnome;
class Ground;

// The board of the level creator. It shows a level with the pieces of the game, standing still, and has a cell
// everywhere, also where the level has none. Brushes change its cells; saving writes into the level's data what changed.
class CreatorFieldAssistant : public FieldAssistant, public CreatorLevels {
 public:
    // A cell's place on a belt.
    struct TransportLine {
        int id = 0;     // number of the line, from 1; 0: the cell is on none
        int step = 0;   // from 1
        Ref<Slot> slot;
        bool locked = false;
    };

    static inline WorldValue<Ref<CreatorFieldAssistant>> main;
    static inline WorldValue<Event<FieldData&>> OnLoadField;      // also after clearing
    static inline WorldValue<Event<FieldData&>> OnPreSaveField;   // whoever edits more than cells writes it now

    std::vector<Ref<Gnome>> allGnomes;
    std::vector<Ref<Ground>> allGrounds;
    std::vector<Ref<Transporter>> allTransporters;
    Grid<TransportLine> transporterLines;
    int portalsKey = 0;       // pairs of portals on the board
    bool Ischanged = false;   // since it was loaded or saved

    void ClearLevel();                // a new one, 11 cells wide and 9 high
    bool LoadLevel(int levelNumber);  // false, and all stays as it is, when there is no such level
    bool SaveLevel(int levelNumber);  // false when a file could not be written
    void UpdateFieldData();

    CreatorSlot* CellOf(int x, int y) const;   // also where the level has none
    CellData& DataOf(int x, int y);
    void ForgetCell(int x, int y);             // a cleared cell keeps nothing of its file
    void JoinGrounds();                        // their edges fit again
    void RemoveBelt(CreatorSlot& cell);        // and with it the line that runs over it
    template <class Piece>
    static void InitializeAll(std::vector<Ref<Piece>>& pieces) {
        std::erase_if(pieces, [](const Ref<Piece>& piece) { return !piece; });
        for (auto& piece : pieces) piece->Initialize();
    }

    void GenerateSlots() override;
    void GenerateWater() override;
    void GenerateFlowerbeds() override;
    void GenerateWells();
    void GenerateTransporters() override;
    void GenerateTransportersLines();
    void CountLineSteps();                     // a line that is drawn on goes on where it ends
    void GenerateCollectors() override;
    void GeneratePortals() override;
    void GenerateGround() override;
    void GenerateChips() override;
    void GenerateGnomes() override;
    void GenerateHoney() override;
    void GenerateLizards() override;
    void GenerateBlocks() override;

    void WhenCreated() override;
    void WhenStarted() override;

 private:
    void Show();
    void FitBetweenPanels();
    void Remember();
    CreatorCell Look(int x, int y) const;
    void WriteWalls(int x, int y);
    std::vector<PhotoFragment> PhotosOnBoard() const;
    void WriteGnomes();
    void PlaceChip(CreatorSlot& cell, const CellData& data);

    template <class Visit>
    void EachCreatorCell(Visit&& visit);

    Grid<CreatorCell> remembered;   // each cell as it was when the level was loaded, or saved last
    Grid<char> forgotten;           // their data are written anew
    std::vector<PhotoFragment> shownPhotos;
};
