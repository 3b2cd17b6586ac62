#include "game/devtools/stories/Condition.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryFailure.h"
#include "game/devtools/stories/StoryStage.h"

// Texts are the same letter by letter; numbers, truth values and states of things may be written in several ways.
static bool IsSame(const std::string& is, const std::string& wanted) {
    if (is == wanted) return true;
    auto a = AsNumber(is), b = AsNumber(wanted);
    if (a && b) return std::abs(*a - *b) <= 1e-5 * std::max({1., std::abs(*a), std::abs(*b)});
    static constexpr struct {
        std::string_view is, names;
    } kStates[] = {{"true", " yes on "},
                   {"false", " no off "},
                   {"shown", " visible open there "},
                   {"hidden", " invisible closed gone "},
                   {"missing", " closed gone "},
                   {"none", " nothing empty "},
                   {"", " nothing empty "}};
    for (auto& [state, names] : kStates)
        if (is == state && names.find(" " + Plain(wanted) + " ") != std::string_view::npos) return true;
    return false;
}

static bool Contains(const std::string& is, const std::string& part) { return is.find(part) != std::string::npos; }

template <class Compare>
static bool CompareNumbers(const std::string& is, const std::string& wanted) {
    auto a = AsNumber(is), b = AsNumber(wanted);
    if (!b) throw StoryFailure(fmt::format("'{}' is no number", wanted));
    return a && Compare()(*a, *b);
}

static constexpr struct {
    const char* pattern;
    const char* words;   // how a failure says it
    bool (*holds)(const std::string& is, const std::string& wanted);
} kComparisons[] = {
    {"{what} [(to be|is|are|be)] (equal to|equals|equal|to equal|=|==) {value}", "", IsSame},
    {"{what} (to be|is|are|be) {value}", "", IsSame},
    {"{what} (not to be|to be not|to not be|is not|are not|isn't|aren't|be not) {value}", "not ",
     [](const std::string& is, const std::string& wanted) { return !IsSame(is, wanted); }},
    {"{what} (contains|contain|to contain|has|to have) {value}", "something with ", Contains},
    {"{what} (does not contain|do not contain|doesn't contain|don't contain|not to contain|to not contain|has no) {value}",
     "nothing with ", [](const std::string& is, const std::string& part) { return !Contains(is, part); }},
    {"{what} (to be|is|are|be) (above|over|more than|greater than|>) {value}", "above ", CompareNumbers<std::greater<>>},
    {"{what} (to be|is|are|be) (below|under|less than|<) {value}", "below ", CompareNumbers<std::less<>>},
    {"{what} (to be|is|are|be) (at least|>=) {value}", "at least ", CompareNumbers<std::greater_equal<>>},
    {"{what} (to be|is|are|be) (at most|<=) {value}", "at most ", CompareNumbers<std::less_equal<>>},
};

// Most often a text; but it may also be an earlier answer, or that of another question, and so much more or less.
static std::string FindWanted(StoryStage& stage, const Words& condition) {
    static const SentencePattern kAnswer("({earlier:what (it was|they were)} [before]|same as {question}) [{way:plus|minus} {amount}]");
    auto answer = kAnswer.Match(condition.AsWritten("value"));
    if (!answer) return condition["value"];
    const Words& words = answer->words;
    const std::string other = words.Has("earlier") ? stage.Remembered(condition.AsWritten("what")) : stage.Ask(words.AsWritten("question"));
    if (!words.Has("way")) return other;
    auto number = AsNumber(other), amount = AsNumber(words["amount"]);
    if (!amount) amount = AsNumber(stage.Ask(words.AsWritten("amount")));
    if (!number || !amount) throw StoryFailure(fmt::format("'{}' {} '{}' is no number", other, words["way"], words["amount"]));
    return fmt::format("{:.10g}", Plain(words["way"]) == "plus" ? *number + *amount : *number - *amount);
}

Verdict Judge(StoryStage& stage, const std::string& condition) {
    static const std::vector<SentencePattern> kPatterns = [] {
        std::vector<SentencePattern> patterns;
        for (auto& comparison : kComparisons) patterns.emplace_back(comparison.pattern);
        return patterns;
    }();
    std::optional<SentencePattern::Fit> best;
    size_t meant = 0;
    for (size_t i = 0; i < kPatterns.size(); ++i) {
        auto fit = kPatterns[i].Match(condition);
        if (!fit || (best && fit->ownWords <= best->ownWords)) continue;
        best = std::move(fit);
        meant = i;
    }
    if (!best) throw StoryFailure("expect what? Write for example: text of Title is \"Settings\"");

    const std::string is = stage.Ask(best->words.AsWritten("what"));
    const std::string wanted = FindWanted(stage, best->words);
    if (kComparisons[meant].holds(is, wanted)) return {true, {}};
    const char* space = is.find('\n') == std::string::npos && wanted.find('\n') == std::string::npos ? " " : "\n";
    return {false, fmt::format("expected:{}{}{}\n    but is:  {}{}", space, kComparisons[meant].words, wanted, space,
                               is.empty() ? "(nothing)" : is)};
}
