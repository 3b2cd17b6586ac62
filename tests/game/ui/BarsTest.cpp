#include <doctest/doctest.h>

#include <cstring>

#include "engine/base/Describe.h"
#include "game/events/UIProgressLine.h"
#include "game/ui/bars/UIProgressBarWithCustomIntervals.h"
#include "game/ui/bars/UIProgressBarWithCustomTextures.h"
#include "game/ui/bars/UIProgressBarWithGradient.h"
#include "tests/engine/ui/UIStage.h"

namespace {

// An upright bar of 100 pixels with marks at 4 and 10 of 10.
template <class Bar>
Bar* AddBar(UIStage& stage) {
    auto* bar = stage.Add<Bar>("Bar", {0, 0, 100, 100});
    bar->_slider = bar->object->template Add<UISlider>();
    bar->SetMaxValue(10);
    bar->m_Root = bar->object;
    bar->m_Template = stage.Add<UIProgressBarPart>("Mark", {0, 0, 10, 10});
    bar->m_Template->m_Image = bar->m_Template->object->template Add<UIImage>();
    bar->m_Template->object->SetActive(false);
    return bar;
}

}   // namespace

TEST_CASE("a bar fills from where it was, within its ends") {
    World world;
    auto* slider = NewObject("Bar")->Add<UISlider>();
    auto* bar = slider->object->Add<UIProgressBar>();
    bar->SetData(10, 15, -3, true, false);
    CHECK(slider->Value() == 0);
    world.RunFor(0.3f);
    CHECK(slider->Value() > 0);
    CHECK(slider->Value() < 10);
    world.RunFor(0.4f);
    CHECK(slider->Value() == 10);
    bar->SetData(20, 5, 0, true, false);
    bar->SetData(20, 7, 0, false, false);   // at once, whatever was under way
    world.RunFor(1);
    CHECK(slider->Value() == 7);
}

TEST_CASE("a bar can be filled before it is shown for the first time") {
    World world;
    SceneObject* object = NewObject("Bar");
    object->SetActive(false);
    auto* slider = object->Add<UISlider>();
    object->Add<UIProgressBar>()->SetData(10, 4, 0, false, false);
    CHECK(slider->Value() == 4);
}

TEST_CASE("below each mark a bar looks as it should") {
    UIStage stage;
    // One row of a texture: red, green, blue and white squares.
    Image colors(40, 10);
    for (size_t i = 0; i < colors.pixels.size(); i += 4) {
        const Color32 squares[] = {kRed, kGreen, kBlue, kWhite};
        std::memcpy(&colors.pixels[i], &squares[i / 40 % 4], 4);
    }
    Texture texture(colors);
    auto square = [&](float x) { return std::make_unique<Sprite>(&texture, Rect{x, 0, 10, 10}); };
    auto red = square(0), green = square(10), blue = square(20), white = square(30);

    auto* bar = AddBar<UIProgressBarWithCustomTextures>(stage);
    bar->m_ComplexImage = stage.Add<UIComplexImage>("Picture", {0, 0, 100, 100});
    bar->m_ComplexImage->sprite = red.get();
    bar->m_ComplexImage->SetSpriteParts({{red.get(), 0, {}}, {green.get(), 0.5f, {}}, {blue.get(), 1, {}}});
    bar->m_FullSpritePart = {white.get(), 1, {}};
    bar->CreatePart(0, 4);
    bar->CreatePart(0, 4);
    bar->CreatePart(1, 10);
    bar->SetData(10, 3, 0, false, false);
    CHECK(stage.Pixel(50, 30) == kGreen);
    CHECK(stage.Pixel(50, 50) == kBlue);
    CHECK(stage.Pixel(50, 90) == kBlue);
    CHECK(bar->object->Children().size() == 2);
    CHECK(bar->object->Children()[0]->Get<UIProgressBarPart>()->Image()->IsEnabled());
    CHECK_FALSE(bar->object->Children()[1]->Get<UIProgressBarPart>()->Image()->IsEnabled());   // the last one is the end
    bar->SetData(10, 10, 0, false, true);
    CHECK(stage.Pixel(50, 30) == kWhite);
    CHECK(stage.Pixel(50, 90) == kWhite);
}

TEST_CASE("the colours of a bar change at its marks") {
    UIStage stage;
    auto* bar = AddBar<UIProgressBarWithGradient>(stage);
    bar->m_GradientImage = stage.Add<UIGradientImage>("Picture", {0, 0, 100, 100});
    Gradient colors;
    colors.colorKeys = {{{1, 0, 0}, 0}, {{0, 1, 0}, 0.5f}, {{0, 0, 1}, 1}};
    colors.mode = GradientMode::Fixed;
    bar->m_GradientImage->SetColors(colors);
    bar->CreatePart(0, 4);
    bar->CreatePart(1, 10);
    bar->SetData(10, 3, 0, false, false);
    CHECK(stage.Pixel(50, 30) == kGreen);
    CHECK(stage.Pixel(50, 50) == kBlue);
    colors = bar->m_GradientImage->Colors();
    colors.mode = GradientMode::Blend;
    bar->m_GradientImage->SetColors(colors);
    const Color32 between = stage.Pixel(50, 20);   // halfway from red to green
    CHECK(std::abs(between.r - between.g) < 8);
}

TEST_CASE("a marker moves between checkpoints that do not lie evenly") {
    World world;
    auto* bar = NewObject("Bar")->Add<UIProgressBarWithCustomIntervals>();
    bar->target = NewObject("Marker");
    bar->target->SetPosition({7, 10, 0});
    for (float y : {20.f, 30.f, 60.f}) {
        bar->checkPoints.push_back(NewObject("CheckPoint"));
        bar->checkPoints.back()->SetPosition({0, y, 0});
    }
    bar->Init({5, 10, 20});
    for (auto [value, y] : {std::pair{5, 20.f}, {15, 45.f}, {25, 45.f}, {0, 10.f}}) {
        bar->SetData(value);
        CHECK(bar->TargetPosition() == Vec3{7, y, 0});
    }
}

TEST_CASE("a line has its steps done, current and ahead") {
    World world;
    auto* line = NewObject("Line")->Add<UIProgressLine>();
    line->layout = NewObject("Steps")->Add<UILineRendererLayout>();
    line->layout->lineRenderer = line->layout->object->Add<UILine>();
    line->layout->lineRenderer->points = {{0, 0}, {400, 0}};
    line->useGradient = true;
    line->elementTemplate = NewObject("Step")->Add<UIEventStateElement>();
    for (const char* look : {"Ahead", "Current", "Done"}) {
        line->elementTemplate->states.push_back(NewObject(look, line->elementTemplate->object));
        line->elementTemplate->states.back()->SetActive(false);
    }
    line->elementTemplate->numberText = line->elementTemplate->object->Add<UIText>();
    line->SetData(6, 2, 0, false, false);
    std::string all;
    for (auto& step : line->elements) {
        all += step->numberText->text;
        for (auto& look : step->states)
            if (look->IsActive()) all += look->name + " ";
    }
    CHECK(all == "1Done 2Done 3Current 4Ahead 5Ahead ");
    CHECK(line->elements[1]->object->LocalPosition() == Vec3{100, 0, 0});
    CHECK(line->layout->lineRenderer->gradient.colorKeys[1].time == 0.5f);
}
