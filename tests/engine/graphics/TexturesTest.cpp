/*
 * Checks when textures from a bundle take up graphics memory and when they give it back. Each case
 * writes a real bundle into a temporary folder, shows some of its pictures as sprites and plays
 * frames until the screen reports that it is complete. The device's count of texture bytes then
 * tells what is held, and the pixel at the centre of the window tells what the player sees.
 */
#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "tests/engine/graphics/Stage.h"

namespace {

// A packed bundle of plain pictures, and a stage to show them on.
struct Gallery {
    // The process number keeps test runs going on at the same time out of each other's folder.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brambu-gallery-" + std::to_string(::getpid()));
    Stage stage;
    Assets& assets = stage.world.Part<Assets>();
    GraphicsDevice& device = stage.window->Device();

    explicit Gallery(int side, std::initializer_list<std::pair<const char*, Color32>> pictures) {
        BundleWriter writer;
        for (auto& [name, color] : pictures) {
            // Each picture becomes two entries of the same name, one for its description and one
            // for its pixels.
            const PackedTexture texture(Image(side, side, color));
            writer.Add(name, ".texture", name, texture.about);
            writer.Add(name, ".pixels", name, texture.pixels);
        }
        std::filesystem::create_directories(folder);
        // The stream is a temporary that closes at the end of this statement, so the bundle is
        // whole on disk before the assets look for it.
        std::ofstream(folder / "art.bundle", std::ios::binary) << writer.Pack(std::string(32, ' '));
        assets.LookIn(folder);
        REQUIRE(assets.LoadNow("art"));
    }
    ~Gallery() { std::filesystem::remove_all(folder); }

    SpriteRenderer* Show(const char* name, Vec3 place = {}) {
        auto* texture = assets.Get<Texture>("art", name);
        REQUIRE(texture);
        auto* renderer = NewObject(name)->Add<SpriteRenderer>();
        // The texture's width is also its pixels per unit, so a picture of any size is one unit
        // wide and covers the centre of the window.
        renderer->sprite = assets.Adopt(std::make_unique<Sprite>(texture, Rect{0, 0, texture->Size().x, texture->Size().y}, Vec2{0.5f, 0.5f}, texture->Size().x));
        renderer->object->SetPosition(place);
        return renderer;
    }
    // Reads the window as it stands, without playing a frame as Stage::Seen does, so a picture not
    // yet there can be caught.
    Color32 InWindow() {   // at its centre, as the player sees it
        Color32 seen;
        device.DrawInto(nullptr);
        device.ReadPixels({50, 50, 1, 1}, &seen);
        return seen;
    }
    void PlayUntilComplete() {
        // One frame goes before the question, so that the answer covers what was shown since the
        // last one.
        stage.world.Frame(0.01f);
        while (!stage.screen.IsComplete()) stage.world.Frame(0.01f);
        stage.world.Frame(0.01f);
    }
};

}   // namespace

TEST_CASE("a bundle's picture takes no memory before it is seen, and no frame waits for it") {
    Gallery gallery(2000, {{"sky", kBlue}, {"night", kBlack}});
    // Taken after the stage is built, so that its own textures don't count.
    const size_t before = gallery.device.TextureBytes();
    gallery.Show("sky");
    CHECK(gallery.device.TextureBytes() == before);
    gallery.stage.world.Frame(0.01f);
    CHECK(gallery.InWindow() == kBlack);   // it is being unpacked
    gallery.PlayUntilComplete();
    CHECK(gallery.InWindow() == kBlue);
    // 2000 x 2000 pixels of 4 bytes are 16,000,000 bytes, and the upper bound leaves no room for a
    // second copy.
    CHECK(gallery.device.TextureBytes() >= before + 16'000'000);
    CHECK(gallery.device.TextureBytes() < before + 17'000'000);

    // Lies in front of the blue sky, so the centre would still be blue if the picture were taken
    // too early.
    gallery.Show("night", {0, 0, -1});
    CHECK(gallery.stage.Picture().At(50, 50) == kBlack);   // a single picture has everything
}

TEST_CASE("what is no longer seen makes room for others") {
    Gallery gallery(2000, {{"first", kRed}, {"second", kGreen}, {"third", kBlue}});
    const size_t before = gallery.device.TextureBytes();
    std::vector<SpriteRenderer*> shown{gallery.Show("first"), gallery.Show("second"), gallery.Show("third")};
    gallery.PlayUntilComplete();
    CHECK(gallery.device.TextureBytes() >= before + 48'000'000);
    for (SpriteRenderer* renderer : shown) renderer->object->SetActive(false);
    gallery.stage.world.RunFor(2);
    // Three pictures are 48 million bytes; below 34 million at most two of them can remain.
    CHECK(gallery.device.TextureBytes() < before + 34'000'000);
    shown[0]->object->SetActive(true);
    gallery.PlayUntilComplete();
    CHECK(gallery.InWindow() == kRed);
}

TEST_CASE("the more is seen, the less is kept of what was seen before") {
    Gallery gallery(2000, {{"gate", kRed}, {"sky", kGreen}, {"lawn", kBlue}, {"lake", kWhite}, {"wood", kBlack}});
    const size_t before = gallery.device.TextureBytes();
    SpriteRenderer* gate = gallery.Show("gate");
    gallery.PlayUntilComplete();
    gate->object->SetActive(false);
    for (const char* name : {"sky", "lawn", "lake", "wood"}) gallery.Show(name);
    gallery.PlayUntilComplete();
    // The four in sight need 64 million bytes, so the hidden gate's 16 million must have gone.
    CHECK(gallery.device.TextureBytes() < before + 66'000'000);
}

TEST_CASE("the game is drawn again after the system took the graphics memory") {
    Gallery gallery(100, {{"sky", kBlue}});
    gallery.Show("sky");
    // Its white texture was made from an image in memory while the sky comes from a bundle, so
    // both sorts have to return.
    gallery.stage.Add({1, 0, 0, 1}, {3, 0});
    gallery.PlayUntilComplete();
    gallery.stage.window->LoseGraphics();
    gallery.stage.window->Poll();
    gallery.PlayUntilComplete();
    CHECK(gallery.InWindow() == kBlue);
    CHECK(gallery.stage.Seen({3, 0}) == kRed);
}
