#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/StateGraph.h"

// All that a thing of the park can do in a scene: the clips of the folder in which this lies, each called by the name of
// its file. The thing stays as the last one left it.
//   {"type": "ThingAnimations", "flows": true}
class ThingAnimations : public StateGraph {
 public:
    bool flows = false;   // it goes from how it is now, within the clip's length, not from the clip's first picture

    static std::string EndOf(const std::string& play) { return play + " (end)"; }   // the state that shows how it stays

    void WhenLoaded() override;

 private:
    void AddPlay(Clip& clip);
    Clip* LastPicture(const Clip& clip);

    std::vector<std::unique_ptr<Clip>> ownClips;
};
