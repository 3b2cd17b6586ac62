/*
 * Matches the sentences of a story against patterns and turns what they fill in into text, numbers
 * and seconds. A pattern is parsed once, by ReadNodes and ReadChoices calling each other, into a
 * tree of words, choices and places. Match splits the sentence into words and walks that tree with
 * backtracking: a node is tried together with a function that says how to go on, and it counts
 * only if the rest fits up to the last word. The filled places become a Words, whose number
 * getters throw a StoryFailure for what they cannot read.
 */
#include "game/devtools/stories/Sentence.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <functional>
#include <numeric>
#include <utility>

#include "engine/base/Format.h"
#include "game/devtools/stories/StoryFailure.h"

// --- texts

static bool SameWord(std::string_view a, std::string_view b) {
    return a.size() == b.size() && InLowerCase(a) == InLowerCase(b);
}

std::string Plain(std::string_view name) {
    std::string plain = InLowerCase(name);
    std::erase(plain, ' ');
    return plain;
}

std::string Unquote(std::string_view text) {
    if (text.size() < 2 || text.front() != '"' || text.back() != '"') return std::string(text);
    std::string plain;
    // Walks between the quotes and resolves the escapes: \n becomes a line break, \" a quote. A
    // backslash right before the closing quote has nothing to escape and stays.
    for (size_t i = 1; i + 1 < text.size(); ++i) {
        if (text[i] != '\\' || i + 2 >= text.size()) plain += text[i];
        else if (text[++i] == 'n') plain += '\n';
        else plain += text[i];
    }
    return plain;
}

std::optional<double> AsNumber(std::string_view text) {
    std::string digits(text);
    // strtod would skip leading blanks by itself, so they are refused here. With the check of end
    // below, only text that is a number from its first letter to its last gets through: "5 s"
    // gives nullopt.
    if (digits.empty() || std::isspace(static_cast<unsigned char>(digits.front()))) return std::nullopt;
    char* end = nullptr;
    double number = std::strtod(digits.c_str(), &end);
    if (end != digits.c_str() + digits.size()) return std::nullopt;
    return number;
}

int Difference(std::string_view a, std::string_view b) {
    // One row of the edit distance table is enough: row[j] is the cost of turning the letters of a
    // read so far into the first j of b, and corner keeps the old value up and to the left, which
    // has been overwritten by then. "cat" and "cut" give 1.
    std::vector<int> row(b.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (size_t i = 1; i <= a.size(); ++i) {
        int corner = std::exchange(row[0], static_cast<int>(i));
        for (size_t j = 1; j <= b.size(); ++j)
            corner = std::exchange(row[j], std::min({row[j] + 1, row[j - 1] + 1, corner + (a[i - 1] != b[j - 1])}));
    }
    return row.back();
}

// --- what was filled in

const Words::Filling* Words::Find(std::string_view place) const {
    for (const Filling& filling : fillings)
        if (filling.place == place) return &filling;
    return nullptr;
}
const std::string& Words::AsWritten(std::string_view place) const {
    static const std::string kNothing;
    const Filling* filling = Find(place);
    return filling ? filling->text : kNothing;
}
std::string Words::operator[](std::string_view place) const { return Unquote(AsWritten(place)); }

double Words::Number(std::string_view place) const {
    auto number = AsNumber((*this)[place]);
    if (!number) throw StoryFailure(fmt::format("'{}' is no number", (*this)[place]));
    return *number;
}
int Words::Whole(std::string_view place) const {
    double number = Number(place);
    if (number != static_cast<int>(number)) throw StoryFailure(fmt::format("'{}' is no whole number", (*this)[place]));
    return static_cast<int>(number);
}

float Words::Seconds(std::string_view place) const {
    // Every name stands between spaces, and the search below adds spaces too, so that "m" is not
    // found inside "ms".
    static constexpr struct {
        std::string_view names;
        double seconds;
    } kUnits[] = {
        {" s sec second seconds ", 1},
        {" ms millisecond milliseconds ", 0.001},
        {" m min minute minutes ", 60},
        {" h hour hours ", 3600},
        {" d day days ", 86400},
        {" week weeks ", 604800},
    };
    const std::string text = (*this)[place];
    // The unit begins at the first letter that is neither digit nor dot: "0.5 s" splits into 0.5
    // and " s". Without a number in front it counts once, and without a unit the number means
    // seconds. A minus sign lands in the unit, so "-5" is refused.
    size_t unit = text.find_first_not_of("0123456789.");
    auto number = unit == 0 ? 1 : AsNumber(text.substr(0, unit));   // "a minute"
    if (number && unit == std::string::npos) return static_cast<float>(*number);
    for (auto& [names, seconds] : kUnits)
        if (number && names.find(" " + Plain(text.substr(unit)) + " ") != std::string_view::npos)
            return static_cast<float>(*number * seconds);
    throw StoryFailure(fmt::format("'{}' is no time: write for example 5 seconds, 0.5 s or 2 hours", text));
}

// --- words of a sentence

namespace {

struct Word {
    std::string_view text;
    bool isPlain;   // not quoted
    bool IsArticle() const { return isPlain && (SameWord(text, "the") || SameWord(text, "a") || SameWord(text, "an")); }
};

// The end of a text in quotes, or of what stands in brackets.
size_t EndOfWhole(std::string_view text, size_t at) {
    // Brackets in quotes do not count, and a backslash in quotes hides the letter behind it. Both
    // kinds of bracket share one depth. What is never closed reaches to the end of the sentence.
    int depth = 0;
    bool isQuoted = false;
    for (; at < text.size(); ++at) {
        char c = text[at];
        if (isQuoted && c == '\\') ++at;
        else if (c == '"') isQuoted = !isQuoted;
        else if (!isQuoted && (c == '{' || c == '[')) ++depth;
        else if (!isQuoted && (c == '}' || c == ']')) --depth;
        if (!isQuoted && depth <= 0) return at + 1;
    }
    return text.size();
}

std::vector<Word> Split(std::string_view sentence) {
    std::vector<Word> words;
    for (size_t at = 0; at < sentence.size();) {
        if (sentence[at] == ' ' || sentence[at] == '\t' || sentence[at] == ',') {
            ++at;
            continue;
        }
        size_t start = at;
        bool isWhole = sentence[at] == '"' || sentence[at] == '{' || sentence[at] == '[';
        if (isWhole) at = EndOfWhole(sentence, at);
        while (at < sentence.size() && sentence[at] != ' ' && sentence[at] != '\t')   // a path may go on: "My Panel"/Title
            at = sentence[at] == '"' || sentence[at] == '[' ? EndOfWhole(sentence, at) : at + 1;
        // A view into the sentence, not a copy: Match relies on that to cut out its fillings.
        std::string_view text = sentence.substr(start, at - start);
        while (text.size() > 1 && text.back() == ',') text.remove_suffix(1);
        bool isLast = sentence.find_first_not_of(" \t", at) == std::string_view::npos;
        // A dot or colon that ends the sentence is punctuation; behind an earlier word it stays
        // part of that word.
        if (isLast && text.size() > 1 && (text.back() == '.' || text.back() == ':')) text.remove_suffix(1);
        words.push_back({text, !isWhole});
    }
    return words;
}

}   // namespace

// --- patterns

struct SentencePattern::Node {
    enum class Kind { Word, Choice, Place } kind;
    std::string text;                          // the word, or the place's name
    std::vector<std::vector<Node>> choices;    // of a choice; of a place only when it takes no others
};

using Node = SentencePattern::Node;

// Stops at the mark that closes or separates a group and leaves it to the caller; both functions
// move the same position along the pattern.
static std::vector<Node> ReadNodes(std::string_view pattern, size_t& at);

static std::vector<std::vector<Node>> ReadChoices(std::string_view pattern, size_t& at) {
    std::vector<std::vector<Node>> choices;
    do choices.push_back(ReadNodes(pattern, ++at));
    while (at < pattern.size() && pattern[at] == '|');
    ++at;
    return choices;
}

static std::vector<Node> ReadNodes(std::string_view pattern, size_t& at) {
    static constexpr std::string_view kMarks = " ()[]{}|";
    std::vector<Node> nodes;
    while (at < pattern.size() && std::string_view("|)]}").find(pattern[at]) == std::string_view::npos) {
        if (pattern[at] == ' ') {
            ++at;
        } else if (pattern[at] == '(') {
            nodes.push_back({Node::Kind::Choice, {}, ReadChoices(pattern, at)});
        } else if (pattern[at] == '[') {
            nodes.push_back({Node::Kind::Choice, {}, ReadChoices(pattern, at)});
            // The empty choice comes last, so that the optional words are tried first.
            nodes.back().choices.emplace_back();   // none of them
        } else if (pattern[at] == '{') {
            size_t end = pattern.find_first_of(":}", at);
            nodes.push_back({Node::Kind::Place, std::string(pattern.substr(at + 1, end - at - 1)), {}});
            at = end;
            if (pattern[at] == ':') nodes.back().choices = ReadChoices(pattern, at);
            else ++at;
        } else {
            size_t end = std::min(pattern.find_first_of(kMarks, at), pattern.size());
            nodes.push_back({Node::Kind::Word, std::string(pattern.substr(at, end - at)), {}});
            at = end;
        }
    }
    return nodes;
}

SentencePattern::SentencePattern(std::string_view pattern) {
    size_t at = 0;
    nodes = std::make_shared<std::vector<Node>>(ReadNodes(pattern, at));
}

namespace {

// Tries the nodes one after the other; whoever calls says how it must go on.
struct Matching {
    struct Filled {
        const Node* place;
        size_t from, to;
    };
    using Then = std::function<bool(size_t at, int ownWords)>;

    const std::vector<Word>& words;
    std::vector<Filled> filled = {};

    // Fits nodes[next] to the word at position at; own counts the pattern's words found so far.
    // Once the nodes are used up, then gets the next position, and its false sends the search back
    // to another possibility. So true means that everything after these nodes fits as well.
    bool Try(const std::vector<Node>& nodes, size_t next, size_t at, int own, const Then& then) {
        if (next == nodes.size()) return then(at, own);
        const Node& node = nodes[next];
        Then rest = [&](size_t end, int count) { return Try(nodes, next + 1, end, count, then); };
        switch (node.kind) {
            case Node::Kind::Word:
                if (at >= words.size()) return false;
                if (words[at].isPlain && SameWord(words[at].text, node.text)) return rest(at + 1, own + 1);
                // An article the pattern does not ask for is skipped and the same node tried
                // again.
                return words[at].IsArticle() && Try(nodes, next, at + 1, own, then);
            case Node::Kind::Choice:
                for (auto& choice : node.choices)
                    if (Try(choice, 0, at, own, rest)) return true;
                return false;
            case Node::Kind::Place: return Fill(node, at, own, rest);
        }
        return false;
    }

    // Without the articles in front, unless the sentence makes sense only with them: a thing may be called "A".
    bool Fill(const Node& place, size_t first, int own, const Then& rest) {
        // For "tap the button" this starts with "button" and goes back to "the button" only if
        // that fails. The sentence's last word is never skipped, so a place can still be filled
        // with it.
        size_t start = first;
        while (start + 1 < words.size() && words[start].IsArticle()) ++start;
        do
            if (FillFrom(place, start, own, rest)) return true;
        while (start-- > first);
        return false;
    }
    bool FillFrom(const Node& place, size_t start, int own, const Then& rest) {
        auto fillTo = [&](size_t end, int count) {
            // Must be there before the rest is tried and be taken back when that fails, or a
            // failed attempt would leave its filling in the result.
            filled.push_back({&place, start, end});
            if (rest(end, count)) return true;
            filled.pop_back();
            return false;
        };
        for (auto& choice : place.choices)
            if (Try(choice, 0, start, own, fillTo)) return true;
        if (place.choices.empty())
            for (size_t end = start + 1; end <= words.size(); ++end)
                if (fillTo(end, own)) return true;
        return false;
    }
};

}   // namespace

std::optional<SentencePattern::Fit> SentencePattern::Match(const std::string& sentence) const {
    const std::vector<Word> words = Split(sentence);
    Matching matching{words};
    Fit fit;
    auto isAll = [&](size_t at, int own) {
        fit.ownWords = own;
        return at == words.size();
    };
    if (!matching.Try(*nodes, 0, 0, 0, isAll)) return std::nullopt;
    for (auto& [place, from, to] : matching.filled) {
        // Cuts from the start of the first word to the end of the last in the sentence itself, so
        // the spaces, commas and quotes between them survive.
        const char *start = words[from].text.data(), *end = words[to - 1].text.data() + words[to - 1].text.size();
        fit.words.fillings.push_back({place->text, std::string(start, end)});
    }
    return fit;
}
