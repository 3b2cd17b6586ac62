#include <doctest/doctest.h>

#include "tools/content/TextSheet.h"

TEST_CASE("a sheet of texts becomes a file for each language") {
    std::string source = "# for translators\n\nHello\n    EN     Hello,\\nfriend {0}!  \n    DE     Hallo,\\nFreund {0}!\n\nHearts.pf1\n    RU  {0} б\n";
    for (const char* language : {"ES", "FR", "ID", "IT", "NL", "JA", "KO", "NO", "PT", "PT_BR", "RU", "TR", "ZH_CN", "ZH_TW"})
        source.insert(source.find("\nHearts"), std::string("    ") + language + " {0}\n");
    Mistakes mistakes;
    auto files = SplitTexts({"Languages/Common", ".texts", "content/settings_text/Languages/Common.texts", source}, mistakes);
    CHECK(mistakes.empty());
    REQUIRE(files.size() == 16);
    CHECK(files[1].path == "Languages/DE_Common");
    CHECK(files[1].bytes == R"({"type":"LanguageAsset","values":[{"key":"Hello","value":"Hallo,\nFreund {0}!"}]})");
    CHECK(files[12].bytes.find(R"({"key":"Hearts.pf1","value":"{0} б"})") != std::string::npos);
}

TEST_CASE("what translators forgot or mistyped is told with its line") {
    Mistakes mistakes;
    SplitTexts({"Shop", ".texts", "Shop.texts",
                "    EN  lost\nPrice\n    EN  {0} coins\n    DE  Münzen\n    XX  ?\n    DE  noch mal\nPrice\n"},
               mistakes);
    auto has = [&](const char* mistake) { return std::find(mistakes.begin(), mistakes.end(), mistake) != mistakes.end(); };
    CHECK(has("Shop.texts:1: this text has no name above it"));
    CHECK(has("Shop.texts:2: 'Price' has no KO"));
    CHECK(has("Shop.texts:2: 'Price' has other places to fill in DE than in English"));
    CHECK(has("Shop.texts:5: there is no language 'XX'"));
    CHECK(has("Shop.texts:6: DE is there already"));
    CHECK(has("Shop.texts:7: 'Price' is there already"));
}
