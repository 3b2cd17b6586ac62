/*
 * Searches and replaces in UTF-8 text with PCRE2. The constructor compiles the pattern, and IsIn,
 * Find and Replace all go through Search. A pattern that does not compile is logged and leaves
 * `code` empty; then nothing matches and Replace returns the text unchanged.
 */
#include "engine/base/Regex.h"

// Must stand before the include, which picks the 8-bit functions by it.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include "engine/base/Log.h"

Regex::Regex(std::string_view pattern) {
    int error = 0;
    size_t place = 0;
    auto* made = pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.data()), pattern.size(),
                               PCRE2_UTF | PCRE2_UCP | PCRE2_MATCH_INVALID_UTF, &error, &place, nullptr);
    if (made) {
        code = {made, [](void* code) { pcre2_code_free(static_cast<pcre2_code*>(code)); }};
        return;
    }
    PCRE2_UCHAR why[128] = {};
    pcre2_get_error_message(error, why, sizeof why);
    Log::Error("The regular expression '{}' is wrong at {}: {}", pattern, place, reinterpret_cast<const char*>(why));
}

// Calls found(from, to, groups) for the first match from there on.
template <class Found>
bool Regex::Search(std::string_view text, size_t from, Found&& found) const {
    if (!code) return false;
    auto* compiled = static_cast<pcre2_code*>(code.get());
    std::unique_ptr<pcre2_match_data, void (*)(pcre2_match_data*)> data(pcre2_match_data_create_from_pattern(compiled, nullptr),
                                                                        pcre2_match_data_free);
    // A default string_view has a null pointer; PCRE2 gets an empty string instead.
    const char* start = text.data() ? text.data() : "";
    int count = pcre2_match(compiled, reinterpret_cast<PCRE2_SPTR>(start), text.size(), from, 0, data.get(), nullptr);
    // Negative counts stand for no match as well as for errors; both read as not found.
    if (count <= 0) return false;
    const size_t* places = pcre2_get_ovector_pointer(data.get());
    // One entry for the whole match and one for each group of the pattern. Groups that took no
    // part stay empty: (a)|(b) on "b" gives "b", "", "b".
    std::vector<std::string> groups(pcre2_get_ovector_count(data.get()));
    for (size_t i = 0; i < groups.size(); ++i)
        if (places[2 * i] != PCRE2_UNSET && i < static_cast<size_t>(count))
            groups[i] = text.substr(places[2 * i], places[2 * i + 1] - places[2 * i]);
    found(places[0], places[1], groups);
    return true;
}

bool Regex::IsIn(std::string_view text) const {
    return Search(text, 0, [](size_t, size_t, auto&) {});
}

std::vector<std::string> Regex::Find(std::string_view text) const {
    std::vector<std::string> match;
    Search(text, 0, [&](size_t, size_t, auto& groups) { match = std::move(groups); });
    return match;
}

std::string Regex::Replace(std::string_view text, const Answer& answer) const {
    std::string result;
    size_t copied = 0, from = 0;
    auto take = [&](size_t start, size_t end, const std::vector<std::string>& groups) {
        result += text.substr(copied, start - copied);
        result += answer(groups);
        copied = end;
        from = end;
        if (end != start) return;
        // Steps over one whole UTF-8 character, continuation bytes included. `copied` stays
        // behind, so the character still reaches the result.
        do ++from;   // an empty match must not come again
        while (from < text.size() && (text[from] & 0xC0) == 0x80);
    };
    // The end of the text counts as a place too: replacing x* by "-" in "ab" gives "-a-b-".
    while (from <= text.size() && Search(text, from, take)) {}
    return result += text.substr(copied);
}
