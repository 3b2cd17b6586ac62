/*
 * Measures what the engine adds on top of its own graphics device when many sprites move. The same
 * 2,000 places are drawn once by a hand-written loop that fills vertices itself, and once by scene
 * objects with sprite renderers, both in the window of one Stage. The two sides take turns for
 * several rounds, and the cheapest round of each counts. Times are processor time per frame, and
 * only the figure for all threads decides the result.
 */
#include <fmt/format.h>

#include <ctime>

#include "tests/engine/graphics/Stage.h"

namespace {

constexpr int kSprites = 2000, kTextures = 20, kFrames = 20, kRounds = 5;
constexpr float kSide = 0.3f;

// Of all threads: the software device draws on several.
double ProcessorSeconds(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// Spreads the sprites over a disc like the seeds of a sunflower: each is turned by the golden
// angle from the one before, and the square root keeps them evenly dense. At frame 0, sprite 500
// lies 4.5 * sqrt(500 / 2000) = 2.25 units out. Each frame turns the whole disc by 0.01 radians,
// so the places have to be computed anew.
Vec2 PlaceOf(int sprite, int frame) {
    float turn = sprite * 2.399963f + frame * 0.01f, away = 4.5f * std::sqrt(sprite / static_cast<float>(kSprites));
    return {away * std::cos(turn), away * std::sin(turn)};
}

struct BareLoop {
    // Must stay declared before shaders, which is initialised from it.
    GraphicsDevice& device;
    Shaders shaders{device};
    std::vector<std::unique_ptr<Texture>>& textures;
    std::vector<Vertex> vertices = std::vector<Vertex>(kSprites * 4);
    std::vector<uint32_t> indices;

    void Frame(Window& window, const Matrix& view, int frame) {
        device.DrawInto(nullptr);
        device.Clear({0, 0, 0, 1});
        indices.clear();
        for (int i = 0; i < kSprites; ++i) {
            Vec2 p = PlaceOf(i, frame);
            constexpr float h = kSide / 2;
            // Four corners a sprite: sprite 3 owns vertices 12 to 15, and its two triangles are
            // 12, 13, 14 and 12, 14, 15.
            auto first = static_cast<uint32_t>(i) * 4;
            vertices[first] = {{p.x - h, p.y - h}, {0, 0}, {0, 0}, {}};
            vertices[first + 1] = {{p.x - h, p.y + h}, {0, 1}, {0, 1}, {}};
            vertices[first + 2] = {{p.x + h, p.y + h}, {1, 1}, {1, 1}, {}};
            vertices[first + 3] = {{p.x + h, p.y - h}, {1, 0}, {1, 0}, {}};
            for (uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
        }
        device.LoadVertices(vertices.data(), vertices.size());
        device.LoadIndices(indices.data(), indices.size());
        for (int t = 0; t < kTextures; ++t) {
            device.SetTexture(0, *textures[t]->On(device));
            shaders.Apply(shaders.Find("Sprite"), nullptr, view);
            // Of 12,000 indices each texture gets 600, so texture 3 starts at index 1800, which is
            // sprite 300. This needs the sprite count to be a multiple of the texture count, or
            // the last sprites would be left out.
            device.Draw(indices.size() / kTextures * t, indices.size() / kTextures);
        }
        window.Present();
    }
};

}   // namespace

// The bare loop fills and draws the same vertices.
TEST_CASE("2,000 moving sprites of 20 textures cost at most twice the processor time of a bare loop") {
    Stage stage;
    stage.window->SetSize(540, 960);
    GraphicsDevice& device = stage.window->Device();
    std::vector<std::unique_ptr<Texture>> textures;
    std::vector<std::unique_ptr<Sprite>> sprites;
    for (int i = 0; i < kTextures; ++i) {
        textures.push_back(std::make_unique<Texture>(Image(64, 64, {static_cast<uint8_t>(i * 12), 200, 100, 255})));
        // 64 pixels at 64 / 0.3 pixels a unit make a sprite 0.3 units wide, as in the bare loop.
        sprites.push_back(std::make_unique<Sprite>(textures.back().get(), Rect{0, 0, 64, 64}, Vec2{0.5f, 0.5f}, 64 / kSide));
    }
    std::vector<SceneObject*> objects;
    for (int i = 0; i < kSprites; ++i) {
        objects.push_back(NewObject("Sprite"));
        // Gives the textures out in runs of 100 sprites, the same grouping that the bare loop
        // draws.
        objects.back()->Add<SpriteRenderer>()->sprite = sprites[static_cast<size_t>(i) * kTextures / kSprites].get();
    }
    BareLoop bare{.device = device, .textures = textures};

    double engineAll = 1e9, engineMain = 1e9, bareAll = 1e9, bareMain = 1e9;
    auto measure = [&](double& all, double& main, auto&& frame) {
        double allBefore = ProcessorSeconds(CLOCK_PROCESS_CPUTIME_ID), mainBefore = ProcessorSeconds(CLOCK_THREAD_CPUTIME_ID);
        for (int i = 0; i < kFrames; ++i) frame(i);
        // Stands before the clocks are read again, so that its cost falls to the side just
        // measured.
        device.Finish();
        // The lowest round is kept, since disturbances only add time.
        all = std::min(all, (ProcessorSeconds(CLOCK_PROCESS_CPUTIME_ID) - allBefore) / kFrames);
        main = std::min(main, (ProcessorSeconds(CLOCK_THREAD_CPUTIME_ID) - mainBefore) / kFrames);
    };
    for (int round = 0; round < kRounds; ++round) {   // by turns, so that a busy machine disturbs both
        measure(bareAll, bareMain, [&](int frame) { bare.Frame(*stage.window, stage.camera->View(), frame); });
        measure(engineAll, engineMain, [&](int frame) {
            for (int i = 0; i < kSprites; ++i) objects[i]->SetPosition(PlaceOf(i, frame));
            stage.world.Frame(1 / 60.f);
        });
    }
    double ratio = engineAll / bareAll;
    // The engine's turn comes last in every round, so the draw calls reported are those of its
    // last frame.
    fmt::print("{} moving sprites of {} textures, {} draw calls: {:.2f} ms a frame, the bare loop {:.2f} ms: {:.2f} times\n",
               kSprites, kTextures, stage.screen.LastFrame().drawCalls, engineAll * 1e3, bareAll * 1e3, ratio);
    fmt::print("the main thread alone: {:.2f} ms against {:.2f} ms: {:.2f} times\n", engineMain * 1e3, bareMain * 1e3,
               engineMain / bareMain);
    CHECK(ratio <= 2);
}
