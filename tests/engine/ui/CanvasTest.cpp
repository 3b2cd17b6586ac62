/*
 * Builds small scenes of canvases, images and sprites, then reads single pixels and asks which
 * graphic lies under a point. Most tests use a UIStage and change one thing at a time between two
 * readings, so they also check that a change shows at once, without a rebuild being asked for.
 * Drawing and touch are checked side by side because the two can differ: a faded image may still
 * be hit, and a visible one may let touches through.
 */
#include "engine/ui/UIGroup.h"
#include "engine/ui/UIMask.h"
#include "tests/engine/ui/UIStage.h"

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

TEST_CASE("on the screen a place is a pixel, whatever its size") {
    World world;
    auto& screen = world.Part<Screen>();
    UICanvas* canvas = NewObject("Canvas")->Add<UICanvas>();
    UIRect& rect = UIRect::Of(*canvas->object);
    struct Row {
        Vec2 pixels;
        float blend, factor;
    };
    // A blend of 0 scales by width alone, 1 by height alone, against 1080 by 1920. In the last row
    // the width asks for 0.5 and the height for 2; halfway between them lies 1, as factors are
    // blended by multiplying and not by adding.
    for (Row row : {Row{{1080, 1920}, 0, 1}, {{540, 1200}, 0, 0.5f}, {{540, 1920}, 1, 1}, {{540, 3840}, 0.5f, 1}}) {
        CAPTURE(row.factor);
        canvas->heightBlend = row.blend;
        // Another size in between makes each row a real change.
        screen.SetSize({1, 1});
        screen.SetSize(row.pixels);   // at once, before the next frame
        CHECK(canvas->ScaleFactor() == doctest::Approx(row.factor));
        // The canvas measures in its own units: 540 by 1200 pixels at a factor of 0.5 are 1080 by
        // 2400.
        CHECK(rect.Size() == row.pixels / row.factor);
        CHECK(canvas->object->Position() == Vec3(row.pixels / 2));
        CHECK(rect.AnchoredPosition() == row.pixels / 2);
        CHECK(canvas->object->WorldScale().x == doctest::Approx(row.factor));
    }
}

TEST_CASE("a canvas of a camera lies in the world of the board") {
    UIStage stage;
    UIImage* image = stage.AddImage(red, {60, 60, 20, 20});
    // The centre of the image; without a camera, units of the world are pixels here.
    CHECK(image->object->Position() == Vec3{70, 70, 0});
    stage.canvas->mode = UICanvasMode::Camera;
    stage.canvas->object->layer = 0;
    stage.camera->object->SetPosition({1, 0, 0});
    stage.Frame();
    // Pixel 70 is 20 right of the middle, so 2 units, plus 1 for the moved camera; upwards only
    // the 2 units count.
    CHECK(Vec2(image->object->Position()) == Vec2{3, 2});   // 10 units are 100 pixels
    CHECK(stage.Pixel(70, 70) == kRed);
    CHECK(stage.ui.IsOverUI({70, 70}));

    // It stands at the same place as the image, so only the sorting decides which of them is seen.
    SpriteRenderer* piece = stage.Add(green, {3, 2, 0});    // flies from the board to the panel
    CHECK(stage.Pixel(70, 70) == kRed);
    piece->sortingLayer = "UI";
    piece->sortingOrder = 1;
    CHECK(stage.Pixel(70, 70) == kGreen);
}

TEST_CASE("a canvas can stand in the world like a sign, and is no obstacle there") {
    UIStage stage;
    SceneObject* kiosk = NewObject("Kiosk");
    kiosk->SetPosition({3, 2, 0});
    auto* sign = NewObject("Sign", kiosk)->Add<UICanvas>();
    sign->mode = UICanvasMode::World;
    UIRect::Of(*sign->object).SetSize({100, 100});
    sign->object->SetLocalPosition({0, 1, 0});
    sign->object->SetLocalScale({0.1f, 0.1f, 1});
    // The image covers the middle 10 units of the sign, which the scale makes 1 unit of the world,
    // or 10 pixels. The sign stands at (3, 3), pixel (80, 80), so the image ends at 75 and pixel
    // 72 stays black.
    stage.AddImage(red, {45, 45, 10, 10}, sign->object);
    CHECK(stage.Pixel(80, 80) == kRed);
    CHECK(stage.Pixel(80, 72) == kBlack);
    CHECK_FALSE(stage.ui.IsOverUI({80, 80}));
    // The sign hangs on the kiosk and moves with it.
    kiosk->SetPosition({0, 2, 0});
    CHECK(stage.Pixel(50, 80) == kRed);
}

TEST_CASE("the tree is the order of drawing, and every change of it is seen") {
    UIStage stage;
    UIImage* below = stage.AddImage(red, {10, 10, 50, 50});
    UIImage* above = stage.AddImage(green, {30, 30, 50, 50});
    // A pixel in the overlap of both images, so it shows whichever is drawn last.
    auto seen = [&] { return stage.Pixel(40, 40); };
    CHECK(seen() == kGreen);
    below->object->SetAsLastSibling();
    CHECK(seen() == kRed);
    below->object->SetActive(false);
    CHECK(seen() == kGreen);
    below->object->SetActive(true);
    // Even without a rectangle, the folder's place among its siblings decides when its children
    // are drawn.
    SceneObject* folder = NewObject("Folder", stage.canvas->object);   // has no rectangle of its own
    folder->SetAsFirstSibling();
    below->object->SetParent(folder);
    CHECK(seen() == kGreen);
    folder->SetAsLastSibling();
    CHECK(seen() == kRed);
    below->color = blue;
    CHECK(seen() == kBlue);
    // The red image, now blue, goes with its folder, so its pointer must not be used after this.
    DestroyNow(folder);
    CHECK(seen() == kGreen);
    above->SetEnabled(false);
    CHECK(seen() == kBlack);
}

TEST_CASE("a canvas below another may lie over everything, and hides alone") {
    UIStage stage;
    UIImage* chest = stage.AddImage(red, {20, 20, 20, 20});
    stage.AddImage(green, {0, 0, 100, 100});   // a veil over the screen
    // Without sorting of its own, a nested canvas keeps its place in the tree, so the veil still
    // covers it.
    auto* lifted = chest->object->Add<UICanvas>();
    CHECK(stage.Pixel(30, 30) == kGreen);
    CHECK(stage.ui.At({30, 30}).graphic != chest);
    lifted->hasOwnSorting = true;
    lifted->sortingOrder = 5;
    CHECK(stage.Pixel(30, 30) == kRed);
    CHECK(stage.ui.At({30, 30}).graphic == chest);
    stage.canvas->SetEnabled(false);
    // Switching off the outer canvas takes the veil away but not the nested canvas.
    CHECK(stage.Pixel(30, 30) == kRed);
    CHECK(stage.Pixel(70, 70) == kBlack);
    CHECK_FALSE(stage.ui.IsOverUI({70, 70}));
    stage.canvas->SetEnabled(true);
    lifted->SetEnabled(false);
    // The other way round, the nested canvas hides only its own image, and the veil is back.
    CHECK(stage.Pixel(30, 30) == kGreen);
}

TEST_CASE("groups fade, block and let through all below them") {
    UIStage stage;
    UIImage* floor = stage.AddImage(red, {0, 0, 100, 100});
    auto* outer = NewObject("Outer", stage.canvas->object)->Add<UIGroup>();
    auto* inner = NewObject("Inner", outer->object)->Add<UIGroup>();
    UIImage* veil = stage.AddImage(blue, {-50, -50, 100, 100}, inner->object);
    CHECK(stage.Pixel(20, 20) == kBlue);
    outer->opacity = 0.8f;
    inner->opacity = 0.5f;
    Color32 mixed = stage.Pixel(20, 20);
    // Opacities multiply down the tree: 0.8 * 0.5 = 0.4, so blue is 255 * 0.4 = 102 and 153 of the
    // red floor remains.
    CHECK(mixed.b == doctest::Approx(102).epsilon(0.02));
    CHECK(mixed.r == doctest::Approx(153).epsilon(0.02));
    CHECK(stage.ui.At({20, 20}).graphic == veil);
    // Set on the outer group, this reaches the veil through the inner one, and the touch falls
    // through to the floor.
    outer->blocksTouches = false;
    CHECK(stage.ui.At({20, 20}).graphic == floor);
    outer->opacity = 0;
    CHECK(stage.Pixel(20, 20) == kRed);
}

TEST_CASE("masks cut by rectangle and by shape, one within another") {
    UIStage stage;
    UIImage* window = stage.AddImage(green, {20, 20, 60, 60});
    auto* mask = window->object->Add<UIMask>();
    // Places are counted from the parent's corner, so this covers 20 to 50 across and 20 to 220
    // upwards; the mask cuts it off at 80, for touches as well.
    UIImage* tall = stage.AddImage(red, {0, 0, 30, 200}, window->object);
    CHECK(stage.Pixel(30, 30) == kRed);
    CHECK(stage.Pixel(70, 30) == kGreen);
    CHECK(stage.Pixel(30, 90) == kBlack);
    CHECK_FALSE(stage.ui.IsOverUI({30, 90}));
    CHECK(stage.ui.At({30, 79}).graphic == tall);
    window->object->SetLocalAngles({0, 0, 45});   // a turned rectangle is cut as it lies
    // The corners of the turned square reach about 42 from its centre along the axes. So (22, 22)
    // now lies outside, while 35 above the centre is still inside.
    CHECK(stage.Pixel(22, 22) == kBlack);
    CHECK(stage.Pixel(50, 50 + 35) != kBlack);
    window->object->SetLocalAngles({});

    Image drawing(10, 10, kWhite);   // a square with an empty right half
    for (int y = 0; y < 10; ++y)
        for (int x = 5; x < 10; ++x) std::fill_n(&drawing.pixels[(y * 10 + x) * 4], 4, uint8_t{0});
    Texture half(std::move(drawing), Filter::Sharp);
    Sprite shape(&half);
    window->sprite = &shape;
    // The mask now follows the alpha of the sprite. Stretched over the window, its empty half
    // starts at x = 50.
    mask->usesShape = true;
    UIStage::Place(tall->object, {0, 0, 60, 60});
    CHECK(stage.Pixel(40, 40) == kRed);
    CHECK(stage.Pixel(60, 40) == kBlack);
    // The inner mask adds to the outer one. The blue image starts at 30, so (25, 25) stays red;
    // (60, 40) is inside the inner rectangle but is lost to the empty half of the outer shape.
    tall->object->Add<UIMask>();
    stage.AddImage(blue, {10, 10, 100, 100}, tall->object);
    CHECK(stage.Pixel(40, 40) == kBlue);
    CHECK(stage.Pixel(25, 25) == kRed);
    CHECK(stage.Pixel(60, 40) == kBlack);
    CHECK(stage.Pixel(90, 90) == kBlack);
}

TEST_CASE("sprites below a canvas are parts of it, in its order, masks and groups") {
    UIStage stage;
    UIImage* window = stage.AddImage(green, {20, 20, 60, 60});
    window->object->Add<UIMask>();
    UIRect& place = UIRect::Of(*NewObject("Keeper", window->object));
    SpriteRenderer* keeper = stage.Add(red, {}, 40);
    // Only the local numbers are kept on the way into the canvas, so the position is set to zero
    // afterwards to centre the sprite on its parent.
    keeper->object->SetParent(place.object, Keep::LocalPlace);
    keeper->object->SetLocalPosition({});
    SpriteRenderer* hat = Clone(keeper, place.object);
    hat->color = blue;
    hat->sortingOrder = -1;                          // lies behind, though it comes later
    CHECK(stage.Pixel(50, 50) == kRed);
    CHECK(keeper->IsVisible());
    // It comes after the keeper in the tree, so it covers the sprites where it lies, from 20 to 50
    // across.
    UIImage* veil = stage.AddImage(blue, {0, 0, 30, 60}, window->object);
    CHECK(stage.Pixel(40, 50) == kBlue);
    CHECK(stage.Pixel(60, 50) == kRed);
    veil->SetEnabled(false);
    // Large enough to reach far beyond the window, so the black pixel shows the work of the mask.
    keeper->object->SetLocalScale({200, 200, 1});
    CHECK(stage.Pixel(50, 90) == kBlack);            // cut off by the window
    auto* group = place.object->Add<UIGroup>();
    group->opacity = 0;
    // The group hides both sprites and leaves the green window behind them.
    CHECK(stage.Pixel(50, 50) == kGreen);
    group->opacity = 1;
    keeper->object->SetParent(nullptr, Keep::LocalPlace);
    // Four units from the middle are 40 pixels, so it appears at (90, 90), where the window would
    // have cut it off.
    keeper->object->SetLocalPosition({4, 4, 0});     // back in the world of the camera
    keeper->object->SetLocalScale({1, 1, 1});
    CHECK(stage.Pixel(90, 90) == kRed);
}
