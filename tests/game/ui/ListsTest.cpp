#include "engine/base/Describe.h"
#include "engine/ui/UILayouts.h"
#include "game/ui/lists/UIContainerLayout.h"
#include "game/ui/lists/UIContainerWithPool.h"
#include "game/ui/lists/UIControlledGrid.h"
#include "game/ui/lists/UIHorizontalGridLayout.h"
#include "game/ui/lists/UIPool.h"
#include "tests/game/ui/Windows.h"

namespace {

struct Card : UIObject<std::string> {
    void OnOriginSet() override { object->name = _origin; }
};
struct Cards : UIContainer<Card, std::string, std::string> {
    std::string GetKey(const std::string& origin) const override { return origin; }
};
struct PooledCards : UIContainerWithPool<Card, std::string, std::string> {
    std::string GetKey(const std::string& origin) const override { return origin; }
};

template <class Container>
struct List {
    World world;
    Container* cards = NewObject("List")->Add<Container>();
    List() {
        cards->elementsRoot = &UIRect::Of(*cards->object);
        cards->elementTemplate = NewObject("Card")->Add<Card>();
        cards->elementTemplate->object->SetActive(false);
    }
    std::string All() const {
        std::string all;
        cards->Foreach([&](Card& card) { all += card.object->name; });
        return all;
    }
};

}   // namespace

DESCRIBE(Card) { type.Base<Component>(); }
DESCRIBE(Cards) { Cards::DescribeFields(type); }
DESCRIBE(PooledCards) { PooledCards::DescribeFields(type); }

TEST_CASE("a list shows one element for each thing") {
    List<Cards> list;
    list.cards->Init({"a", "b", "c"});
    CHECK_THROWS(list.cards->Add("b"));
    CHECK_THROWS(list.cards->GetByOrigin("x"));
    list.cards->Remove("a");
    list.cards->Remove("b");
    list.cards->Add("d");   // where "b" was
    list.cards->Add("e");
    CHECK(list.All() == "edc");
    list.cards->Clear();
    CHECK(list.cards->IsEmpty());
    CHECK(list.cards->FirstOrDefault().second == nullptr);
    list.world.Frame(0.1f);
    CHECK(list.cards->object->Children().empty());
}

TEST_CASE("a list that is filled anew has its old elements back, in the order in which they stand") {
    List<PooledCards> list;
    list.cards->Init({"a", "b", "c"});
    auto before = list.cards->object->Children();
    list.cards->Remove("b");
    list.cards->Clear();
    list.cards->Init({"d", "e", "f"});
    CHECK(list.All() == "def");
    CHECK(list.cards->GetByOrigin("d")->object == before[0]);
    CHECK(list.cards->GetByOrigin("e")->object == before[2]);
    CHECK(list.cards->object->Children() == before);
}

TEST_CASE("a window's spare elements go out and come back") {
    Windows windows;
    Card* original = NewObject("Card")->Add<Card>();
    SceneObject* shelf = NewObject("Shelf");
    UIPool<Card> pool(original, shelf, 1, nullptr);
    CHECK(windows.manager.poolContainer->Child("Card_PoolParent")->Children().size() == 1);
    Card* first = pool.Get(false);
    CHECK(first->object->Parent() == shelf);
    CHECK(pool.Get(false) == nullptr);
    Card* second = pool.Get(true);
    first->SetOrigin("a");
    pool.DestroyAllFrom(shelf);
    CHECK(first->Origin().empty());
    CHECK(pool.GetActived().empty());
    CHECK(pool.Get(false) == first);    // the last one that came back
    CHECK(pool.Get(false) == second);
    CHECK(UIPool<Card>().Get(true) == nullptr);
}

// --- where they are placed

static std::string CellsOf(const std::vector<UIRect*>& rects, Vec2 step) {
    std::string all;
    for (UIRect* rect : rects) {
        const Vec2 corner = rect->AnchoredPosition() + Vec2{-rect->Width() / 2, rect->Height() / 2};   // from the upper left
        all += std::to_string(std::lround(corner.x / step.x)) + std::to_string(std::lround(-corner.y / step.y)) + " ";
    }
    return all;
}

TEST_CASE("a grid places its list when it is told to, from any corner and in any direction") {
    using namespace ControlledLayout;
    using Limit = UIControlledGrid::Constraint;
    struct Row {
        Limit limit;
        int count;
        UICorner corner;
        Axis axis;
        const char* cells;   // column and row of each of the five
        Vec2 size;
    };
    for (auto& row : {Row{Limit::FixedColumnCount, 2, UICorner::UpperLeft, Axis::Horizontal, "00 10 01 11 02 ", {300, 330}},
                      Row{Limit::FixedColumnCount, 2, UICorner::LowerRight, Axis::Horizontal, "12 02 11 01 10 ", {300, 330}},
                      Row{Limit::FixedRowCount, 2, UICorner::UpperLeft, Axis::Vertical, "00 01 10 11 20 ", {330, 400}},
                      Row{Limit::Flexible, 0, UICorner::UpperLeft, Axis::Horizontal, "00 10 01 11 02 ", {300, 400}}}) {
        CAPTURE(row.cells);
        World world;
        auto* grid = NewObject("Grid")->Add<UIControlledGrid>();
        UIRect& own = UIRect::Of(*grid->object);
        own.SetSizeDelta({300, 400});
        grid->spacing = {10, 10};
        grid->padding = {5, 5, 5, 5};
        grid->m_Constraint = row.limit, grid->m_ConstraintCount = row.count, grid->startCorner = row.corner, grid->startAxis = row.axis;
        std::vector<UIRect*> children;
        for (int i = 0; i < 5; ++i) {
            children.push_back(&UIRect::Of(*NewObject("Cell", grid->object)));
            grid->AddChild(children.back());
        }
        grid->SetEnabled(false);
        grid->SetEnabled(true);   // it was changed: this is enough
        CHECK(CellsOf(children, {110, 110}) == row.cells);
        CHECK(own.Size() == row.size);
    }
}

TEST_CASE("a row has gaps between its groups and can be bent") {
    World world;
    auto* row = NewObject("Row")->Add<UIHorizontalGridLayout>();
    UIRect& own = UIRect::Of(*row->object);
    own.SetSizeDelta({430, 100});
    row->SetSpacing({10, 0});
    row->SetConstraintCount(2);
    row->SetGroupsSpace(30);
    std::vector<SceneObject*> children;
    for (int i = 0; i < 4; ++i) children.push_back(&*UIRect::Of(*NewObject("Cell", row->object)).object);
    auto insets = [&] {
        UILayouts::RebuildNow(row->object);
        std::vector<int> all;
        for (SceneObject* child : children) all.push_back(static_cast<int>(std::lround(child->LocalPosition().x + 165)));
        return all;
    };
    CHECK(insets() == std::vector{0, 110, 250, 360});
    row->SetStartCorner(UIHorizontalGridLayout::Corner::UpperRight);
    CHECK(insets() == std::vector{330, 220, 140, 30});

    row->SetGroupsSpace(-5);
    row->SetStartCorner(UIHorizontalGridLayout::Corner::UpperLeft);
    row->SetSpacing({20, 0});   // the middles at -180, -60, 60, 180
    row->SetCurveScale(100);
    own.SetSizeDelta({460, 100});
    insets();
    CHECK(children[1]->LocalPosition().y == doctest::Approx(-20));
    CHECK(children[1]->LocalAngles().z == doctest::Approx(36.87f));
    CHECK(children[2]->LocalAngles().z == doctest::Approx(360 - 36.87f));
}
