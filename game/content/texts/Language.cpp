/*
 * Holds the current language with its texts and carries out switches between languages. The first
 * question creates the state and chooses a language from the publisher, the stored choice, the
 * device or the settings. A switch either happens at once or, when the language needs letters from
 * a bundle, waits for the loader's events; both ways end in DoSwitchLanguage, which refills the
 * sheets and then tells the listeners. Lookups read those sheets and fall back to the predefined
 * one.
 */
#include "game/content/texts/Language.h"

#include <algorithm>
#include <map>
#include <optional>

#include "engine/base/Log.h"
#include "engine/base/TypeInfo.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/text/Typography.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/ILocalize.h"
#include "game/content/texts/LanguageAsset.h"
#include "game/content/texts/TextStyleAtlassesSettings.h"

static constexpr const char* kLettersBundle = "settings_languages";

using Sheet = std::map<std::string, std::string, std::less<>>;

// Everything that changes with the language or during a switch. The current language is N until
// the first switch has been carried out.
struct Language::State {
    Ref<LocalizationSettings> settings;
    // Stands in while the settings asset cannot be found, so that Settings can return a reference
    // in any case.
    LocalizationSettings withoutSettings;
    LanguageCode currentLanguage = LanguageCode::N;
    std::map<std::string, Sheet, std::less<>> currentEntrySheets;
    std::optional<PluralisationForms> currentPf;
    Event<> onAbortSwitch, onSuccessSwitch;

    // While a language waits for its letters.
    LanguageCode next = LanguageCode::N;
    // The numbers under which the two loader events know the handlers, needed to remove them; 0
    // while none is registered.
    int heardOfLoad = 0, heardOfFailure = 0;
};

// --- the first question

Language::State& Language::Now() {
    if (!state.Get()) {
        // Must be stored before SetUp runs: SetUp asks for settings and switches the language,
        // which both come back to Now and would otherwise start over without end.
        state = std::make_shared<State>();
        SetUp();
    }
    return *state.Get();
}

void Language::SetUp() {
    Preferences& preferences = World::Current().Part<Preferences>();
    std::string publisher = AskPublisher.Get() ? AskPublisher.Get()() : "";
    // Overwrites the stored choice each time the state is set up, so for these two publishers a
    // language chosen earlier does not outlast a restart.
    if (publisher == "en") preferences.SetText(kLastLanguage, "EN");
    if (publisher == "zh") preferences.SetText(kLastLanguage, "ZH_CN");

    std::string stored = preferences.GetText(kLastLanguage);
    if (!stored.empty() && IsLanguageAvailable(LocalizationSettings::GetLanguageEnum(stored))) {
        SwitchLanguage(stored);
        return;
    }
    LanguageCode wanted = Settings().defaultLangCode;
    LanguageCode ofDevice = LanguageNameToCode(World::Current().Part<Device>().language);
    // The device counts only if its language has a code in the list; otherwise the default of the
    // settings stays.
    if (Settings().useSystemLanguagePerDefault && IsLanguageAvailable(ofDevice)) wanted = ofDevice;
    SwitchLanguage(wanted, false);
}

const LocalizationSettings& Language::Settings() {
    State& now = Now();
    if (!now.settings) now.settings = ResourceManager::GetResource<LocalizationSettings>(LocalizationSettings::SETTINGS_ASSET_PATH);
    return now.settings ? *now.settings : now.withoutSettings;
}

// Only the three Chinese names are recognised, and the traditional one also leads to ZH_CN. Any
// other device language gives kNoSuchLanguage.
LanguageCode Language::LanguageNameToCode(std::string_view deviceLanguage) {
    bool isChinese = deviceLanguage == "Chinese" || deviceLanguage == "ChineseSimplified" || deviceLanguage == "ChineseTraditional";
    return isChinese ? LanguageCode::ZH_CN : LocalizationSettings::kNoSuchLanguage;
}

// --- which languages there are

const std::vector<LanguageCode>& Language::AvailableLanguages() {
    using enum LanguageCode;
    static const std::vector<LanguageCode> languageFilter = {EN, DE, ES, FR, ID, IT, NL, JA, KO, NO, PT, PT_BR, RU, TR, ZH_CN, ZH_TW};
    return languageFilter;
}

LanguageCode Language::CurrentLanguage() { return Now().currentLanguage; }

bool Language::IsLanguageAvailable(LanguageCode code) {
    const auto& all = AvailableLanguages();
    return std::find(all.begin(), all.end(), code) != all.end();
}

// --- switching

bool Language::SwitchLanguage(std::string_view langCode) { return SwitchLanguage(LocalizationSettings::GetLanguageEnum(langCode), false); }

// True means that the switch was accepted, not that it is done: with letters still to load, the
// texts change later or, after a failure, not at all. OnSuccessSwitch and OnAbortSwitch tell
// which.
bool Language::SwitchLanguage(LanguageCode code, bool ignoreCurrent) {
    LanguageCode current = Now().currentLanguage;
    if (code == current && !ignoreCurrent) return false;
    if (IsLanguageAvailable(code)) {
        if (TextStyleAtlassesSettings::NeedToLoadAtlasses(code)) DoSwitchAdditive(code);
        else DoSwitchLanguage(code);
        return true;
    }
    Log::Error("Could not switch from language {} to {}", NameOf(current), NameOf(code));
    // A language already in use is kept. Only when there is none yet does the first of the list,
    // EN, step in, and the answer is still false because the wish was not met.
    if (current != LanguageCode::N) return false;
    DoSwitchLanguage(AvailableLanguages().front());
    Log::Error("Switched to {} instead", NameOf(Now().currentLanguage));
    return false;
}

// One publisher's edition has no friends to log in with: there the window offers adverts instead.
static void ChangeTexts(const std::string& sheetTitle, LanguageCode code, Sheet& texts) {
    if (sheetTitle != "Common" || code != LanguageCode::ZH_CN) return;
    texts["FbLoginWindow.Tag"] = "更多金币！";
    texts["FbLoginWindow.Description"] = "观看广告，获得更多金币！";
}

// The order matters: sheets, plural forms and typography must belong to the new language before
// the listeners are told, because they read texts right away.
void Language::DoSwitchLanguage(LanguageCode code) {
    State& now = Now();
    World::Current().Part<Preferences>().SetText(kLastLanguage, NameOf(code));
    now.currentLanguage = code;
    now.currentEntrySheets.clear();
    for (const std::string& title : Settings().sheetTitles) {
        LanguageAsset* asset = ResourceManager::GetLanguageFileAsset(code, title);
        // A sheet without a file gets no entry, so its keys are looked up in the predefined sheet
        // instead.
        if (!asset) continue;
        Sheet& texts = now.currentEntrySheets[title];
        // With a key that occurs twice the first value stays, as emplace does not overwrite.
        // ChangeTexts comes afterwards and does replace what the file says.
        for (const LanguageData& entry : asset->values) texts.emplace(entry.key, entry.value);
        ChangeTexts(title, code, texts);
    }
    // Back to default forms, so whoever sets special ones must do so again after each switch.
    now.currentPf.emplace();
    World::Current().Part<Typography>().SetLanguage(NameOf(code));
    OnLanguageSwitch();
    now.onSuccessSwitch();
}

float Language::GetLettersProgress() {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    return loader ? loader->GetBundleLoadingProgress(kLettersBundle) : 0;
}

// The language's letters come first. Somebody else may be loading them already, so it listens to the loader's events.
void Language::DoSwitchAdditive(LanguageCode code) {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    if (!loader) return;
    State& now = Now();
    // Exchanging the target lets the last wish win: if JA is waiting and KO is asked for, the same
    // load goes on and ends in KO.
    bool isWaiting = std::exchange(now.next, code) != LanguageCode::N;
    if (loader->IsAssetBundleLoaded(kLettersBundle)) return EndSwitchAdditive(true);
    if (isWaiting) return;
    auto endWith = [](bool worked) {
        // The flag is captured by value because the handler outlives this call. The loader reports
        // other bundles too, hence the comparison of names.
        return [worked](std::string bundleName) {
            if (bundleName == kLettersBundle) EndSwitchAdditive(worked);
        };
    };
    // Both handlers are registered before the load is requested, so that an event raised during
    // that call is not missed.
    now.heardOfLoad = loader->OnAssetBundleLoad.Add(loader, endWith(true));
    now.heardOfFailure = loader->OnAssetBundleFail.Add(loader, endWith(false));
    loader->LoadAssetBundle(kLettersBundle, false);
    OnLetters->Raise(Letters::Awaited);
}

void Language::EndSwitchAdditive(bool worked) {
    State& now = Now();
    // Taken and reset first, so that a listener which asks for another language below starts a new
    // wait instead of joining this finished one.
    LanguageCode code = std::exchange(now.next, LanguageCode::N);
    if (AssetBundlesLoader* loader = AssetBundlesLoader::Instance()) {
        loader->OnAssetBundleLoad.Remove(std::exchange(now.heardOfLoad, 0));
        loader->OnAssetBundleFail.Remove(std::exchange(now.heardOfFailure, 0));
    }
    if (!worked) {
        OnLetters->Raise(Letters::Failed);
        // Language, texts and stored choice are untouched so far, so the former language simply
        // goes on.
        return now.onAbortSwitch();
    }
    // Letters before texts: DoSwitchLanguage makes components show the new texts, which need these
    // atlases.
    TextStyleAtlassesSettings::TryLoadAtlasses(code);
    DoSwitchLanguage(code);
    OnLetters->Raise(Letters::There);
}

void Language::AbortSwitch() {
    // Without a waiting language there is nothing to abort, and no listener hears of it.
    if (Now().next == LanguageCode::N) return;
    AssetBundlesLoader::Instance()->AbortAssetBundle(kLettersBundle);
    EndSwitchAdditive(false);
}

// Makes default forms at the first question if no switch has set any. The reference is to the
// state itself, so changes through it last until the next switch.
PluralisationForms& Language::CurrentPf() {
    State& now = Now();
    return now.currentPf ? *now.currentPf : now.currentPf.emplace();
}
void Language::SetCurrentPf(PluralisationForms forms) { Now().currentPf = std::move(forms); }
Event<>& Language::OnAbortSwitch() { return Now().onAbortSwitch; }
Event<>& Language::OnSuccessSwitch() { return Now().onSuccessSwitch; }

// --- texts

const std::string* Language::Find(std::string_view key, std::string_view sheetTitle) {
    // The result points into these sheets and is valid only until the next switch clears them.
    const auto& sheets = Now().currentEntrySheets;
    auto sheet = sheets.find(sheetTitle);
    if (sheet == sheets.end()) return nullptr;
    auto text = sheet->second.find(key);
    return text == sheet->second.end() ? nullptr : &text->second;
}

// The first title in the settings is the sheet for lookups that name none.
static std::string DefaultSheet() {
    const auto& titles = Language::Settings().sheetTitles;
    return titles.empty() ? "" : titles.front();
}

std::string Language::Get(std::string_view key) { return Get(key, DefaultSheet()); }
std::string Language::Get(std::string_view key, std::string_view sheetTitle) {
    const std::string* text = Find(key, sheetTitle);
    if (!text) text = Find(key, Settings().predefSheetTitle);
    // A key found nowhere shows up on the screen between marks, such as "#!#Shop.Title#!#",
    // instead of leaving a gap.
    return text ? *text : "#!#" + std::string(key) + "#!#";
}
bool Language::Has(std::string_view key) { return Has(key, DefaultSheet()); }
// Does not look into the predefined sheet, so Has can be false for a key for which Get still finds
// a text.
bool Language::Has(std::string_view key, std::string_view sheetTitle) { return Find(key, sheetTitle) != nullptr; }

// Asks only for the built-in file; one that exists just in the text bundle does not count.
bool Language::HasLanguageFile(const std::string& lang, const std::string& sheetTitle) {
    return ResourceManager::GetResource<LanguageAsset>(LocalizationSettings::PREDEF_PATH + lang + "_" + sheetTitle) != nullptr;
}

void Language::SendMonoMessage(const std::string& methodString, const std::vector<Argument>& parameters) {
    if (parameters.size() > 1) Log::Error("We cannot pass more than one argument currently!");
    // Given two or more arguments, the message is still sent, but with an empty argument.
    Argument argument = parameters.size() == 1 ? parameters.front() : Argument();
    // Goes depth first and takes itself as a parameter, since a lambda cannot name itself. An
    // inactive object ends the walk for its whole branch.
    auto send = [&](auto& self, SceneObject* object) -> void {
        if (!object->IsActive()) return;
        object->Call(methodString, argument);
        for (SceneObject* child : std::vector(object->Children())) self(self, child);
    };
    // Scenes, roots and children are walked as copies, because a called method may add or remove
    // some and so upset the loop.
    for (Scene* scene : std::vector(World::Current().scenes.All()))
        for (SceneObject* root : std::vector(scene->Roots())) send(send, root);
}
