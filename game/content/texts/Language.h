#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Argument.h"
#include "engine/base/Event.h"
#include "engine/scene/World.h"
#include "game/content/texts/LocalizationSettings.h"
#include "game/content/texts/PluralisationForms.h"
#include "game/core/LanguageCode.h"

// The game's texts in the player's language. At the first question it chooses the language: the one played in before,
// else the device's, else the default. Until all bundles are in, only the built-in sheets are there.
class Language {
 public:
    static constexpr const char* kLastLanguage = "K3V_lastLanguage";   // the preference that keeps it, by its code
    static const LocalizationSettings& Settings();
    static LanguageCode CurrentLanguage();
    static const std::vector<LanguageCode>& AvailableLanguages();   // in the order of the menu
    static bool IsLanguageAvailable(LanguageCode code);

    // True when a switch began. Languages with letters of their own may need a bundle first.
    static bool SwitchLanguage(std::string_view langCode);
    static bool SwitchLanguage(LanguageCode code, bool ignoreCurrent);   // true: read all texts again
    static void AbortSwitch();                                           // to a language that still waits for them

    // "#!#key#!#" for a text that is nowhere.
    static std::string Get(std::string_view key);
    static std::string Get(std::string_view key, std::string_view sheetTitle);
    static bool Has(std::string_view key);
    static bool Has(std::string_view key, std::string_view sheetTitle);

    static void OnLanguageSwitch() { OnTextsChanged->Raise(); }   // tells all who show texts
    static inline WorldValue<Event<>> OnTextsChanged;

    // A language whose letters have to come in first: they begin, and they are there or have failed.
    enum class Letters { Awaited, There, Failed };
    static inline WorldValue<Event<Letters>> OnLetters;
    static float GetLettersProgress();
    // "en" or "zh" where the game's publisher knows better than the phone.
    static inline WorldValue<std::function<std::string()>> AskPublisher;

    static PluralisationForms& CurrentPf();
    static void SetCurrentPf(PluralisationForms forms);   // spare
    static Event<>& OnAbortSwitch();
    static Event<>& OnSuccessSwitch();

    static LanguageCode LanguageNameToCode(std::string_view deviceLanguage);
    static bool HasLanguageFile(const std::string& lang, const std::string& sheetTitle);   // spare: a built-in one

    // Calls an operation on every component of every active object that has it.
    static void SendMonoMessage(const std::string& methodString, const std::vector<Argument>& parameters);   // spare

 private:
    struct State;
    static State& Now();
    static void SetUp();
    static void DoSwitchLanguage(LanguageCode code);
    static void DoSwitchAdditive(LanguageCode code);
    static void EndSwitchAdditive(bool worked);
    static const std::string* Find(std::string_view key, std::string_view sheetTitle);

    static inline WorldValue<std::shared_ptr<State>> state;
};
