/*
 * Paints small scenes through the Batcher and judges them by the pixels read back, the number of
 * draw calls and the requests for memory. Most cases pass a lambda to Canvas::Paint, which begins
 * and ends the batch around it and returns the picture. The cases go from the joining of quads
 * through shaders, nested masks and clips, and changing textures to a frame that must not touch
 * the heap.
 */
#include <atomic>

#include "engine/base/Log.h"
#include "tests/engine/graphics/Canvas.h"
#include "tests/support/CountedMemory.h"

TEST_CASE("what shares a texture is drawn in one call, but never through what lies between") {
    Canvas canvas;
    Texture a(Image(1, 1, kRed)), b(Image(1, 1, kGreen));

    canvas.Paint([&] {   // side by side: the order does not matter
        // Twelve quads of 5.3 take up 63.6 of the 64 pixels and alternate between two textures. As
        // they do not cover each other, they can be sorted into two calls. The quad at x 70 must
        // not add a third.
        for (int i = 0; i < 12; ++i) canvas.Quad({static_cast<float>(i) * 5.3f, 0, 5.3f, 64}, kWhite, i % 2 ? &a : &b);
        canvas.Quad({70, 0, 10, 10}, kRed);   // out of sight
    });
    CHECK(canvas.device.statistics.drawCalls == 2);

    Image seen = canvas.Paint([&] {   // a pile
        canvas.Quad({0, 0, 30, 30}, kWhite, &a);
        canvas.Quad({10, 10, 30, 30}, kWhite, &b);
        // The third quad covers part of the second, so it cannot move forward into the first call,
        // although the texture is the same: that makes three calls. The last one touches nothing
        // drawn after the second and can still join it.
        canvas.Quad({20, 20, 30, 30}, kWhite, &a);
        canvas.Quad({50, 0, 4, 4}, kWhite, &b);   // apart from the pile: joins the second call
    });
    CHECK(canvas.device.statistics.drawCalls == 3);
    CHECK(seen.At(5, 5) == kRed);
    CHECK(seen.At(15, 15) == kGreen);
    CHECK(seen.At(25, 25) == kRed);
    CHECK(seen.At(51, 1) == kGreen);
}

TEST_CASE("each shader paints as its material says") {
    Canvas canvas;
    Log::Print(false);   // one of them does not exist
    Texture orange(Image(1, 1, {200, 100, 0, 255}));
    struct Row {
        const char* shader;
        std::vector<std::pair<const char*, float>> values;
        Color32 lower, upper;   // at a quarter and three quarters of the height, on grey
    };
    constexpr Color32 grey{50, 50, 50, 255}, paint{200, 100, 0, 255};
    // Additive gives 200 + 50, 100 + 50 and 0 + 50. Multiply gives 200 * 50 / 255 = 39 and 100 *
    // 50 / 255 = 20. Shine adds 128 to each channel at the upper place, where red stops at 255. An
    // unknown shader paints as Sprite does. ImageMask paints the quad's white instead of the
    // texture, outside the masked square or, with _MaskAdditive, inside it.
    for (const Row& row : {Row{"Sprite", {}, paint, paint},
                           {"No such shader", {}, paint, paint},
                           {"Additive", {}, {250, 150, 50, 255}, {250, 150, 50, 255}},
                           {"Multiply", {}, {39, 20, 0, 255}, {39, 20, 0, 255}},
                           {"Grey", {{"_Sat", 0}}, {119, 119, 119, 255}, {119, 119, 119, 255}},
                           {"Grey", {{"_Sat", 1}}, paint, paint},
                           {"Progress", {{"_Progress", 0.5f}}, paint, grey},
                           {"Liquid", {{"_Filled", 0.5f}}, paint, grey},
                           {"Liquid", {{"_Filled", 0.5f}, {"_Flip", 1}}, grey, paint},
                           {"Liquid", {{"_Filled", 0}}, grey, grey},
                           {"Shine", {{"_ShineLocation", 0.591f}, {"_ShineWidth", 0.1f}}, paint, {255, 228, 128, 255}},
                           {"CircleHole", {{"_CircleCenterX", 32}, {"_CircleCenterY", 48}, {"_CircleRadius", 8}}, paint, grey},
                           {"ImageMask", {{"_MaskCenterX", 32}, {"_MaskCenterY", 48}, {"_MaskSizeX", 16}, {"_MaskSizeY", 16}}, kWhite, grey},
                           {"ImageMask", {{"_MaskCenterX", 32}, {"_MaskCenterY", 48}, {"_MaskSizeX", 16}, {"_MaskSizeY", 16}, {"_MaskAdditive", 1}}, grey, kWhite}}) {
        CAPTURE(std::string(row.shader));
        Material material;
        material.shader = row.shader;
        for (auto& [name, value] : row.values) material.SetFloat(name, value);
        Image seen = canvas.Paint([&] {
            // The grey lies beneath, so that blending and holes have something to show.
            canvas.Quad({0, 0, 64, 64}, grey);
            canvas.Quad({0, 0, 64, 64}, kWhite, &orange, &material);
        });
        // Leaves room for rounding on the graphics card: the differences of the three channels
        // together must stay below 10. Alpha is not compared.
        auto near = [](Color32 a, Color32 b) { return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) < 10; };
        CHECK_MESSAGE(near(seen.At(32, 16), row.lower), seen.At(32, 16));
        CHECK_MESSAGE(near(seen.At(32, 48), row.upper), seen.At(32, 48));
    }
    Log::Print(true);
}

TEST_CASE("masks lie in masks, clips in clips, and all ends where it began") {
    Canvas canvas;
    Batcher& batcher = canvas.batcher;
    Image seen = canvas.Paint([&] {
        batcher.BeginMask();
        canvas.Quad({0, 0, 40, 64}, {0, 0, 0, 255});
        // Covers x 0 to 10 a second time. If each layer of a shape counted as a deeper mask, the
        // red at (5, 5) would be missing.
        canvas.Quad({0, 0, 10, 64}, {0, 0, 0, 255});   // a shape may cover itself
        canvas.Quad({40, 0, 24, 64}, {0, 0, 0, 10});   // its faint parts do not count
        batcher.BeginMasked();
        canvas.Quad({0, 0, 64, 64}, kRed);
        batcher.BeginMask();
        // Reaches from 20 to 64, but lies within the outer mask, which ends at 40. What follows is
        // therefore seen between 20 and 40.
        canvas.Quad({20, 0, 44, 64}, kWhite);
        batcher.BeginMasked();
        canvas.Quad({0, 0, 64, 64}, kGreen);
        batcher.PushClip({0, 32, 0}, {64, 64, 0});
        // Clips narrow each other: y 32 to 64 and then x 0 to 30, y 0 to 40 leave x 0 to 30, y 32
        // to 40. With the masks, blue remains at x 20 to 30.
        batcher.PushClip({0, 0, 0}, {30, 40, 0});
        canvas.Quad({0, 0, 64, 64}, kBlue);
        batcher.PopClip();
        batcher.PopClip();
        batcher.EndMasked();
        batcher.EndMasked();
        // Lies partly outside both masks, so it shows whole only if each Begin and Push has been
        // undone.
        canvas.Quad({0, 60, 64, 4}, kWhite);
    });
    CHECK(seen.At(5, 5) == kRed);
    CHECK(seen.At(25, 20) == kGreen);
    CHECK(seen.At(35, 35) == kGreen);
    CHECK(seen.At(25, 35) == kBlue);
    CHECK(seen.At(25, 45) == kGreen);
    CHECK(seen.At(50, 5) == kBlack);
    CHECK(seen.At(50, 62) == kWhite);
}

TEST_CASE("glyphs of one byte, new pixels and textures that are drawn into") {
    Canvas canvas;
    Image letter;
    letter.width = 2, letter.height = 1;
    letter.format = PixelFormat::Alpha;
    // One byte of alpha for each pixel: the left one is clear, the right one full. The colour
    // comes from the quad, and the sharp filter keeps the border between them at x 32.
    letter.pixels = {0, 255};
    Texture glyph(letter, Filter::Sharp);
    Image seen = canvas.Paint([&] { canvas.Quad({0, 0, 64, 64}, kRed, &glyph); });
    CHECK(seen.At(10, 10) == kBlack);
    CHECK(seen.At(50, 10) == kRed);
    uint8_t full = 255;
    glyph.Update({0, 0, 1, 1}, &full, 1);
    seen = canvas.Paint([&] { canvas.Quad({0, 0, 64, 64}, kRed, &glyph); });
    CHECK(seen.At(10, 10) == kRed);

    auto target = Texture::ForDrawing(8, 8);
    // Drawing is not turned back to the window here, because Paint does that before it clears.
    canvas.device.DrawInto(target->On(canvas.device));
    canvas.device.Clear({0, 1, 0, 1});
    seen = canvas.Paint([&] { canvas.Quad({0, 0, 32, 32}, kWhite, target.get()); });
    CHECK(seen.At(10, 10) == kGreen);
    CHECK(seen.At(40, 10) == kBlack);
}

TEST_CASE("a frame like the last one takes nothing from the heap") {
    Canvas canvas;
    Texture red(Image(1, 1, kRed)), green(Image(1, 1, kGreen));
    Material additive;
    additive.shader = "Additive";
    // Does not use Paint, whose Image would itself ask for memory. The quads overlap and mix two
    // textures with two materials, so many of them cannot be joined.
    auto frame = [&] {
        canvas.batcher.Begin(Matrix::Orthographic(0, 64, 0, 64, -1, 1), 64, 64);
        for (int i = 0; i < 500; ++i)
            canvas.Quad({i % 60 * 1.f, i % 50 * 1.f, 9, 9}, kWhite, i % 3 ? &red : &green, i % 7 ? nullptr : &additive);
        canvas.batcher.End();
    };
    // The first frames let the buffers grow to the size they need; the fourth is the one that is
    // measured.
    for (int i = 0; i < 3; ++i) frame();
    size_t before = memoryRequests;
    frame();
    CHECK(memoryRequests - before == 0);
}
