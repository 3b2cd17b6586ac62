#include <doctest/doctest.h>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/text/Characters.h"
#include "engine/text/RichText.h"
#include "engine/text/Typography.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/ILocalize.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/LocalizationUtils.h"
#include "game/content/texts/TextUtils.h"
#include "game/ui/windows/UIMainController.h"
#include "tests/game/content/Package.h"

namespace {

struct Label : Component, ILocalize {
    int told = 0;
    void OnLanguageSwitch() override { ++told; }
};

std::string Sheet(const std::string& texts) { return R"({"type": "LanguageAsset", "values": [)" + texts + "]}"; }
std::string Entry(const char* key, const char* value) { return std::string(R"({"key": ")") + key + R"(", "value": ")" + value + R"("})"; }

const std::map<std::string, std::string> kTexts = {
    {"resources/Languages/LocalizationSettings.json", R"({"type": "LocalizationSettings", "sheetTitles": ["Common", "Shop", "Predef"]})"},
    {"resources/Languages/EN_Common.json", Sheet(Entry("Hello", "Hi") + "," + Entry("plural_forms", "^1$;^[2-4]$"))},
    {"resources/Languages/EN_Predef.json", Sheet(Entry("Privacy", "Privacy"))},
    {"resources/Languages/DE_Common.json", Sheet(Entry("Hello", "Hallo"))},
    {"settings_text/EN_Common.json", Sheet(Entry("Hello", "Hello there"))},
    {"settings_text/EN_Predef.json", Sheet(Entry("Privacy", "never read"))},
    {"settings/TextStyleAtlassesSettings.json", R"({"type": "TextStyleAtlassesSettings", "atlasses": [{"code": "JA"}]})"},
    {"settings_languages/note.txt", ""},
};
const std::vector<std::string> kBundles = {"settings", "settings_text", "settings_languages"};

}   // namespace
DESCRIBE(Label) { type.Base<Component>(); }

TEST_CASE("the first language is the one played in before, else a Chinese device's, else the default") {
    struct Row {
        std::string stored, device;
        LanguageCode expected;
    };
    for (const Row& row : {Row{"", "English", LanguageCode::EN}, Row{"", "ChineseTraditional", LanguageCode::ZH_CN},
                           Row{"pt_br", "Chinese", LanguageCode::PT_BR}, Row{"EL", "German", LanguageCode::EN}}) {
        CAPTURE(row.stored);
        Package package(kTexts, kBundles);
        package.world.Part<Preferences>().SetText("K3V_lastLanguage", row.stored);
        package.world.Part<Device>().language = row.device;
        CHECK(Language::CurrentLanguage() == row.expected);
    }
}

TEST_CASE("a text is looked for in its sheet, then among those that are always there") {
    Package package(kTexts, kBundles);
    CHECK(Language::Get("Hello") == "Hi");
    CHECK(Language::Get("Privacy", "Shop") == "Privacy");
    CHECK(Language::Get("Nothing", "Common") == "#!#Nothing#!#");
    CHECK_FALSE(Language::Has("Privacy", "Common"));

    package.Load("settings_text");
    CHECK(Language::Get("Hello") == "Hi");
    SceneObject* windows = NewObject("Windows");
    windows->Add<UIMainController>();
    SceneObject* hidden = NewObject("Hidden", windows);
    auto* label = hidden->Add<Label>();
    hidden->SetActive(false);
    auto* outside = NewObject("Outside")->Add<Label>();
    CHECK_FALSE(Language::SwitchLanguage(LanguageCode::EN, false));
    CHECK(Language::SwitchLanguage(LanguageCode::EN, true));
    CHECK(Language::Get("Hello") == "Hello there");
    CHECK(Language::Get("Privacy", "Predef") == "Privacy");
    CHECK(label->told == 1);
    CHECK(outside->told == 0);

    CHECK_FALSE(Language::SwitchLanguage("EL"));
    CHECK(Language::SwitchLanguage("zh_cn"));
    CHECK(package.world.Part<Preferences>().GetText("K3V_lastLanguage") == "ZH_CN");
}

TEST_CASE("a language with letters of its own waits for them; a player may change his mind") {
    Package package(kTexts, kBundles);
    package.Load("settings");
    int switched = 0, aborted = 0;
    Language::OnSuccessSwitch().Add([&] { ++switched; });
    Language::OnAbortSwitch().Add([&] { ++aborted; });
    package.loader->LoadAssetBundle("settings_languages", false);   // somebody else is at it already
    CHECK(Language::SwitchLanguage("JA"));
    CHECK(Language::CurrentLanguage() == LanguageCode::EN);
    Language::AbortSwitch();
    package.Wait();
    CHECK(Language::CurrentLanguage() == LanguageCode::EN);
    CHECK(aborted == 1);
    CHECK(Language::SwitchLanguage("JA"));   // the letters are there now
    CHECK(Language::CurrentLanguage() == LanguageCode::JA);
    CHECK(switched == 1);
}

TEST_CASE("counts, spans of time and conditions are put into words") {
    Package package(kTexts, {});
    for (auto [count, form] : {std::pair{1, 0}, {3, 1}, {7, 2}, {21, 2}, {-1, 2}})
        CHECK(LocalizationUtils::GetPluralized("Egg", count) == FormatText("#!#Egg.pf{0}#!#", form));
    CHECK(TextUtils::SecondsToText(90061) == "#!#TimerFormat.Days#!#");
    CHECK(TextUtils::SecondsToClock(-3) == "00:00");   // it was over a moment ago
    CHECK(TextUtils::ReplaceDialogueTextByUserInput("Hello %name%, 100%!") == "Hello name, 100%!");

    RichText shown;
    shown.Read("<b>" + TextUtils::AsTyped("<i>Al<3<sprite=coin>") + "</b>!", {}, Typography());
    CHECK(shown.letters == ToLetters("<i>Al<3<sprite=coin>!"));
    struct Row {
        const char* condition;
        int number;
        bool met;
    };
    for (const Row& row : {Row{">= 5", 5, true}, Row{">=5", 5, false}, Row{"> 1,< 9", 5, true}, Row{"> 1, < 9", 5, false},
                           Row{"!= 3", 3, false}, Row{"= 3", 3, false}, Row{"== 99999999999", 1, false}, Row{"< -1", -5, false}, Row{"", 0, false}}) {
        CAPTURE(row.condition);
        CHECK(TextUtils::ComplexNumberCompare(row.condition, row.number) == row.met);
    }
}
