#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/base/Event.h"
#include "game/core/OneInGame.h"

// Whether a scene of the story is being played, for all who wait for its end. ActionManager plays them.
class StoryScenes : public OneInGame<StoryScenes> {
 public:
    bool IsRunning = false;
    static bool IsScenePlaying() { return Instance() && Instance()->IsRunning; }
    static inline WorldValue<Event<>> OnQueueStarted, OnQueueFinished;
    static void AddOnFinishCallback(std::function<void()> callback) { OnFinishCallback->push_back(std::move(callback)); }   // once

 protected:
    static inline WorldValue<std::vector<std::function<void()>>> OnFinishCallback;
};
