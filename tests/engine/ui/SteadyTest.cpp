#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UILineLayout.h"
#include "engine/ui/UIText.h"
#include "tests/engine/text/Fonts.h"
#include "tests/engine/ui/UIStage.h"
#include "tests/support/CountedMemory.h"
#include "tests/support/WorkTime.h"

namespace {

int builds = 0;
struct Coin : UIImage {
    void BuildMesh(Mesh& mesh) override { ++builds, UIImage::BuildMesh(mesh); }
};

}   // namespace

DESCRIBE(Coin) { type.Base<UIImage>(); }

TEST_CASE("300 elements at rest are neither built anew nor cost memory, and are drawn together") {
    UIStage stage;
    stage.window->SetSize(1080, 1920);
    stage.canvas->referenceSize = {1080, 1920};
    stage.canvas->object->Add<UIHorizontalLayout>();
    SceneObject* field = stage.Add<Coin>("Field", {10, 10, 1060, 1900})->object;
    UIText* last = nullptr;
    for (int i = 0; i < 300; ++i) {
        Rect place{static_cast<float>(i % 15) * 70, static_cast<float>(i / 15) * 90, 66, 60};
        if (i % 3) {
            stage.Add<Coin>("Coin", place, field)->sprite = &stage.square;
            continue;
        }
        last = stage.Add<UIText>("Count", place, field);
        last->font = &InstalledFonts().running;
        last->size = 30;
        last->text = std::to_string(i);
    }
    for (int i = 0; i < 10; ++i) stage.Frame();
    CHECK(stage.screen.LastFrame().drawCalls <= 8);

    auto time = [&](auto&& change) {
        std::vector<double> times(61);
        for (size_t i = 0; i < times.size(); ++i) {
            change(i);
            times[i] = MillisecondsOf([&] { stage.world.Frame(0.01f); });
        }
        std::nth_element(times.begin(), times.begin() + 30, times.end());
        return times[30];
    };
    auto rest = [](size_t) {};
    auto text = [&](size_t i) { last->text = std::to_string(i + 100); };
    double drawnRest = time(rest), drawnText = time(text);
    stage.screen.ShowIn(nullptr);
    stage.Frame();
    builds = 0;
    size_t before = memoryRequests;
    for (int i = 0; i < 10; ++i) stage.world.Frame(0.01f);
    CHECK(memoryRequests == before);
    CHECK(builds == 0);
    double seenRest = time(rest), seenText = time(text);
    MESSAGE("milliseconds a frame, drawn by software: ", drawnRest, " at rest, ", drawnText, " with one changing text; all but the drawing: ",
            seenRest, " and ", seenText);
}
