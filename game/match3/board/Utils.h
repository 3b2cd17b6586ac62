#pragma once

#include <array>
#include <functional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "engine/base/Routine.h"
#include "game/match3/board/Side.h"

class ClipPlayer;
class SceneObject;
class SpriteRenderer;

// From one cell to another, in columns and rows.
struct CellOffset {
    int x = 0, y = 0;
    bool operator==(const CellOffset&) const = default;
};

// What the whole board shares: sides and their offsets, the corner tables of bordered tiles, choices by chance.
struct Utils {
    static constexpr std::array allSides{Side::Top, Side::Bottom, Side::Right, Side::Left,
                                         Side::TopLeft, Side::TopRight, Side::BottomRight, Side::BottomLeft};
    static constexpr std::array straightSides{Side::Top, Side::Bottom, Side::Right, Side::Left};
    static constexpr std::array slantedSides{Side::TopLeft, Side::TopRight, Side::BottomRight, Side::BottomLeft};

    static Side MirrorSide(Side side);
    static Side SideOf(MoveDirection direction);   // Null for what is none
    static int SideOffsetX(Side side);
    static int SideOffsetY(Side side);
    static Side SideHorizontal(Side side);   // Right for TopRight; Null for Top
    static Side SideVertical(Side side);

    // --- the eight neighbours of a tile as bits
    static constexpr int LEFT_TILE = 1, TOP_TILE = 2, RIGHT_TILE = 4, BOTTOM_TILE = 8, TOP_LEFT_TILE = 16,
                         TOP_RIGHT_TILE = 32, BOTTOM_LEFT_TILE = 64, BOTTOM_RIGHT_TILE = 128, CENTER_TILE = 256;
    static constexpr std::array<std::pair<int, CellOffset>, 8> DirMap{{{LEFT_TILE, {-1, 0}},
                                                                       {TOP_TILE, {0, 1}},
                                                                       {RIGHT_TILE, {1, 0}},
                                                                       {BOTTOM_TILE, {0, -1}},
                                                                       {TOP_LEFT_TILE, {-1, 1}},
                                                                       {TOP_RIGHT_TILE, {1, 1}},
                                                                       {BOTTOM_LEFT_TILE, {-1, -1}},
                                                                       {BOTTOM_RIGHT_TILE, {1, -1}}}};
    enum TileBorder { LeftTop, LeftBottom, RightTop, RightBottom };
    // Which neighbours a corner looks at, and for which of them being open it shows which of its sprites.
    static const std::array<std::vector<int>, 4> GroundBorderNears, GroundBorderMasks, PathBorderMasks;
    // The background of a cell by its missing straight neighbours.
    static constexpr std::array SimpleSideMask{0, 3, 2, 6, 4, 12, 8, 9, 1, 7, 13, 11, 14, 15, 10, 5};

    // Until the condition has held for longer than so many seconds without a break.
    static Held WaitFor(std::function<bool()> condition, float delay) { return Held(std::move(condition), delay); }

    // --- choices by chance
    // Moves up to `count` items, each drawn from all that are left.
    template <class T>
    static void RandomMigrate(std::vector<T>& to, std::vector<T>& from, int count);
    // Every item comes to a new place: a list of two is always turned round.
    template <class List>
    static void ShuffleList(List& list);
    template <class List>
    static void ShuffleArray(List& array) {   // spare
        ShuffleList(array);
    }
    // The first in random order for which the condition holds, else the last one tried; an empty list gives T{}.
    template <class T>
    static T GetRandomElement(const std::vector<T>& list, const std::function<bool(const T&)>& condition);
    template <class T>
    static std::vector<T> GetRandomElements(const std::vector<T>& list, const std::function<bool(const T&)>& condition,
                                            int count);
    // For all that has a say in how a level goes, and for nothing else: then the same seed gives the same boards,
    // whatever happens around them.
    static Random& Chance();

    // --- vectors, names, pictures
    static Vec3 Rotate2DVec(Vec3 vector, float degrees);   // counter-clockwise; z is dropped
    static Vec3 SetX(Vec3 vector, float value) { return {value, vector.y, vector.z}; }   // spare
    static Vec3 SetY(Vec3 vector, float value) { return {vector.x, value, vector.z}; }
    static Vec3 SetZ(Vec3 vector, float value) { return {vector.x, vector.y, value}; }
    static std::string StringReplaceAt(std::string text, size_t index, char character);   // spare
    static std::string GetCurrAnimationName(const ClipPlayer* animation);   // spare: empty when none plays
    static SpriteRenderer* CreateChildSprite(SceneObject* parent, std::string name, int order);   // spare

    // The smooth curve that the points pull towards themselves: it begins at the first and ends at the last one.
    static std::vector<Vec3> MakeSmoothCurve(const std::vector<Vec3>& points, float smoothness);   // spare
    class SmoothCurve;
};

// The same curve over points that change every frame. It keeps its arrays.
class Utils::SmoothCurve {
 public:
    SmoothCurve() = default;
    SmoothCurve(std::vector<Vec3> points, float smoothness);

    const std::vector<Vec3>& arrayToCurve() const { return _arrayToCurve; }   // spare
    void SetArrayToCurve(std::vector<Vec3> points);
    float smoothness() const { return _smoothness; }
    void SetSmoothness(float value);   // at least 1
    const std::vector<Vec3>& curvedPoints() const { return _curvedPoints; }

    void RefreshArrays();
    void Update();

    int pointsLength = 0, curvedLength = 0;

 private:
    float _smoothness = 1;
    std::vector<Vec3> _points, _curvedPoints, _arrayToCurve;
};

// --- how the choices work

template <class T>
void Utils::RandomMigrate(std::vector<T>& to, std::vector<T>& from, int count) {
    for (; count > 0 && !from.empty(); --count) {
        auto drawn = from.begin() + Chance().Below(static_cast<int>(from.size()));
        to.push_back(std::move(*drawn));
        from.erase(drawn);
    }
}
template <class List>
void Utils::ShuffleList(List& list) {
    for (int i = static_cast<int>(std::size(list)) - 1; i > 0; --i) {
        using std::swap;
        swap(list[static_cast<size_t>(i)], list[static_cast<size_t>(Chance().Below(i))]);
    }
}
template <class T>
T Utils::GetRandomElement(const std::vector<T>& list, const std::function<bool(const T&)>& condition) {
    std::vector<T> left = list;
    T tried{};
    while (!left.empty()) {
        auto drawn = left.begin() + Chance().Below(static_cast<int>(left.size()));
        tried = *drawn;
        if (condition(tried)) break;
        left.erase(drawn);
    }
    return tried;
}
template <class T>
std::vector<T> Utils::GetRandomElements(const std::vector<T>& list, const std::function<bool(const T&)>& condition,
                                        int count) {
    std::vector<T> left = list, found;
    while (!left.empty() && static_cast<int>(found.size()) < count) {
        auto drawn = left.begin() + Chance().Below(static_cast<int>(left.size()));
        if (condition(*drawn)) found.push_back(*drawn);
        left.erase(drawn);
    }
    return found;
}
