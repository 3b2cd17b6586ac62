#include <doctest/doctest.h>
#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/UICanvas.h"
#include "engine/ui/UIGridLayout.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UILayoutElement.h"
#include "engine/ui/UILayouts.h"
#include "engine/ui/UILineLayout.h"
#include "engine/ui/UIText.h"
#include "tests/engine/text/Fonts.h"

namespace {

struct Room {
    World world;
    UICanvas* canvas = NewObject("Canvas")->Add<UICanvas>();

    UIRect* Add(Vec2 size, SceneObject* parent = nullptr) {
        UIRect& rect = UIRect::Of(*NewObject("Box", parent ? parent : canvas->object));
        rect.SetSize(size);
        return &rect;
    }
    // Left, top, width and height of all children, from the parent's upper left corner.
    static std::string Places(UIRect* parent) {
        std::string all;
        Rect outer = parent->LocalRect();
        for (SceneObject* child : parent->object->Children()) {
            UIRect& rect = UIRect::Of(*child);
            Vec3 at = child->LocalPosition();
            Rect inner = rect.LocalRect();
            all += fmt::format("{:.0f},{:.0f},{:.0f},{:.0f} ", at.x + inner.x - outer.x, outer.Top() - at.y - inner.Top(), rect.Width(),
                               rect.Height());
        }
        return all;
    }
    std::string Arranged(UIRect* parent) {
        world.Frame(0.1f);
        return Places(parent);
    }
};

// A layout of one's own: writes down in which order it is asked.
struct Diary : UILayoutGroup {
    std::string asked;
    void Measure(Axis axis) override { asked += axis == Axis::Horizontal ? "measure width, " : "measure height, "; }
    void Place(Axis axis) override { asked += axis == Axis::Horizontal ? "place width, " : "place height. "; }
    int spacing = 0;
    void SetSpacing(int value) { SetProperty(spacing, value); }
};

// Somebody's code that fails while the interface is being arranged, looked at and drawn.
struct Clumsy : UILayoutGroup {
    void Measure(Axis) override { throw std::runtime_error("cannot count"); }
    void Place(Axis) override {}
};
struct Spill : UIMeshEffect {
    void ChangeMesh(Mesh&) override { throw std::runtime_error("the paint fell over"); }
};

}   // namespace

DESCRIBE(Diary) { type.Base<UILayoutGroup>(); }
DESCRIBE(Clumsy) { type.Base<UILayoutGroup>(); }
DESCRIBE(Spill) { type.Base<UIMeshEffect>(); }

TEST_CASE("a row places, sizes and stretches its children") {
    Room room;
    UIRect* row = room.Add({300, 100});
    auto* layout = row->object->Add<UIHorizontalLayout>();
    layout->padding = {10, 20, 5, 15};
    layout->spacing = 10;
    UIRect* first = room.Add({50, 40}, row->object);
    room.Add({80, 60}, row->object);
    CHECK(room.Arranged(row) == "10,5,50,40 70,5,80,60 ");
    layout->childAlignment = UIAlignment::LowerRight;
    CHECK(room.Arranged(row) == "140,45,50,40 200,25,80,60 ");
    layout->expandsWidth = true;
    layout->childAlignment = UIAlignment::MiddleCenter;
    CHECK(room.Arranged(row) == "42,25,50,40 168,15,80,60 ");

    layout->sizesWidth = layout->sizesHeight = true;
    layout->expandsWidth = false;
    auto* element = first->object->Add<UILayoutElement>();
    element->minWidth = 20, element->preferredWidth = 100, element->flexibleHeight = 1;
    auto* other = row->object->Children()[1]->Add<UILayoutElement>();
    other->preferredWidth = 300, other->preferredHeight = 30;
    CHECK(room.Arranged(row) == "10,5,71,80 91,30,189,30 ");   // 80 and 300 above the least, 240 of 380 are there
    other->preferredWidth = 60, other->flexibleWidth = 3, element->flexibleWidth = 1;
    CHECK(room.Arranged(row) == "10,5,125,80 145,30,135,30 ");
    element->ignoresLayout = true;
    CHECK(room.Arranged(row) == "10,5,125,80 10,30,270,30 ");
}

TEST_CASE("a column grows with the text in it") {
    Room room;
    UIRect* column = room.Add({200, 10});
    auto* layout = column->object->Add<UIVerticalLayout>();
    layout->sizesWidth = layout->sizesHeight = layout->expandsWidth = true;
    column->object->Add<UIFitter>()->vertical = UIFit::Preferred;
    auto* text = NewObject("Text", column->object)->Add<UIText>();
    text->font = &InstalledFonts().running;
    text->text = "Zebra";
    room.world.Frame(0.1f);
    float one = column->Height();
    CHECK(one > 30);
    text->text = "A zebra that has a lot to say";
    room.world.Frame(0.1f);
    CHECK(text->LineCount() > 2);
    CHECK(column->Height() == doctest::Approx(one * static_cast<float>(text->LineCount())));
    column->SetSize({500, column->Height()});
    room.world.Frame(0.1f);
    CHECK(column->Height() == doctest::Approx(one));
}

TEST_CASE("a grid fills lines from any corner") {
    Room room;
    UIRect* grid = room.Add({230, 400});
    auto* layout = grid->object->Add<UIGridLayout>();
    layout->spacing = {10, 20};
    for (int i = 0; i < 5; ++i) room.Add({1, 1}, grid->object);
    struct Row {
        UICorner corner;
        Axis axis;
        UIGridLimit limit;
        int count;
        const char* places;
    };
    for (Row row : {Row{UICorner::UpperLeft, Axis::Horizontal, UIGridLimit::Flexible, 1, "0,0 110,0 0,120 110,120 0,240 "},
                    {UICorner::LowerRight, Axis::Horizontal, UIGridLimit::Columns, 2, "110,240 0,240 110,120 0,120 110,0 "},
                    {UICorner::UpperLeft, Axis::Vertical, UIGridLimit::Rows, 3, "0,0 0,120 0,240 110,0 110,120 "},
                    {UICorner::UpperRight, Axis::Vertical, UIGridLimit::Flexible, 1, "110,0 110,120 110,240 0,0 0,120 "}}) {
        layout->startCorner = row.corner, layout->startAxis = row.axis, layout->limit = row.limit, layout->limitCount = row.count;
        std::string places = room.Arranged(grid), expected;
        for (const char* at = row.places; *at; ++at) expected += *at == ' ' ? ",100,100 " : std::string(1, *at);
        CHECK(places == expected);
    }
    layout->limit = UIGridLimit::Columns, layout->limitCount = 2;
    grid->object->Add<UIFitter>()->vertical = UIFit::Preferred;
    room.world.Frame(0.1f);
    CHECK(grid->Height() == 340);
}

TEST_CASE("layouts run for a change, in four steps, and never at rest") {
    Room room;
    UIRect* box = room.Add({100, 100});
    auto* diary = box->object->Add<Diary>();
    auto asked = [&] {
        room.world.Frame(0.1f);
        return std::exchange(diary->asked, {});
    };
    const std::string steps = "measure width, measure height, place width, place height. ";
    CHECK(asked() == steps);
    CHECK(asked() == "");
    UIRect* child = room.Add({10, 10}, box->object);
    CHECK(asked() == steps);
    child->SetSize({20, 10});
    CHECK(asked() == steps);
    diary->SetSpacing(0);
    CHECK(asked() == "");
    diary->SetSpacing(1);
    CHECK(asked() == steps);
    box->object->SetActive(false);
    box->object->SetActive(true);
    CHECK(asked() == steps);
    room.Add({5, 5}, box->object)->object->SetAsFirstSibling();
    UILayouts::RebuildNow(box->object);
    CHECK(diary->asked == steps);
    diary->asked.clear();
    CHECK(asked() == "");
}

TEST_CASE("who will be gone after this frame has no place any more") {
    Room room;
    UIRect* row = room.Add({300, 100});
    row->object->Add<UIHorizontalLayout>();
    UIRect* old = room.Add({50, 50}, row->object);
    UIRect* fresh = room.Add({60, 50}, row->object);
    room.world.Frame(0.1f);
    CHECK(fresh->object->LocalPosition().x == -150 + 50 + 30);
    Destroy(old->object);
    UILayouts::RebuildNow(row->object);
    CHECK(fresh->object->LocalPosition().x == -150 + 30);
}

TEST_CASE("one that fails does not keep the others from their places and looks") {
    Room room;
    room.Add({100, 100})->object->Add<Clumsy>();
    auto* spilt = room.Add({100, 100})->object->Add<UIImage>();
    spilt->object->Add<Spill>();
    UIRect* row = room.Add({300, 100});
    row->object->Add<UIHorizontalLayout>();
    room.Add({50, 50}, row->object);
    room.Add({10, 10}, row->object);
    std::string logged;
    Log::Print(false);
    int listener = Log::AddListener([&](const Log::Message& message) { logged += message.text + "; "; });
    CHECK(room.Arranged(row) == "0,0,50,50 50,0,10,10 ");
    room.Add({20, 20}, row->object)->object->SetAsFirstSibling();
    CHECK(room.Arranged(row) == "0,0,20,20 20,0,50,50 70,0,10,10 ");
    Log::RemoveListener(listener);
    Log::Print(true);
    CHECK(logged.find("cannot count") != std::string::npos);
    CHECK(logged.find("the paint fell over") != std::string::npos);
}
