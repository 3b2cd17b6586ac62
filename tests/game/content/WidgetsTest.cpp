/*
 * Checks that texts, styles, pictures and the language menu follow the language and the bundles at
 * hand. The first three cases build a Windows, which loads two bundles, clones the Menu template
 * and registers the popup; they then press rows or switch the language and read the widgets back.
 * Language is reached through static calls, so the menu must also notice a change it did not make.
 * The last case uses a smaller Package and drives UIAssetReferences by hand.
 */
#include <doctest/doctest.h>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/AssetReference.h"
#include "game/content/texts/GlyfLocalize.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextStyleComponent.h"
#include "game/settings/UIChangeLanguageMenu.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIServiceDownloadPopup.h"
#include "tests/game/content/Package.h"

namespace {

// Keys are paths, values the contents. The gaps are deliberate test data: the null between two
// styles must not stop the colour after it, DE overrides only the font size, and only DE has an
// icon name, so other rows show their code.
const std::map<std::string, std::string> kWindows = {
    {"resources/Languages/LocalizationSettings.json", R"({"type": "LocalizationSettings", "sheetTitles": ["Common"]})"},
    {"resources/Languages/EN_Common.json", R"({"type": "LanguageAsset", "values": [{"key": "Hello", "value": "Hi"}]})"},
    {"resources/Languages/DE_Common.json", R"({"type": "LanguageAsset", "values": [{"key": "Hello", "value": "Hallo"}]})"},
    {"settings/TextStyleAtlassesSettings.json", R"({"type": "TextStyleAtlassesSettings", "atlasses": [{"code": "KO"}, {"code": "JA"}]})"},
    {"settings_languages/note.txt", ""},
    {"ui_main/TextStyles/StylesTemplates/Loud.json", R"({"type": "TextStyleLocalized", "defaultTextStyles": [
        {"type": "TextStyleFontSize", "fontSize": 40}, null, {"type": "TextStyleColor", "color": "#FF0000"}],
        "languageTextStyles": [{"languageCode": "DE", "textStyles": [{"type": "TextStyleFontSize", "fontSize": 30}]}]})"},
    {"resources/Menu.json", R"({"type": "Template", "components": [{"type": "UIMainController"}], "children": [
        {"name": "Title", "components": [{"type": "UIText"}, {"type": "GlyfLocalize", "textKey": "Hello"},
                                         {"type": "LocalizedTextStyleComponent", "styleName": "Loud"}]},
        {"name": "Download", "active": false, "components": [{"type": "UIServiceDownloadPopup", "nameId": "ServiceDownloadPopup",
                                                              "progressText": "Percent"}],
         "children": [{"name": "Percent", "components": [{"type": "UIText"}]}]},
        {"name": "Menu", "components": [{"type": "UIChangeLanguageMenu", "languageBtnTmplate": "Row",
                                   "settings": {"type": "LanguageIconSettings", "icons": [{"code": "DE", "name": "Deutsch"}]}}], "children": [
            {"name": "Row", "components": [{"type": "UILanguageButton", "button": ".", "toggle": "Mark", "text": "Name"}, {"type": "UIButton"}],
             "children": [{"name": "Mark", "components": [{"type": "UIToggle"}]}, {"name": "Name", "components": [{"type": "UIText"}]}]}]}]})"},
};

// Lists three bundles but loads only two. settings_languages stays out, so a language named in
// TextStyleAtlassesSettings, such as JA, first has to fetch it and opens the popup.
struct Windows : Package {
    SceneObject* root;
    SceneObject* menu;
    Windows() : Package(kWindows, {"ui_main", "settings", "settings_languages"}) {
        Load("ui_main");
        Load("settings");
        root = Clone(assets.GetBuiltIn<SceneObject>("Menu"));
        menu = root->Child("Menu");
        root->Get<UIMainController>()->AddWindow(root->Child("Download")->Get<UIBaseWindow>());
        Wait(1);
    }
    // Child 0 is the template row itself, hence the + 1. Row(0) is EN, Row(1) DE, Row(7) Japanese,
    // Row(8) Korean.
    SceneObject* Row(int index) const { return menu->Children()[static_cast<size_t>(index) + 1]; }
    // Joins the names of marked rows, each with a space after it, so comparing with "EN " also
    // proves that no second active row is marked.
    std::string Marked() const {
        std::string all;
        for (SceneObject* row : menu->Children())
            if (row->IsActive() && row->Child("Mark")->Get<UIToggle>()->IsOn()) all += row->Child("Name")->Get<UIText>()->text + " ";
        return all;
    }
};

}   // namespace

TEST_CASE("what a window says and how it looks follows the language") {
    Windows windows;
    auto* title = windows.root->Child("Title")->Get<UIText>();
    CHECK(title->text == "Hi");
    CHECK(title->size == 40);
    CHECK(title->color == Color{1, 0, 0});
    Language::SwitchLanguage("DE");
    CHECK(title->text == "Hallo");
    // The size of 30 comes from the DE list in Loud and replaces the default 40.
    CHECK(title->size == 30);
}

TEST_CASE("the menu shows sixteen languages and closes with the new one") {
    Windows windows;
    // Sixteen languages and the template row.
    CHECK(windows.menu->Children().size() == 17);
    CHECK(windows.Row(11)->Child("Name")->Get<UIText>()->text == "PT BR");
    CHECK(windows.Marked() == "EN ");
    windows.Row(1)->Get<UIButton>()->Click();
    CHECK(Language::CurrentLanguage() == LanguageCode::DE);
    CHECK_FALSE(windows.menu->IsActive());
    // Still readable with the menu closed, because IsActive on a row asks for the row's own flag
    // and not its parent's.
    CHECK(windows.Marked() == "Deutsch ");
    Language::SwitchLanguage("ES");   // by somebody else
    // The switch to ES came while the menu was closed, so opening it has to move the mark.
    windows.menu->SetActive(true);
    CHECK(windows.Marked() == "ES ");
}

TEST_CASE("who does not want to wait for letters stays with his language") {
    Windows windows;
    auto* popup = windows.root->Child("Download")->Get<UIServiceDownloadPopup>();
    // Moves the mark from EN to Japanese by hand, so that the check after the denial shows it
    // being put back.
    windows.Row(7)->Child("Mark")->Get<UIToggle>()->SetOn(true);
    windows.Row(0)->Child("Mark")->Get<UIToggle>()->SetOn(false);
    windows.Row(7)->Get<UIButton>()->Click();   // Japanese
    CHECK(popup->object->IsActive());
    popup->ClosePopupDenied();
    CHECK_FALSE(popup->object->IsActive());
    CHECK(windows.Row(0)->Child("Mark")->Get<UIToggle>()->IsOn());
    // Gives the download time to finish; its arrival must not switch the language after the player
    // has declined.
    windows.Wait();
    CHECK(Language::CurrentLanguage() == LanguageCode::EN);
    CHECK(windows.menu->IsActive());

    // Korean needs the same bundle as Japanese. It is loaded by now, so the switch happens within
    // the click and no popup opens.
    windows.Row(8)->Get<UIButton>()->Click();   // the letters have come in meanwhile
    CHECK(Language::CurrentLanguage() == LanguageCode::KO);
    CHECK_FALSE(popup->object->IsActive());
}

TEST_CASE("a window's pictures are put in when it first opens; a missing one leaves the old") {
    Package package({{"ui_main/panel.json", R"({"type": "Sprite"})"},
                     {"resources/Window.json", R"({"type": "Template", "components": [{"type": "UIAssetReferences"}], "children": [
                         {"name": "Good", "active": false, "components": [{"type": "UIImage"},
                             {"type": "UISpriteAssetReference", "asset": {"bundleName": "ui_main", "bundlePath": "panel"}}]},
                         {"name": "Bad", "components": [{"type": "UIImage"},
                             {"type": "UISpriteAssetReference", "asset": {"bundleName": "ui_main", "bundlePath": "gone"}}]},
                         {"name": "None", "components": [{"type": "UINoneAssetReference"}]}]})"}},
                    {"ui_main"});
    package.Load("ui_main");
    SceneObject* window = Clone(package.assets.GetBuiltIn<SceneObject>("Window"));
    auto* references = window->Get<UIAssetReferences>();
    references->FillData();
    // Two of three: the inactive Good is collected, the UINoneAssetReference is not.
    CHECK(references->references.size() == 2);
    auto* good = window->Child("Good")->Get<UIImage>();
    auto* bad = window->Child("Bad")->Get<UIImage>();
    Sprite old;
    // Bad points to a path that is not in the bundle, so loading must leave this sprite where it
    // is.
    bad->sprite = &old;
    references->LoadAssets();
    CHECK(good->sprite == package.assets.Get<Sprite>("ui_main/panel"));
    CHECK(bad->sprite == &old);
    // Emptied by hand to show that a second LoadAssets does nothing while the first one still
    // counts.
    good->sprite = nullptr;
    references->LoadAssets();
    CHECK_FALSE(good->sprite);
    // Clear takes the sprites out of the images and lets the next LoadAssets fill them again.
    references->Clear();
    CHECK_FALSE(bad->sprite);
    references->LoadAssets();
    CHECK(good->sprite);
}
