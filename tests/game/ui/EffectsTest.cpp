#include <algorithm>

#include "engine/base/Describe.h"
#include "game/events/presets/UIPresetManager.h"
#include "game/ui/effects/CutOutImage.h"
#include "game/ui/effects/MeshEffects.h"
#include "game/ui/effects/ParticleSequence.h"
#include "game/ui/effects/UIImageMaskController.h"
#include "game/ui/lists/UIScrollRect.h"
#include "game/ui/motion/GlidexHelper.h"
#include "game/ui/parts/SmallWidgets.h"
#include "tests/game/ui/Windows.h"

namespace {

// What an image of 100 by 40 with its origin in the middle is made of.
Mesh PictureOf(float width, float height) {
    Mesh mesh;
    PictureMesh(mesh, {-width / 2, -height / 2, width, height}, nullptr, {}).Simple();
    return mesh;
}

struct Pager {
    World world;
    UIScrollRect* pager = NewObject("Pager")->Add<UIScrollRect>();
    PointerEvent finger;
    explicit Pager(int pages) {
        pager->content = &UIRect::Of(*NewObject("Content"));
        pager->emptyPage = &UIRect::Of(*NewObject("Page"));
        pager->emptyPage->SetSizeDelta({600, 400});
        for (int i = 0; i < pages; ++i) NewObject("Page", pager->object);
        world.Frame(0.01f);
    }
    int Drag(float by) {
        pager->OnBeginDrag(finger);
        finger.delta = {by, 0};
        pager->OnDrag(finger);
        pager->OnEndDrag(finger);
        return pager->Current();
    }
};

struct Part : Presets::UIPreset {
    std::string* log = nullptr;
    bool isBusy = false;
    bool IsReady() const override { return !isBusy; }
    void Init(Presets::PresetData& data) override { *log += std::to_string(data.id); }
    void Set() override { *log += "s"; }
    void Clear() override { *log += "c" + std::to_string(id); }
};

}   // namespace

DESCRIBE(Part) { type.Base<Presets::UIPreset>(); }

TEST_CASE("a drag turns one page at most, and only when it went far enough") {
    Pager pages(3);
    struct Row {
        float by;
        int page;
    };
    for (auto [by, page] : {Row{-50, 0}, {-70, 1}, {-1500, 2}, {-1500, 2}, {50, 2}, {70, 1}}) {
        CAPTURE(by);
        CHECK(pages.Drag(by) == page);
        pages.world.RunFor(4);
        CHECK(pages.pager->content->AnchoredPosition().x == doctest::Approx(-600 * page).epsilon(0.001));
    }
    pages.pager->SetLast(true);
    CHECK(pages.pager->content->AnchoredPosition().x == -1200);
}

TEST_CASE("a flight follows its drawn way") {
    World world;
    std::vector<Vec3> points;
    CustomTween::GlidexMoveCurveSet way;
    way.BuildPathByAnimationCurves({1, 0}, {3, 0}, points);
    CHECK(points == std::vector<Vec3>{{1, 0}, {3, 0}});
    way.curve = Curve({{0, 0}, {0.5f, 0.5f}, {1, 0}});   // both ends in one direction: to the side means onwards
    way.BuildPathByAnimationCurves({1, 0}, {3, 0}, points);
    CHECK(points == std::vector<Vec3>{{1, 0}, {3, 0}, {3, 0}});

    CustomTween::GlidexHelper flights;
    flights.sets.push_back({.id = "Show", .duration = 1, .easeCurve = Curve::Straight(0, 1), .scale = {Curve::Straight(0, 2), Curve::Straight(0, 2), Curve::Straight(1, 1)}});
    SceneObject* chest = NewObject("Chest");
    CHECK(flights.Play(chest, {}, {4, 0}, "Hide").HasEnded());
    flights.Play(chest, {}, {4, 0}, "Show");
    world.RunFor(0.5f, 0.05f);
    CHECK(chest->Position().x == doctest::Approx(2).epsilon(0.05));
    CHECK(chest->LocalScale().x == doctest::Approx(1).epsilon(0.05));
}

TEST_CASE("shapes made of a picture") {
    World world;
    Mesh mesh = PictureOf(100, 40);
    RadialGradient hexagon;
    hexagon.points = 6;
    hexagon.ChangeMesh(mesh);
    REQUIRE(mesh.vertices.size() == 7);
    CHECK(mesh.vertices[2].position == Vec3{25, 17.32051f});
    CHECK(mesh.triangles.size() == 18);

    mesh = PictureOf(100, 100);
    UIAvatarMask face;
    face.ChangeMesh(mesh);
    REQUIRE(mesh.vertices.size() == 17);   // four corners of four points, and the middle
    CHECK(mesh.triangles.size() == 48);
    for (const Vertex& vertex : mesh.vertices) CHECK(std::max(std::abs(vertex.position.x), std::abs(vertex.position.y)) <= 50.001f);
    CHECK(std::count_if(mesh.vertices.begin(), mesh.vertices.end(), [](const Vertex& v) { return std::abs(std::abs(v.position.x) - 50) < 0.001f; }) == 4);
}

TEST_CASE("touches reach what a hole in the dark shows") {
    World world;
    CutOutImage dark;
    dark.SetTargetRect({0, 0, 100, 50});
    CHECK(dark.AcceptsTouch({100, 10}));
    CHECK_FALSE(dark.AcceptsTouch({0, 0}));
    CHECK_FALSE(dark.isRaycasting);
}

TEST_CASE("a mask writes what it is told to its image, and nothing while it is off") {
    World world;
    auto* image = NewObject("Dark")->Add<UIImage>();
    auto* mask = image->object->Add<UIImageMaskController>();
    mask->mask = image;
    mask->isOn = false;
    mask->ApplyParams();
    CHECK_FALSE(image->material);
    mask->isOn = mask->mirrorX = true;
    mask->scale = {2, 3};
    mask->ApplyParams();
    CHECK(image->material->Float("_MaskScaleX") == -2);
    CHECK(image->material->Float("_MaskScaleY") == 3);
    auto* tween = image->object->Add<DOImageMaskOpacityTween>();
    tween->mask = mask;
    tween->startOpacity = 0.2f;
    tween->delay = 5, tween->duration = 1;
    tween->Play();
    CHECK(image->material->Float("_MaskOpacity") == 0.2f);
    world.RunFor(7);
    CHECK(mask->opacity == 1);
}

TEST_CASE("sparks fly at their moments, until their object is switched off") {
    World world;
    auto* sparks = NewObject("Sparks")->Add<ParticleSystem>();
    sparks->lifetime = {100, 100};
    sparks->rate = 0;
    SceneObject* holder = NewObject("Sequence");
    holder->SetActive(false);
    auto* sequence = holder->Add<ParticleSequence>();
    sequence->particleSystem = sparks;
    sequence->sequence = {{0.5f, {{}}}, {1, {{}, {}}}};
    auto seen = [&] { return sparks->Particles().size(); };
    holder->SetActive(true);
    world.RunFor(1, 0.05f);
    CHECK(seen() == 1);
    world.RunFor(1, 0.05f);
    CHECK(seen() == 3);
    holder->SetActive(false);
    holder->SetActive(true);
    world.RunFor(1, 0.05f);
    holder->SetActive(false);
    world.RunFor(2, 0.05f);
    CHECK(seen() == 4);
}

TEST_CASE("a look reaches the parts of a screen by their ids, and leaves them one by one") {
    World world;
    std::string log;
    auto* manager = NewObject("Screen")->Add<Presets::UIPresetManager>();
    for (int id : {2, 3}) {
        auto* part = NewObject("Part")->Add<Part>();
        part->id = id, part->log = &log;
        manager->uiPresets.push_back(part);
    }
    Presets::PresetData first, second;
    first.id = 1, second.id = 2;
    Presets::Preset look;
    look.data = {&first, &second};
    Presets::PresetSettings looks;
    looks.presets = {&look};
    CHECK(manager->GetPresetSize() == 0);
    manager->presets = &looks;
    manager->SetPreset(1);
    CHECK(log == "");
    manager->SetPreset(0);
    CHECK(log == "2s");
    auto& busy = static_cast<Part&>(*manager->uiPresets[0]);
    busy.isBusy = true;
    manager->Run(manager->ClearStepByStepCoroutine());
    world.RunFor(1);
    CHECK(log == "2sc2");
    busy.isBusy = false;
    world.Frame(0.1f);
    CHECK(log == "2sc2c3");
}

TEST_CASE("a picture stands with its pivot on its anchor") {
    World world;
    Texture texture(Image(128, 128));
    Sprite sprite(&texture, {0, 0, 128, 128}, {0.5f, 0.25f});
    auto* image = NewObject("Image")->Add<UIImage>();
    auto* anchored = image->object->Add<UIImageWithAnchor>();
    anchored->SetSprite(&sprite);
    CHECK(image->GetRect().AnchoredPosition() == Vec2{-64, -32});
    image->object->SetLocalScale({-1, 1, 1});
    anchored->SetSprite(&sprite);
    CHECK(image->GetRect().AnchoredPosition() == Vec2{64, -32});
}
