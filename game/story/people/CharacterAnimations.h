#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/StateGraph.h"

// All that a kind of character can do. He stands and walks in ways of his own; what he plays are the clips of some
// folders, each called by the name of its file. Of two alike that of the later folder counts. What a clip does not move
// stands as at the beginning of the idle one, so that nobody laughs with one foot in the air.
//   {"type": "CharacterAnimations", "idle": "clips/zebra/idle", "walk": "clips/zebra/walk", "plays": ["clips/animal", "clips/zebra"]}
class CharacterAnimations : public StateGraph {
 public:
    Ref<Clip> idle;
    Ref<Clip> walk;                   // at a speed of 1
    std::vector<std::string> plays;   // folders of its bundle

    void WhenLoaded() override;

 private:
    void AddPlay(Clip& clip);
    Clip* WithRest(const Clip& clip);

    std::vector<std::unique_ptr<Clip>> ownClips;
};
