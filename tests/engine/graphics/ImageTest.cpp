/*
 * Takes pictures through their ways in: PNG bytes, a photo, and files in a content folder that
 * become sprites and textures. Each way is also given damaged input, and what then happens to the
 * target differs: a failed ReadPhoto empties the image, while a failed Image::Read leaves it as it
 * was. Log printing is switched off around the failures that are expected.
 */
#include "tests/engine/graphics/Canvas.h"

#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/graphics/Photo.h"
#include "engine/graphics/Sprite.h"
#include "engine/platform/Crypto.h"
#include "engine/scene/World.h"

TEST_CASE("a picture is written and read again, the right way up") {
    Image image(3, 2, {100, 50, 200, 128});
    // Sets the four channels of the first pixel, which is the lower left one. PNG keeps its upper
    // row first, so a turn missing in either reading or writing would move the red to (0, 1).
    image.pixels[0] = image.pixels[3] = 255, image.pixels[1] = image.pixels[2] = 0;   // lower left: red
    Image again;
    REQUIRE(again.Read(image.WritePng()));
    CHECK(again.At(0, 0) == kRed);
    CHECK(again.At(2, 1) == image.At(2, 1));
    CHECK(again.height == 2);
}

TEST_CASE("a photo from the web is read, and a broken one costs nothing") {
    const std::string photo = *Crypto::FromBase64(
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAA0JCgsKCA0LCgsODg0PEyAVExISEyccHhcgLikxMC4pLSwzOko+MzZGNywtQFdBRkxOUlNSMj5aYVpQYEpRUk//2wBDAQ4ODhMREyYVFSZPNS01T09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT0//wAARCAAIAAgDAREAAhEBAxEB/8QAFAABAAAAAAAAAAAAAAAAAAAABP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/xAAVAQEBAAAAAAAAAAAAAAAAAAAEBv/EABQRAQAAAAAAAAAAAAAAAAAAAAD/2gAMAwEAAhEDEQA/ABBLV//Z");
    Image image;
    REQUIRE(ReadPhoto(photo, "photo", image));
    CHECK(image.width == 8);
    // Bounds instead of exact colours, so small differences in decoding do not matter.
    CHECK(image.At(7, 7).r > 200);
    CHECK(image.At(0, 0).g < 80);
    CHECK(image.At(0, 0).a == 255);
    Log::Print(false);
    for (const std::string& broken : {photo.substr(0, 40), std::string("<html>"), std::string()}) {
        CHECK_FALSE(ReadPhoto(broken, "photo", image));
        // The image still held the 8 x 8 photo before the first failure, so this shows that it was
        // emptied.
        CHECK(image.IsEmpty());
    }
    Log::Print(true);
}

TEST_CASE("content gives pictures as sprites, and packed textures") {
    auto folder = std::filesystem::temp_directory_path() / "brambu-pictures";
    std::filesystem::create_directories(folder / "board");
    Image(12, 6, kRed).SavePng(folder / "board/apple.png");
    const PackedTexture page(Image(4, 4, kBlue), Filter::Sharp);
    // A packed texture is a pair of files, one that describes it and one with its pixels. Each
    // stream is a temporary and closes at the end of its line, so the files are complete before
    // anything loads them. The torn pair has a whole description but no more than 30 bytes of
    // pixels.
    std::ofstream(folder / "board/page.texture", std::ios::binary) << page.about;
    std::ofstream(folder / "board/page.pixels", std::ios::binary) << page.pixels;
    std::ofstream(folder / "board/torn.texture", std::ios::binary) << page.about;
    std::ofstream(folder / "board/torn.pixels", std::ios::binary) << page.pixels.substr(0, 30);
    std::ofstream(folder / "board/leaf.json") << R"({"type": "Sprite", "texture": "page", "rect": [2, 0, 2, 4], "border": {"left": 1}})";
    {
        // The inner block ends the world, and what it has loaded, before the folder is removed.
        World world;
        auto& assets = world.Part<Assets>();
        assets.LookIn(folder);
        REQUIRE(assets.LoadNow("board"));
        CHECK(assets.Get<Sprite>("board/apple")->rect == Rect{0, 0, 12, 6});
        auto* leaf = assets.Get<Sprite>("board/leaf");
        REQUIRE(leaf);
        // The rect begins at pixel 2 of 4 and is 2 wide, which gives 0.5 for both; its height is
        // the full 4, which gives 1.
        CHECK(leaf->OuterUV() == Rect{0.5f, 0, 0.5f, 1});
        CHECK(leaf->border.left == 1);
        // The torn texture lies in the loaded folder and yet is no mistake so far. It fails when
        // it is asked for.
        CHECK(assets.Mistakes().empty());
        Log::Print(false);
        CHECK_FALSE(assets.Get<Texture>("board/torn"));
        Log::Print(true);
    }
    std::filesystem::remove_all(folder);
}

TEST_CASE("what is no picture is refused, and the old one stays") {
    Log::Print(false);
    Image image(2, 2, kRed);
    std::string png = Image(20, 20, kBlue).WritePng();
    // The first 60 bytes of the PNG still contain its header with the size 20 x 20. Read must
    // therefore not change the image before the whole picture is decoded.
    for (std::string bytes : {std::string(), std::string("Not found"), png.substr(0, 60), std::string("\xFF\xD8\xFF\xE0 broken")}) {
        CHECK_FALSE(image.Read(bytes));
        CHECK(image.At(1, 1) == kRed);
    }
    Log::Print(true);
}
