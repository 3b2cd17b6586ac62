#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What a sentence filled into the places of its pattern.
class Words {
 public:
    bool Has(std::string_view place) const { return Find(place) != nullptr; }
    const std::string& AsWritten(std::string_view place) const;   // with its quotes; empty when it was left out
    std::string operator[](std::string_view place) const;         // without them
    double Number(std::string_view place) const;                  // these throw a StoryFailure when it is none
    int Whole(std::string_view place) const;
    float Seconds(std::string_view place) const;                  // "5 seconds", "0.5 s", "2 hours"

 private:
    friend class SentencePattern;
    struct Filling {
        std::string place, text;
    };
    const Filling* Find(std::string_view place) const;
    std::vector<Filling> fillings;
};

// A way to say something, with places to fill in:
//     "(tap|click) [on] {what}"                       one of these words, words that may be missing, one word or more
//     "drag {what} {way:left|right|up|down}"          only one of these
// Letter case and articles do not matter. Texts in quotes, {...} and [...] in a sentence count as one word.
class SentencePattern {
 public:
    explicit SentencePattern(std::string_view pattern);

    struct Fit {
        Words words;
        int ownWords = 0;   // of the pattern that stand in the sentence: of two that fit, the one with more is meant
    };
    std::optional<Fit> Match(const std::string& sentence) const;

    struct Node;

 private:
    std::shared_ptr<const std::vector<Node>> nodes;
};

std::string Unquote(std::string_view text);                // as it is when it has no quotes
std::string Plain(std::string_view name);                  // for comparing names: lower case, without spaces
std::optional<double> AsNumber(std::string_view text);     // all of it
int Difference(std::string_view a, std::string_view b);    // letters to change, add or leave out
