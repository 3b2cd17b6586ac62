#include <doctest/doctest.h>

#include <cmath>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <map>
#include <thread>

#include "engine/animation/Figure.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "engine/text/FontFace.h"
#include "tools/content/Command.h"
#include "tools/content/ContentBuild.h"

namespace {

// A designer's folder, and what the tool makes of it.
struct Desk {
    ScratchFolder folder;
    ContentWish wish{.content = folder.path / "content",
                     .output = folder.path / "out",
                     .cache = folder.path / "cache",
                     .sounds = "tools/sound/render.py",
                     .list = "bundles_34.json",
                     .jobs = 2};

    Desk() {
        Write(
            "palette.svg",
            R"(<svg xmlns="http://www.w3.org/2000/svg"><linearGradient id="red"><stop stop-color="#f00"/></linearGradient></svg>)");
    }
    void Write(const std::string& path, const std::string& text) const { WriteWholeFile(wish.content / path, text); }
    void Draw(const std::string& path, const std::string& size, const std::string& shapes) const {
        Write(path, "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 " + size + "\">\n" + shapes + "</svg>");
    }
    // "made/bundles" and each mistake.
    std::string Build() const {
        ContentReport report = BuildContent(wish);
        std::string all = std::to_string(report.made) + "/" + std::to_string(report.bundles);
        for (const std::string& mistake : report.mistakes) all += "\n" + mistake;
        return all;
    }
};

// Without a graphics device a texture keeps its pixels; this reads them from the bundle.
struct Sheets {
    std::map<std::string, Image> images;
    explicit Sheets(const std::filesystem::path& bundle) {
        OpenedBundle opened = OpenBundle(bundle);
        REQUIRE(opened.source);
        for (size_t i = 0; i < opened.source->files.size(); ++i) {
            Image& image = images[opened.source->files[i].path];
            const std::string& ending = opened.source->files[i].ending;
            const std::string bytes = opened.source->Read(i);
            if (ending == ".pixels") image.pixels.assign(bytes.begin(), bytes.end());
            if (ending != ".texture") continue;
            uint16_t size[2];
            std::memcpy(size, &bytes[4], sizeof size);
            image.width = size[0], image.height = size[1];
        }
    }
    Color32 At(const Sprite& sprite, int x, int y) const {
        return images.at(sprite.texture->path)
            .At(static_cast<int>(sprite.rect.x) + x, static_cast<int>(sprite.rect.y) + y);
    }
};

// Lays the figure's parts over each other, the earlier made below, as a camera would; 100 pixels are one unit.
void Paint(Figure* figure, const Sheets& sheets, Vec2 origin, Image& paper) {
    auto renderers = figure->object->GetAllBelow<SpriteRenderer>();
    std::sort(renderers.begin(), renderers.end(), [](auto& a, auto& b) { return a->Serial() < b->Serial(); });
    for (SpriteRenderer* renderer : renderers) {
        if (!renderer->sprite) continue;
        const Sprite& sprite = *renderer->sprite.Get();
        Vec2 corner = origin + Vec2(renderer->object->Position()) * 100 - sprite.PivotPixels();
        for (int y = 0; y < static_cast<int>(sprite.rect.height); ++y)
            for (int x = 0; x < static_cast<int>(sprite.rect.width); ++x) {
                Color32 over = sheets.At(sprite, x, y);
                uint8_t* under = &paper.pixels[(static_cast<size_t>(std::lround(corner.y) + y) * paper.width +
                                                std::lround(corner.x) + x) *
                                               4];
                const uint8_t parts[] = {over.r, over.g, over.b, over.a};
                for (int c = 0; c < 4; ++c) under[c] = static_cast<uint8_t>(parts[c] + under[c] * (255 - over.a) / 255);
            }
    }
}

}   // namespace

TEST_CASE("drawings become sprites that share a texture") {
    Desk desk;
    desk.Draw(
        "ui_main/ui/panel.svg", "40 20",
        R"svg(<rect width="40" height="20" fill="url(palette.svg#red)"/><rect width="5" height="5" fill="#00f"/>)svg");
    desk.Draw("ui_main/ui/dot.svg", "10 10", R"(<rect width="10" height="10" fill="#0f0"/>)");
    desk.Draw("ui_main/ui/sky.svg", "2200 4", R"(<rect width="2200" height="4" fill="#00f"/>)");
    desk.Write(
        "ui_main/ui/atlas.json",
        R"({"*": {"scale": 2}, "pan*": {"worldUnit": 10, "pivot": [0, 1], "border": [5, 0, 6, 0]}, "sky": {"scale": 1}})");
    desk.Write("ui_main/bundle.json", R"({"small": "sd"})");
    REQUIRE(desk.Build() == "2/2");

    World world;
    Assets& assets = world.Part<Assets>();
    assets.LookIn(desk.wish.output);
    for (auto& [bundle, scale] : {std::pair<std::string, float>{"ui_main", 2}, {"ui_mainsd", 1}}) {
        CAPTURE(bundle);
        REQUIRE(assets.LoadNow(bundle));
        auto* panel = assets.Get<Sprite>(bundle, "panel");
        auto* dot = assets.Get<Sprite>(bundle, "ui/dot");
        REQUIRE(panel);
        REQUIRE(dot);
        CHECK(panel->texture == dot->texture);
        CHECK(assets.Get<Sprite>(bundle, "sky")->texture != dot->texture);
        CHECK(panel->rect.Size() == Vec2{40, 20} * scale);
        CHECK(panel->Size() == Vec2{4, 2});   // in the world, whatever its pixels
        CHECK(panel->pivot == Vec2{0, 1});
        CHECK(panel->border.left == 5 * scale);
        CHECK(panel->border.right == 6 * scale);

        Sheets sheets(desk.wish.output / (bundle + ".bundle"));
        const int top = static_cast<int>(20 * scale) - 1;
        CHECK(sheets.At(*panel, 0, top).b == 255);
        CHECK(sheets.At(*panel, 0, 0).r == 255);
        CHECK(sheets.At(*panel, -1, 0).r == 255);   // the margin goes on with the edge
        CHECK(sheets.At(*dot, 3, 3).g == 255);
    }
}

TEST_CASE("a figure put together from its parts looks like its drawing") {
    Desk desk;
    const std::string drawing = R"svg(<defs><path id="leg" d="M0 0H8V30H0Z"/></defs>
        <ellipse id="ground" cx="50" cy="92" rx="40" ry="6" fill="#888"/>
        <g id="legs" data-pivot="50 60"><g id="leg-far" data-pivot="30 60"><use href="#leg" x="26" y="60" fill="#a00"/></g></g>
        <g id="torso" data-pivot="50 60" transform="translate(10 0)"><rect x="10" y="30" width="50" height="34" fill="#0a0"/>
            <g id="head" data-pivot="50 30" opacity="1"><circle id="skull" cx="40" cy="20" r="16" fill="#00c"/>
                <g id="eye" data-pivot="44 18"><circle cx="34" cy="18" r="4" fill="#fff"/></g>
                <path id="eye-closed" display="none" d="M30 18H38V20H30Z" fill="#fff"/>
                <rect x="28" y="2" width="24" height="8" fill="#cc0"/></g></g>
        <use href="#skull" transform="translate(30 50) scale(.4)"/>)svg";
    desk.Draw("zoo/beast.svg", "100 100", drawing);
    desk.Write("zoo/atlas.json", R"({"beast": {"pivot": [0.5, 0.1]}})");
    REQUIRE(desk.Build() == "1/1");

    World world;
    Assets& assets = world.Part<Assets>();
    assets.LookIn(desk.wish.output);
    REQUIRE(assets.LoadNow("zoo"));
    Sheets sheets(desk.wish.output / "zoo.bundle");
    auto* whole = assets.Get<Sprite>("zoo/beast");
    auto* figure = NewObject("Beast")->Add<Figure>();
    figure->sheet = assets.Get<FigureSheet>("zoo/beast-figure");
    figure->Initialize();
    REQUIRE(whole);
    REQUIRE(figure->sheet);
    CHECK(assets.Mistakes().empty());

    Image paper(100, 100);
    Paint(figure, sheets, whole->PivotPixels(), paper);
    int different = 0;
    for (int y = 0; y < 100; ++y)
        for (int x = 0; x < 100; ++x) {
            Color32 a = paper.At(x, y), b = sheets.At(*whole, x, y);
            different += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) + std::abs(a.a - b.a) > 24;
        }
    CHECK(different == 0);
    CHECK(figure->Part("eye")->Position() == Vec3{-0.06f, 0.72f, 0});   // from the feet
    CHECK(figure->Part("eye")->Parent() == figure->Part("head"));
    CHECK(figure->Part("leg-far")->Parent() == figure->Part("legs"));
    CHECK_FALSE(figure->Part("eye-closed")->IsActive());
}

TEST_CASE("mistakes have an address until they are mended, and only what changed is made again") {
    Desk desk;
    desk.Write("texts/good.json", R"({"a": 1})");
    desk.Write("texts/note.txt", "hello");
    desk.Draw("park/tree.svg", "9 9", "<path/>");
    REQUIRE(desk.Build() == "2/2");
    CHECK(desk.Build() == "0/2");
    desk.Write("texts/note.txt", "hello again");
    CHECK(desk.Build() == "1/2");

    desk.Write("texts/good.json", "{\"a\": 1,\n\"b\" 2}");
    desk.Write("texts/level.xml", "<level>\n<row>\n</level>");
    desk.Draw("park/tree.svg", "9 9", "<path\n fill=\"url(palette.svg#rde)\"/>");
    desk.Draw("park/bush.svg", "9 9", "<g>\n");
    desk.Write("park/atlas.json", "{\"tree\": {\"pivots\": 1},\n\"shrub\": {}}");
    const std::string told = R"(2/2
content/park/atlas.json:1: DrawingSettings has no field 'pivots'
content/park/atlas.json:2: no drawing is named 'shrub'
content/park/bush.svg:3: Premature end of data in tag svg line 1
content/park/tree.svg:3: the palette has no 'rde'
content/texts/good.json:2: Missing a colon after a name of object member.
content/texts/level.xml:3: Start-end tags mismatch)";
    CHECK(desk.Build() == told);
    CHECK(desk.Build() == told);
    desk.Draw("park/tree.svg", "9 9", "<path/>");
    desk.Draw("park/bush.svg", "9 9", "<path/>");
    for (int time = 0; time < 2; ++time) CHECK(desk.Build().find("'shrub'") != std::string::npos);

    desk.Write("texts/good.json", "{}");
    std::filesystem::remove(desk.wish.content / "texts/level.xml");
    std::filesystem::remove_all(desk.wish.content / "park");
    CHECK(desk.Build() == "1/1");
    CHECK_FALSE(std::filesystem::exists(desk.wish.output / "park.bundle"));
    std::string error;
    Json list = Json::Parse(ReadWholeFile(desk.wish.output / "bundles_34.json"), &error);
    CHECK(list["data"].Size() == 1);
    CHECK(list["data"]["texts"]["fs"].AsInt() ==
          static_cast<int>(std::filesystem::file_size(desk.wish.output / "texts.bundle")));
    CHECK(list["data"]["texts"]["isExist"].AsBool());

    std::filesystem::remove(desk.wish.output / "texts.bundle");
    std::filesystem::create_directories(desk.wish.output / "texts.bundle/in the way");
    CHECK_THROWS(desk.Build());
}

TEST_CASE("two runs at once leave the bundles of one of them, and their list") {
    Desk first, second;
    second.wish.output = first.wish.output;
    first.Write("park/note.txt", "a");
    second.Write("level/note.txt", "b");
    for (int round = 0; round < 20; ++round) {
        std::thread beside([&] { second.Build(); });
        first.Build();
        beside.join();
        const bool isPark = std::filesystem::exists(first.wish.output / "park.bundle");
        CHECK(isPark != std::filesystem::exists(first.wish.output / "level.bundle"));
        std::string error;
        const Json list = Json::Parse(ReadWholeFile(first.wish.output / "bundles_34.json"), &error);
        CHECK(list["data"].Size() == 1);
        CHECK(list["data"][isPark ? "park" : "level"]["isExist"].AsBool());
    }
}

TEST_CASE("recipes become sounds, and fonts have the letters that the texts use") {
    Desk desk;
    desk.Write("audio/Tap.fx", "loud -20\nsteps G4 A4\nwood 0 0 0.05 $\n");
    desk.Write("texts/DE_Menu.json", R"({"x": "Gr\u00fc\u00dfe \ud83c\udf4e"})");
    desk.Write("texts/RU_Menu.json", R"({"x": "Ёж"})");
    desk.Write("texts/round.font",
               R"({"file": "truetype/comfortaa/Comfortaa-Bold.ttf", "letters": "U+41-43", "texts": ["DE_*"]})");
    REQUIRE(desk.Build() == "2/2");

    OpenedBundle audio = OpenBundle(desk.wish.output / "audio.bundle");
    REQUIRE(audio.source->files.size() == 2);
    CHECK(audio.source->files[1].path == "Tap_2");
    CHECK(audio.source->Read(1).starts_with("OggS"));

    World world;
    Assets& assets = world.Part<Assets>();
    assets.LookIn(desk.wish.output);
    REQUIRE(assets.LoadNow("texts"));
    auto* font = assets.Get<FontFace>("texts/round");
    REQUIRE(font);
    CHECK(font->Has(U'A'));
    CHECK(font->Has(U'ß'));
    CHECK_FALSE(font->Has(U'Ё'));
    desk.Write("texts/DE_Menu.json", R"({"x": "Ж"})");
    CHECK(desk.Build() == "1/2");
}
