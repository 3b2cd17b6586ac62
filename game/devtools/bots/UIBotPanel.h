#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

class Bot;
class UIText;

// Lets the bot play the level that is tried out, as fast as the machine can, and tells the designer how hard it is.
class UIBotPanel : public Component {
 public:
    Ref<Bot> bot;
    Ref<UIText> figures;
    int games = 20;
    float speed = 12;   // of time, meanwhile

    void Play();   // again: from the beginning

    // `moves`: what each game needed; `given`: those of the level, 0 for one with a clock.
    static std::string Describe(std::vector<int> moves, int given);

    void EachFrame() override;
    void WhenDestroyed() override;

 private:
    void Show();
    int level = -1;     // whose figures they are
    size_t shown = 0;   // games
    bool isPlaying = false;
};
