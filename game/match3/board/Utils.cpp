#include "game/match3/board/Utils.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"

namespace {

struct SideRow {
    CellOffset offset;
    Side mirror, horizontal, vertical;
};
constexpr std::array<SideRow, 9> kSides{{
    {{0, 0}, Side::Null, Side::Null, Side::Null},
    {{0, 1}, Side::Bottom, Side::Null, Side::Top},
    {{0, -1}, Side::Top, Side::Null, Side::Bottom},
    {{1, 0}, Side::Left, Side::Right, Side::Null},
    {{-1, 0}, Side::Right, Side::Left, Side::Null},
    {{1, 1}, Side::BottomLeft, Side::Right, Side::Top},
    {{-1, 1}, Side::BottomRight, Side::Left, Side::Top},
    {{1, -1}, Side::TopLeft, Side::Right, Side::Bottom},
    {{-1, -1}, Side::TopRight, Side::Left, Side::Bottom},
}};
const SideRow& RowOf(Side side) {
    auto index = static_cast<size_t>(side);
    return kSides[index < kSides.size() ? index : 0];
}

}   // namespace

Side Utils::MirrorSide(Side side) { return RowOf(side).mirror; }
Side Utils::SideOf(MoveDirection direction) {
    switch (direction) {
        case MoveDirection::Down: return Side::Bottom;
        case MoveDirection::Up: return Side::Top;
        case MoveDirection::Left: return Side::Left;
        case MoveDirection::Right: return Side::Right;
    }
    return Side::Null;
}
int Utils::SideOffsetX(Side side) { return RowOf(side).offset.x; }
int Utils::SideOffsetY(Side side) { return RowOf(side).offset.y; }
Side Utils::SideHorizontal(Side side) { return RowOf(side).horizontal; }
Side Utils::SideVertical(Side side) { return RowOf(side).vertical; }

// In the order of TileBorder.
const std::array<std::vector<int>, 4> Utils::GroundBorderNears{{{2, 1, 16}, {8, 1, 64}, {2, 4, 32}, {8, 4, 128}}};
const std::array<std::vector<int>, 4> Utils::GroundBorderMasks{
    {{19, 1, 17, 3, 2, 18}, {73, 8, 72, 9, 1, 65}, {38, 2, 34, 6, 4, 36}, {140, 4, 132, 12, 8, 136}}};
// A path also shows the corner across which alone it is open.
const std::array<std::vector<int>, 4> Utils::PathBorderMasks{
    {{19, 1, 17, 3, 2, 18, 16}, {73, 8, 72, 9, 1, 65, 64}, {38, 2, 34, 6, 4, 36, 32}, {140, 4, 132, 12, 8, 136, 128}}};

Random& Utils::Chance() { return World::Current().random.Branch("board"); }

Vec3 Utils::Rotate2DVec(Vec3 vector, float degrees) {
    float c = std::cos(ToRadians(degrees)), s = std::sin(ToRadians(degrees));
    return {vector.x * c - vector.y * s, vector.x * s + vector.y * c, 0};
}

std::string Utils::StringReplaceAt(std::string text, size_t index, char character) {
    if (index < text.size()) text[index] = character;
    return text;
}

std::string Utils::GetCurrAnimationName(const ClipPlayer* animation) {
    return animation ? std::string(animation->Playing()) : std::string();
}

SpriteRenderer* Utils::CreateChildSprite(SceneObject* parent, std::string name, int order) {
    auto* renderer = NewObject(std::move(name), parent)->Add<SpriteRenderer>();
    renderer->sortingOrder = order;
    return renderer;
}

std::vector<Vec3> Utils::MakeSmoothCurve(const std::vector<Vec3>& points, float smoothness) {
    SmoothCurve curve(points, std::max(smoothness, 1.f));
    curve.Update();
    return curve.curvedPoints();
}

Utils::SmoothCurve::SmoothCurve(std::vector<Vec3> points, float smoothness) : _smoothness(smoothness) {
    SetArrayToCurve(std::move(points));
}

void Utils::SmoothCurve::SetArrayToCurve(std::vector<Vec3> points) {
    _arrayToCurve = std::move(points);
    RefreshArrays();
}
void Utils::SmoothCurve::SetSmoothness(float value) {
    _smoothness = std::max(value, 1.f);
    RefreshArrays();
}
void Utils::SmoothCurve::RefreshArrays() {
    pointsLength = static_cast<int>(_arrayToCurve.size());
    curvedLength = pointsLength * RoundHalfToEven(_smoothness) - 1;
    _points.resize(_arrayToCurve.size());
    _curvedPoints.resize(static_cast<size_t>(std::max(curvedLength + 1, 0)));
}

// Draws the points together in pairs until one is left, at each place along the way.
void Utils::SmoothCurve::Update() {
    if (_arrayToCurve.empty()) return;
    for (size_t k = 0; k < _curvedPoints.size(); ++k) {
        float t = curvedLength > 0 ? static_cast<float>(k) / static_cast<float>(curvedLength) : 0;
        _points = _arrayToCurve;
        for (size_t left = _points.size() - 1; left > 0; --left)
            for (size_t i = 0; i < left; ++i) _points[i] = _points[i] * (1 - t) + _points[i + 1] * t;
        _curvedPoints[k] = _points[0];
    }
}
