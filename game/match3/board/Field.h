#pragma once

#include <cassert>
#include <cstddef>
#include <type_traits>
#include <vector>

// Values for all cells of a board, by column and row.
template <class T>
class Grid {
    using Item = std::conditional_t<std::is_same_v<T, bool>, unsigned char, T>;   // a packed bool has no address

 public:
    Grid() = default;
    Grid(int width, int height, T value = {}) : width(width), height(height), items(static_cast<size_t>(width) * static_cast<size_t>(height), value) {}

    bool Has(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
    Item& operator()(int x, int y) { return items[IndexOf(x, y)]; }
    const Item& operator()(int x, int y) const { return items[IndexOf(x, y)]; }

    int width = 0, height = 0;

 private:
    size_t IndexOf(int x, int y) const {
        assert(Has(x, y));
        return static_cast<size_t>(x) * static_cast<size_t>(height) + static_cast<size_t>(y);
    }
    std::vector<Item> items;
};

// What lies where on the board, in plain numbers: quick to ask, but only a hint. Slots and chips know the truth.
class Field {
 public:
    Field(int width, int height);

    int width, height;
    Grid<bool> slots;
    Grid<int> chips;     // as last written by a slot; 0 where nobody has written, -1 where a slot was emptied
    Grid<int> blocks;    // level of a block, 1 or more locks the cell
    Grid<bool> wallsH;   // between a cell and the one above it
    Grid<bool> wallsV;   // between a cell and the one to its right
    Grid<int> jellies;
    Grid<int> gnomes;
    Grid<int> lockchip;   // power of the lock on the chip
    Grid<int> collectors;
    Grid<int> transporters;   // number of the belt
    Grid<int> portals;        // negative: chips enter here
    Grid<int> honey;
    Grid<bool> water;
    Grid<bool> lizard;

    // Off the board there is nothing.
    bool GetSlot(int x, int y) const { return slots.Has(x, y) && slots(x, y); }
    int GetChip(int x, int y) const { return chips.Has(x, y) ? chips(x, y) : -1; }
    bool GetWater(int x, int y) const { return water.Has(x, y) && water(x, y); }
    int GetTransporters(int x, int y) const { return transporters.Has(x, y) ? transporters(x, y) : 0; }
    void ClearField(int x, int y);   // all but the slot itself
};
