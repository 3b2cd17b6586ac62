#include <doctest/doctest.h>

#include "engine/base/TypeInfo.h"
#include "engine/platform/Files.h"
#include "engine/text/Characters.h"
#include "engine/text/FontFamily.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/LanguageAsset.h"
#include "game/content/texts/LocalizationUtils.h"

namespace {

// The game's real package.
struct Game {
    World world;
    AssetBundlesLoader* loader;
    Game() {
        Assets& assets = world.Part<Assets>();
        assets.LookIn(world.Part<Folders>().streaming + "/AssetBundles");
        assets.FinishLoadsEachFrame(true);
        loader = AssetBundlesLoader::CreateInstance(true);
        REQUIRE(loader->StreamingBundlesStorage->LoadFromFile());
        for (const char* bundle : {"settings", "settings_text", "audio", "ui_main"}) loader->LoadAssetBundle(bundle, true);
        for (int i = 0; i < 3; ++i) world.Frame(0.1f);
    }
};

std::vector<LanguageData> AllTexts() {
    std::vector<LanguageData> all;
    for (const std::string& title : Language::Settings().sheetTitles)
        if (LanguageAsset* sheet = ResourceManager::GetLanguageFileAsset(Language::CurrentLanguage(), title))
            all.insert(all.end(), sheet->values.begin(), sheet->values.end());
    return all;
}

// Those that nobody draws, or with a weight that does not fit.
std::string WrongLetters(const std::vector<LanguageData>& texts, const char* fontName, bool isAlwaysBold) {
    const FontFamily& font = *ResourceManager::GetResource<FontFamily>("fonts", fontName);
    std::string wrong, language = NameOf(Language::CurrentLanguage());
    for (const LanguageData& text : texts)
        for (char32_t letter : ToLetters(text.value)) {
            if (letter == '\n') continue;
            for (bool bold : {false, true}) {
                FontFace* face = font.Pick({&letter, 1}, language, bold).face;
                if (!face || !face->Has(letter) || face->isBold != (bold || isAlwaysBold)) AppendLetter(wrong, letter);
            }
        }
    return wrong;
}

}   // namespace

TEST_CASE("every language has all texts, their forms for every count, and the letters to write them") {
    Game game;
    for (LanguageCode code : Language::AvailableLanguages()) {
        Language::SwitchLanguage(code, true);
        for (int i = 0; i < 3; ++i) game.world.Frame(0.1f);
        REQUIRE(Language::CurrentLanguage() == code);
        auto texts = AllTexts();
        CAPTURE(NameOf(code));
        CHECK(texts.size() > 50);
        CHECK(WrongLetters(texts, "Text", false) == "");
        CHECK(WrongLetters(texts, "Title", true) == "");
        for (const LanguageData& text : texts) {
            if (!text.key.ends_with(".pf0")) continue;
            std::string key = text.key.substr(0, text.key.size() - 4);
            for (int count = 0; count < 130; ++count) {
                std::string form = Language::CurrentPf().GetPluralizedKey(key, std::to_string(count));
                bool isThere = std::any_of(texts.begin(), texts.end(), [&](const LanguageData& other) { return other.key == form; });
                CHECK_MESSAGE(isThere, form);
            }
        }
    }
}
