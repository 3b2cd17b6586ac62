#include "tests/engine/graphics/Canvas.h"

#include "engine/base/Log.h"

TEST_CASE("a picture is written and read again, the right way up") {
    Image image(3, 2, {100, 50, 200, 128});
    image.pixels[0] = image.pixels[3] = 255, image.pixels[1] = image.pixels[2] = 0;   // lower left: red
    Image again;
    REQUIRE(again.Read(image.WritePng()));
    CHECK(again.At(0, 0) == kRed);
    CHECK(again.At(2, 1) == image.At(2, 1));
    CHECK(again.height == 2);
}

TEST_CASE("what is no picture is refused, and the old one stays") {
    Log::Print(false);
    Image image(2, 2, kRed);
    std::string png = Image(20, 20, kBlue).WritePng();
    for (std::string bytes : {std::string(), std::string("Not found"), png.substr(0, 60), std::string("\xFF\xD8\xFF\xE0 broken")}) {
        CHECK_FALSE(image.Read(bytes));
        CHECK(image.At(1, 1) == kRed);
    }
    Log::Print(true);
}
