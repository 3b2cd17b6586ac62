#include "engine/base/Describe.h"
#include "tests/engine/ui/UIStage.h"

namespace {

// Moves the inner corners of a frame, so that its hole lies where it is wanted.
struct Opening : UIMeshEffect {
    Rect place;
    void ChangeMesh(Mesh& mesh) override {
        REQUIRE(mesh.vertices.size() == 32);   // 8 cells, column by column from the lower left
        const int corners[4][3] = {{2, 7, 13}, {6, 11, 16}, {19, 25, 28}, {14, 21, 24}};
        const Vec2 places[] = {{place.x, place.y}, {place.x, place.Top()}, {place.Right(), place.Top()}, {place.Right(), place.y}};
        for (int i = 0; i < 4; ++i)
            for (int vertex : corners[i]) mesh.vertices[vertex].position = places[i];
    }
};

}   // namespace

DESCRIBE(Opening) { type.Base<UIMeshEffect>(); }

TEST_CASE("an effect changes the mesh of an image, whenever it is made") {
    UIStage stage;
    Sprite frame(&stage.white, {0, 0, 10, 10}, {0.5f, 0.5f}, 100, {3, 3, 3, 3});
    UIImage* veil = stage.AddImage({1, 0, 0, 1}, {0, 0, 100, 100});
    veil->sprite = &frame;
    veil->drawing = UIDrawing::Sliced;
    veil->hasCenter = false;
    CHECK(stage.Pixel(50, 50) == kBlack);
    auto* hole = veil->object->Add<Opening>();
    hole->place = {10, 10, 30, 30};
    CHECK(stage.Pixel(50, 50) == kRed);
    CHECK(stage.Pixel(75, 75) == kBlack);

    int marked = 0;
    veil->onMarkedForRebuild.Add([&] { ++marked; });
    stage.Frame();
    CHECK(marked == 0);
    hole->place = {-40, -40, 30, 30};
    hole->MarkForRebuild();
    CHECK(marked == 1);
    CHECK(stage.Pixel(25, 25) == kBlack);
    veil->color = {0, 0, 1, 1};
    CHECK(stage.Pixel(50, 50) == kBlue);
    CHECK(marked == 2);
    hole->SetEnabled(false);
    CHECK(stage.Pixel(50, 50) == kBlack);
}

TEST_CASE("a picture can keep its shape, have its own size, and be filled in part") {
    UIStage stage;
    Sprite wide(&stage.white, {0, 0, 10, 5}, {0.5f, 0.5f}, 50);
    UIImage* image = stage.AddImage({1, 1, 1, 1}, {0, 0, 100, 100});
    image->sprite = &wide;
    CHECK(stage.Pixel(50, 90) == kWhite);
    image->keepsAspect = true;
    CHECK(stage.Pixel(50, 90) == kBlack);
    CHECK(stage.Pixel(5, 50) == kWhite);
    image->drawing = UIDrawing::Filled;
    image->fill = {FillMethod::Horizontal, FillOrigin::Left, true, 0.5f};
    CHECK(stage.Pixel(5, 50) == kWhite);
    CHECK(stage.Pixel(60, 50) == kBlack);
    image->SetNativeSize();
    CHECK(image->GetRect().Size() == Vec2{20, 10});
    {
        Sprite gone(&stage.white);
        image->sprite = &gone;
        stage.Frame();
    }
    CHECK(stage.Pixel(5, 50) == kBlack);   // and nothing breaks
}
