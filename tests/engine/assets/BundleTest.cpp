/*
 * Packs three texts into a bundle and reads them back, whole, with false sizes and with damage.
 * PackedTexts supplies the bytes, Content writes them to a folder, and OpenBundle or the assets
 * read them. An opened bundle may still hold a bad file, which shows only when that file is read.
 */
#include "engine/assets/Bundle.h"

#include <doctest/doctest.h>

#include "engine/assets/TextAsset.h"
#include "tests/engine/assets/Content.h"
#include "tests/support/CountedMemory.h"

// Exactly 32 characters. The tests below count on it: the mark and the recipe together take the
// first 40 bytes.
static const std::string kRecipe = "thirty-two bytes of what went in";

static std::string PackedTexts() {
    BundleWriter writer;
    writer.Add("Notes/First", ".txt", "content/park/Notes/First.txt", "one");
    writer.Add("long", ".txt", "content/park/long.txt", std::string(1 << 20, 'x') + "end");   // has a block of its own
    writer.Add("empty", ".txt", "content/park/empty.txt", "");
    return writer.Pack(kRecipe);
}

TEST_CASE("a packed bundle gives the same assets as its folder") {
    Content content({{"park.bundle", PackedTexts()}, {"park2/own.txt", "loose"}});
    CHECK(content.assets.AllBundles() == std::vector<std::string>{"park", "park2"});
    CHECK(RecipeOfBundle(content.folder / "park.bundle") == kRecipe);
    CHECK(RecipeOfBundle(content.folder / "park2/own.txt") == "");

    auto load = content.assets.LoadInBackground("park");
    while (!load->isDone) content.world.Frame(0.01f);
    REQUIRE_FALSE(load->failed);
    // The order is that in which the files were added, not that of the alphabet.
    CHECK(content.assets.PathsIn("park") == std::vector<std::string>{"Notes/First", "long", "empty"});
    CHECK(content.assets.Get<TextAsset>("park/notes/FIRST")->text == "one");
    CHECK(content.assets.Get<TextAsset>("park", "long")->text.ends_with("xend"));
    CHECK(content.assets.Get<TextAsset>("park", "empty")->text.empty());
    content.assets.Unload("park");
    REQUIRE(content.assets.LoadNow("park"));
    CHECK(content.assets.Get<TextAsset>("park", "first")->text == "one");
}

TEST_CASE("a few bytes cannot claim much memory") {
    // The length is given because the text begins with zero bytes, at which a plain literal would
    // end.
    const std::string size("\0\0\0\x20", 4);   // 512 MB
    const std::string whole = PackedTexts();
    std::string index = whole;
    index.replace(44, 4, size);                                                         // more than its block says
    const std::string block = "\x28\xB5\x2F\xFD\xA0" + size + std::string("\x03\0\0", 3) + "x";   // a block that says so, too
    // The first 40 bytes are kept. Then come the length of the block, 0x0D = 13 = 5 + 4 + 3 + 1
    // bytes, and at 44 the claimed size, this time with a block that agrees with it.
    std::string both = whole.substr(0, 40) + std::string("\x0D\0\0\0", 4) + size + block;
    for (const std::string& bytes : {index, both}) {
        Content content({{"park.bundle", bytes}});
        // Set back only after the files are written, so that the limit of 1 MB applies to the
        // opening alone.
        largestRequest = 0;
        CHECK(OpenBundle(content.folder / "park.bundle").error.ends_with("another size than the index says"));
        CHECK(largestRequest < (1 << 20));
    }
}

// Whatever a broken disk or a stranger makes of a bundle: it is refused, or its files are as they were.
TEST_CASE("a damaged bundle says so") {
    const std::string whole = PackedTexts();
    Content content({{"park.bundle", whole}});
    int refused = 0, damagedFiles = 0;
    // Takes any bytes: either the opening fails with an error and no source, or each file reads as
    // it was or throws. Wrong text without an exception fails the test.
    auto Open = [&](const std::string& bytes) {
        content.Write("park.bundle", bytes);
        OpenedBundle opened = OpenBundle(content.folder / "park.bundle");
        CHECK(opened.error.empty() == (opened.source != nullptr));
        refused += !opened.source;
        if (!opened.source) return;
        for (size_t i = 0; i < opened.source->files.size(); ++i) {
            const std::string names[] = {"one", std::string(1 << 20, 'x') + "end", ""};
            try {
                std::string bytes = opened.source->Read(i);
                CHECK(bytes == names[i]);
            } catch (const std::runtime_error&) {
                ++damagedFiles;
            }
        }
    };
    for (size_t at = 40; at < whole.size(); ++at) {   // behind the mark and the recipe
        std::string bytes = whole;
        // An exclusive or with a value other than zero changes the byte whatever it was, so no
        // round tests an undamaged bundle.
        bytes[at] = static_cast<char>(bytes[at] ^ 0x55);
        Open(bytes);
    }
    // Cuts of every seventh length begin with an empty file and also fall within the first 40
    // bytes.
    for (size_t size = 0; size < whole.size(); size += 7) Open(whole.substr(0, size));
    CHECK(refused > 0);
    CHECK(damagedFiles > 0);

    content.Write("park.bundle", whole.substr(0, whole.size() / 2));
    CHECK_FALSE(content.assets.LoadNow("park"));
    auto load = content.assets.LoadInBackground("park");
    while (!load->isDone) content.world.Frame(0.01f);
    CHECK(load->failed);
    content.Write("park.bundle", whole);
    CHECK(content.assets.LoadNow("park"));   // a later try finds it mended
}
