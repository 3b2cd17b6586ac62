#pragma once

#include <string>
#include <utility>

#include "engine/base/Math.h"
#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryFailure.h"

class StoryStage;

// Something that a line of a story can say. Each part of the game adds its own, in a source beside it:
//
//   static const StoryStep feed("feed {animal}", [](StoryStage& stage, const Words& words) { ... });
//   static const StoryQuestion hunger("hunger of {animal}", [](StoryStage& stage, const Words& words) { return ...; });
//   static const StoryPlace nest("nest of {animal}", [](StoryStage& stage, const Words& words) { return ...; });
//
// A question's answer can be printed, expected and waited for; a place (in pixels of the screen) can be tapped and
// dragged. What does not work throws a StoryFailure.
template <class Result>
class StoryPhrase {
 public:
    using Meaning = Result (*)(StoryStage& stage, const Words& words);
    // Some steps prepare the player's surroundings, such as the answers of a server. They hold on when the game is
    // started again, in a new process.
    enum class Holds { Once, WholeStory };

    StoryPhrase(const char* pattern, Meaning meaning, Holds holds = Holds::Once)
        : text(pattern), meaning(meaning), holds(holds), pattern(pattern), next(first) {
        first = this;
    }

    struct Found {
        const StoryPhrase* phrase = nullptr;   // none: nobody understands it
        Words words;
        Result Do(StoryStage& stage) const { return phrase->meaning(stage, words); }
    };
    static Found Find(const std::string& sentence) {
        Found best;
        int most = -1;
        for (const StoryPhrase* phrase = first; phrase; phrase = phrase->next) {
            auto fit = phrase->pattern.Match(sentence);
            if (!fit || fit->ownWords <= most) continue;
            most = fit->ownWords;
            best = {phrase, std::move(fit->words)};
        }
        return best;
    }
    static const StoryPhrase* First() { return first; }
    const StoryPhrase* Next() const { return next; }

    const std::string text;
    const Meaning meaning;
    const Holds holds;

 private:
    const SentencePattern pattern;
    const StoryPhrase* const next;
    static inline const StoryPhrase* first = nullptr;
};

using StoryStep = StoryPhrase<void>;
using StoryQuestion = StoryPhrase<std::string>;
using StoryPlace = StoryPhrase<Vec2>;
