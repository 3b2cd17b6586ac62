#include <doctest/doctest.h>

#include "engine/assets/TextAsset.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Device.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GameSettings.h"
#include "game/park/location/BundleAssetTask.h"
#include "tests/game/content/Package.h"

TEST_CASE("the list of bundles is read in both forms, and its own writing comes back") {
    World world;
    BundlesStorage list("/folder", 34);
    CHECK(list.GetFilePath() == "/folder/bundles_34.json");
    REQUIRE(list.Deserialize(R"({"data": {"short": 7, "text": "8", "whole": {"v": 5, "fs": 1024, "crc": "4294967295", "isExist": "True"},
                                          "bare": {"crc": "0"}}})"));
    CHECK(list.Find("short")->fullVersion == 3400007);
    CHECK(list.Find("text")->version == 8);
    CHECK(list.Find("whole")->filesize == 1024);
    CHECK(list.Find("whole")->crc == 4294967295u);
    CHECK(list.Find("whole")->isExist);
    CHECK(list.Find("whole")->fileName == "v2-bundles/android/gv34/v5/whole.bundle");
    CHECK_FALSE(list.Find("bare")->isExist);

    BundlesStorage again("/folder", 34);
    REQUIRE(again.Deserialize(list.Serialize()));
    CHECK(again.Serialize() == list.Serialize());

    Log::Print(false);
    for (const char* broken : {"", "[]", R"({"data": {}})", R"({"data": {"a": 0}})", R"({"data": {"a": {"v": 1}}})",
                               R"({"data": {"a": {"crc": "-1"}}})", R"({"data": {"a": {"crc": "4294967296"}}})"}) {
        CAPTURE(broken);
        CHECK_FALSE(list.Deserialize(broken));
    }
    CHECK_FALSE(list.Deserialize(R"({"data": {"good": 1, "bad": {}}})"));
    CHECK(list.Find("good"));   // what stood before the mistake
    CHECK_FALSE(BundlesStorage("/nowhere", 1).LoadFromFile());
    Log::Print(true);
}

TEST_CASE("a bundle loads once; who comes later hears of it by the event") {
    Package package({{"settings/note.txt", "hello"}, {"strange/note.txt", ""}}, {"settings", "missing"});
    AssetBundlesLoader& loader = *package.loader;
    std::string heard;
    loader.OnAssetBundleLoad.Add([&](std::string name) { heard += "+" + name; });
    loader.OnAssetBundleFail.Add([&](std::string name) { heard += "-" + name; });
    auto tell = [&](const char* text) { return [&heard, text] { heard += text; }; };

    loader.LoadAssetBundleWithCallback("settings", true, tell(" first"));
    loader.LoadAssetBundleWithCallback("settings", true, tell(" never"));
    loader.LoadAssetBundle("settings", true);
    CHECK(heard == "");   // nothing ends inside the call
    CHECK(loader.GetBundleLoadingProgress("settings") == 0);
    package.Wait();
    CHECK(heard == "+settings first");
    CHECK(loader.GetBundleLoadingProgress("settings") == 1);
    loader.LoadAssetBundleWithCallback("settings", true, tell(" at once"));
    CHECK(heard == "+settings first at once");

    // One that is missing, and one that the list does not name, can be asked for again.
    heard.clear();
    for (int i = 0; i < 2; ++i)
        for (const char* name : {"missing", "strange"}) package.Load(name);
    CHECK(heard == "-missing-strange-missing-strange");
    package.Write("missing/note.txt", "here");
    package.Load("missing");
    CHECK(loader.IsAssetBundleLoaded("missing"));
    CHECK(loader.IsServerContainsBundle("missing"));
    CHECK_FALSE(loader.IsServerContainsBundle("strange"));
    CHECK_THROWS_WITH(loader.GetBundleSize("strange"), "strange");
}

TEST_CASE("settings are found by path and type; what was missing once stays missing") {
    Package package({{"settings/Quests/First.json", R"({"type": "GameSettings", "maxHearts": 7})"},
                     {"settings/GameSettings.json", R"({"type": "GameSettings", "maxHearts": 9})"},
                     {"resources/GameSettings.json", R"({"type": "GameSettings", "maxHearts": 5})"},
                     {"settings/Levels/Plan.xml", "<plan/>"}},
                    {"settings"});
    AssetBundlesLoader& loader = *package.loader;
    CHECK(ResourceManager::GetGameSettings()->maxHearts == 5);
    CHECK_FALSE(loader.GetSettingsXMLAsset("Levels", "Plan"));
    package.Load("settings");
    CHECK_FALSE(loader.GetSettingsXMLAsset("Levels", "Plan"));
    CHECK(ResourceManager::GetGameSettings()->maxHearts == 9);
    CHECK(loader.GetSettingsAsset<GameSettings>("settings", "Quests", "First")->maxHearts == 7);
    CHECK_FALSE(loader.GetSettingsAsset<TextAsset>("settings", "Quests", "First"));
    CHECK(loader.GetBundleAsset<TextAsset>("settings", "Assets/SettingsBundles/Levels/Plan.XML")->text == "<plan/>");
    CHECK_THROWS_WITH(loader.GetBundleAssetByName<TextAsset>("audio", "x"), "audio");
}

TEST_CASE("small screens get small pictures") {
    struct Row {
        int width, height;
        const char *name, *shader;
    };
    for (const Row& row : {Row{1080, 1920, "loc2def", "fine"}, Row{720, 1280, "loc2defsd", "small"}, Row{1600, 900, "loc2defsd", "small"},
                           Row{901, 1600, "loc2def", "fine"}}) {
        CAPTURE(row.width);
        Package package({{"loc1def/Mat/water.json", R"({"type": "Material", "shader": "fine"})"},
                         {"loc1defsd/Mat/SD/water.json", R"({"type": "Material", "shader": "small"})"}},
                        {"loc1def", "loc1defsd"}, [&](World& world) {
                            world.Part<Device>().screenSize = [row] { return Device::Size{row.width, row.height}; };
                        });
        CHECK(package.loader->AppendVariantName("loc2def") == row.name);
        CHECK(package.loader->AppendVariantName("location_2") == "location_2");
        for (const char* name : {"loc1def", "loc1defsd"}) package.Load(name);
        CHECK(package.loader->GetLocationAsset("loc1def", "water", "Assets/Art/Mat")->shader == row.shader);
    }
}

TEST_CASE("settings name assets in bundles, or built-in references, and find them when they are needed") {
    Package package({{"ui_main/Icons.json", R"({"type": "GameObjectDataBase", "assetDatas": [
                          {"name": "bell", "bundleName": "ui_main", "bundlePath": "Assets/Prefabs/UIMainBundles/bell.prefab"},
                          {"name": "gate", "bundlePath": "Gate"}, {"name": "gate", "bundleName": "ui_main", "bundlePath": "bell"}]})"},
                     {"ui_main/bell.json", R"({"type": "Template"})"},
                     {"resources/AssetReferences/Gate.json", R"({"type": "AssetReferenceSO", "asset": "resources/gate"})"},
                     {"resources/gate.json", R"({"type": "Template"})"}},
                    {"ui_main"});
    package.Load("ui_main");
    auto* icons = package.loader->GetBundleAssetByName<GameObjectDataBase>("ui_main", "Icons");
    REQUIRE(icons);
    CHECK(icons->GetAsset("bell")->name == "bell");
    CHECK(icons->GetAsset("gate")->name == "gate");
    CHECK_FALSE(icons->GetAsset("Bell"));
    CHECK_FALSE(ResourceManager::GetAssetByReference<SceneObject>("Fence"));
    CHECK_THROWS(ResourceManager::GetAssetByReference<TextAsset>("Gate"));
}

TEST_CASE("a location puts on the looks that its bundle has") {
    Package package({{"loc1def/trees.json", R"({"type": "SpriteAssetData", "m_Sprites": ["oak"]})"}, {"loc1def/oak.json", R"({"type": "Sprite"})"}}, {"loc1def"});
    auto* shown = NewObject("Oak")->Add<SpriteRenderer>();
    LoadLocationAssetsTask task("loc1def");
    task.AddLocationAsset({"loc1def", {{"bushes", {}}, {"trees", {{"fir", {shown}}, {"oak", {nullptr, shown}}}}}});
    task.Do();
    CHECK_FALSE(task.IsCompleted);
    package.Wait();
    task.Do();
    CHECK(task.IsCompleted);
    CHECK_FALSE(shown->sprite);   // the looks of a location are put on together
    task.DoPostAction();
    CHECK(shown->sprite == package.assets.Get<Sprite>("loc1def/oak"));
}
