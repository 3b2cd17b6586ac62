/*
 * Measures what it costs to show one paragraph again and again in four ways: unchanged, with only
 * its alpha changing, laid out afresh, and fitted to a box of changing width. The first two must
 * ask for no memory at all, and the unchanged text must be at least twenty times cheaper than the
 * fresh one.
 */
#include <doctest/doctest.h>

#include "engine/text/TextLayout.h"
#include "engine/text/Typography.h"
#include "tests/engine/text/Fonts.h"
#include "tests/support/CountedMemory.h"
#include "tests/support/WorkTime.h"

namespace {

constexpr const char* kParagraph =
    "Good morning, keeper! The <b>zebras</b> have broken their fence again, and the pumpkin field looks as if an "
    "elephant had danced on it. A new fence costs <color=#AE1034>12 500</color> <sprite=coin> and a little patience. "
    "Win fifteen levels, bring me the planks, and before the sun goes down every stripe will be safely back at home, I promise.";

// Mean time of one call; work is given the number of its round.
template <class Work>
double Microseconds(int times, Work&& work) {
    auto all = [&] {
        for (int i = 0; i < times; ++i) work(i);
    };
    return MillisecondsOf(all) * 1000 / times;
}

}   // namespace

TEST_CASE("a text at rest costs no memory and next to no time") {
    Typography typography;
    TextLayout text(typography);
    TextSettings settings;
    settings.font = &InstalledFonts().running;
    settings.box = {0, 0, 900, 400};
    auto show = [&] {
        text.Set(kParagraph, settings);
        text.SizeFor(900);
        return text.Quads().size();
    };
    // This first call also does the work of the first layout, so its memory requests fall before
    // the count is taken.
    REQUIRE(show() > 200);
    REQUIRE(text.CharacterCount() == 300);

    size_t before = memoryRequests;
    double unchanged = Microseconds(10000, [&](int) { show(); });
    CHECK(memoryRequests == before);
    double faded = Microseconds(1000, [&](int i) {
        settings.color.a = static_cast<float>(i % 100) / 100;
        show();
    });
    CHECK(memoryRequests == before);
    double fresh = Microseconds(1000, [&](int) {
        // The empty text in between makes the paragraph new to the layout in each round.
        text.Set("", settings);
        show();
    });
    settings.autoSize = true;
    double sized = Microseconds(1000, [&](int i) {
        // Consecutive rounds differ in width, so the fitted size has to be found again.
        settings.box.width = 600 + static_cast<float>(i % 100);
        show();
    });
    MESSAGE("microseconds for 300 characters: fresh ", fresh, ", unchanged ", unchanged, ", faded ", faded,
            ", sized to its box ", sized);
    // A ratio holds on slow and fast machines alike, where a limit in microseconds would not.
    CHECK(unchanged * 20 < fresh);
}
