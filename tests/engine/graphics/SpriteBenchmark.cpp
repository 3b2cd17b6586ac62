// 2,000 sprites of 20 textures, all moving, drawn by the engine; beside them a bare loop that fills and draws the same
// vertices. Prints how many times the processor time of the bare loop the engine needs: at most 2.

#include <fmt/format.h>

#include <ctime>

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Shaders.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"

constexpr int kSprites = 2000, kTextures = 20, kFrames = 60, kRounds = 7;
constexpr float kSide = 0.4f;

// Of all threads: the software device draws on several.
static double ProcessorSeconds(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

static Vec2 PlaceOf(int sprite, int frame) {
    float turn = sprite * 2.399963f + frame * 0.01f, away = 4.5f * std::sqrt(sprite / static_cast<float>(kSprites));
    return {away * std::cos(turn), away * std::sin(turn)};
}

struct BareLoop {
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
            device.Draw(indices.size() / kTextures * t, indices.size() / kTextures);
        }
        window.Present();
    }
};

int main() {
    auto window = Window::Open({.width = 540, .height = 960});
    if (!window) return 1;
    GraphicsDevice& device = window->Device();
    World world;
    auto& screen = world.Part<Screen>();
    screen.ShowIn(window.get());
    auto* camera = NewObject("Camera")->Add<Camera>();

    std::vector<std::unique_ptr<Texture>> textures;
    std::vector<std::unique_ptr<Sprite>> sprites;
    for (int i = 0; i < kTextures; ++i) {
        textures.push_back(std::make_unique<Texture>(Image(64, 64, {static_cast<uint8_t>(i * 12), 200, 100, 255})));
        sprites.push_back(std::make_unique<Sprite>(textures.back().get(), Rect{0, 0, 64, 64}, Vec2{0.5f, 0.5f}, 64 / kSide));
    }
    std::vector<SceneObject*> objects;
    for (int i = 0; i < kSprites; ++i) {
        objects.push_back(NewObject("Sprite"));
        objects.back()->Add<SpriteRenderer>()->sprite = sprites[static_cast<size_t>(i) * kTextures / kSprites].get();
    }
    BareLoop bare{.device = device, .textures = textures};

    double engineAll = 1e9, engineMain = 1e9, bareAll = 1e9, bareMain = 1e9;
    auto measure = [&](double& all, double& main, auto&& frame) {
        double allBefore = ProcessorSeconds(CLOCK_PROCESS_CPUTIME_ID), mainBefore = ProcessorSeconds(CLOCK_THREAD_CPUTIME_ID);
        for (int i = 0; i < kFrames; ++i) frame(i);
        device.Finish();
        all = std::min(all, (ProcessorSeconds(CLOCK_PROCESS_CPUTIME_ID) - allBefore) / kFrames);
        main = std::min(main, (ProcessorSeconds(CLOCK_THREAD_CPUTIME_ID) - mainBefore) / kFrames);
    };
    for (int round = 0; round < kRounds; ++round) {   // by turns, so that a busy machine disturbs both
        measure(bareAll, bareMain, [&](int frame) { bare.Frame(*window, camera->View(), frame); });
        measure(engineAll, engineMain, [&](int frame) {
            for (int i = 0; i < kSprites; ++i) objects[i]->SetPosition(PlaceOf(i, frame));
            world.Frame(1 / 60.f);
        });
    }
    double ratio = engineAll / bareAll;
    fmt::print("{} moving sprites of {} textures, {} draw calls: {:.2f} ms a frame, the bare loop {:.2f} ms: {:.2f} times\n",
               kSprites, kTextures, screen.LastFrame().drawCalls, engineAll * 1e3, bareAll * 1e3, ratio);
    fmt::print("the main thread alone: {:.2f} ms against {:.2f} ms: {:.2f} times\n", engineMain * 1e3, bareMain * 1e3,
               engineMain / bareMain);
    return ratio <= 2 ? 0 : 1;
}
