#include "tools/content/TextSheet.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <regex>
#include <set>

static const std::vector<std::string> kLanguages = {"EN", "DE", "ES", "FR", "ID", "IT", "NL", "JA",
                                                    "KO", "NO", "PT", "PT_BR", "RU", "TR", "ZH_CN", "ZH_TW"};

namespace {

struct Text {
    std::string key;
    int line;
    std::map<std::string, std::string> byLanguage;
    bool IsPluralForm() const {
        size_t at = key.rfind(".pf");
        return at != key.npos && key.find_first_not_of("0123456789", at + 3) == key.npos;
    }
    // The first form is there in every language; how many follow is the language's own affair.
    bool IsNeededEverywhere() const { return !IsPluralForm() || key.ends_with(".pf0"); }
};

std::string Unescape(std::string_view written) {
    std::string text;
    for (size_t i = 0; i < written.size(); ++i) {
        bool isBreak = written[i] == '\\' && i + 1 < written.size() && written[i + 1] == 'n';
        text += isBreak ? '\n' : written[i];
        i += isBreak;
    }
    return text;
}

std::multiset<std::string> PlacesIn(const std::string& text) {
    static const std::regex place("\\{\\d+(:[^}]*)?\\}");
    return {std::sregex_token_iterator(text.begin(), text.end(), place), std::sregex_token_iterator()};
}

class SheetReading {
 public:
    SheetReading(const SourceFile& sheet, Mistakes& mistakes) : sheet(sheet), mistakes(mistakes) {}

    std::vector<Text> Read() {
        size_t start = 0;
        for (int line = 1; start < sheet.bytes.size(); ++line) {
            size_t end = std::min(sheet.bytes.find('\n', start), sheet.bytes.size());
            ReadLine(std::string_view(sheet.bytes).substr(start, end - start), line);
            start = end + 1;
        }
        for (const Text& text : texts) Check(text);
        return std::move(texts);
    }

 private:
    void Report(int line, const std::string& mistake) { mistakes.push_back(fmt::format("{}:{}: {}", sheet.place, line, mistake)); }

    void ReadLine(std::string_view line, int number) {
        line = line.substr(0, line.find_last_not_of(" \t\r") + 1);
        if (line.empty() || line[0] == '#') return;
        if (line[0] != ' ') {
            std::string key(line);
            if (!keys.insert(key).second) Report(number, "'" + key + "' is there already");
            texts.push_back({std::move(key), number, {}});
            return;
        }
        line.remove_prefix(line.find_first_not_of(' '));
        size_t blank = std::min(line.find(' '), line.size());
        std::string language(line.substr(0, blank));
        if (std::find(kLanguages.begin(), kLanguages.end(), language) == kLanguages.end())
            return Report(number, "there is no language '" + language + "'");
        if (texts.empty()) return Report(number, "this text has no name above it");
        size_t from = std::min(line.find_first_not_of(' ', blank), line.size());
        if (!texts.back().byLanguage.emplace(language, Unescape(line.substr(from))).second)
            Report(number, language + " is there already");
    }

    void Check(const Text& text) {
        for (const std::string& language : kLanguages)
            if (text.IsNeededEverywhere() && !text.byLanguage.contains(language)) Report(text.line, "'" + text.key + "' has no " + language);
        auto english = text.byLanguage.find("EN");
        if (english == text.byLanguage.end() || text.IsPluralForm()) return;
        for (auto& [language, translated] : text.byLanguage)
            if (PlacesIn(translated) != PlacesIn(english->second))
                Report(text.line, "'" + text.key + "' has other places to fill in " + language + " than in English");
    }

    const SourceFile& sheet;
    Mistakes& mistakes;
    std::vector<Text> texts;
    std::set<std::string> keys;
};

}   // namespace

std::vector<SourceFile> SplitTexts(const SourceFile& sheet, Mistakes& mistakes) {
    std::vector<Text> texts = SheetReading(sheet, mistakes).Read();
    std::vector<SourceFile> files;
    for (const std::string& language : kLanguages) {
        Json asset = Json::Object();
        asset.Set("type", "LanguageAsset");
        Json& values = asset.Set("values", Json::List());
        for (const Text& text : texts) {
            auto found = text.byLanguage.find(language);
            if (found == text.byLanguage.end()) continue;
            Json& entry = values.Add(Json::Object());
            entry.Set("key", text.key);
            entry.Set("value", found->second);
        }
        files.push_back({sheet.Folder() + language + "_" + sheet.Name(), ".json", sheet.place, asset.Write()});
    }
    return files;
}
