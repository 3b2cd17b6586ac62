#pragma once

#include "engine/scene/Component.h"

class UIBaseWindow;

// Drives the game by itself, at high speed: the base of those who play levels and quests one after the other. It clicks
// away whatever window opens, and gives up a step that takes too long.
class BaseTest : public Component {
 public:
    bool autostart = false;        // as soon as the game is ready
    float timeScale = 50;
    float timeToMoveNext = 10;     // seconds of game time for one step

    void Init();
    void DoStart();

    void WhenEnabled() override;
    void WhenDisabled() override;
    void EachFrameLate() override;

 protected:
    virtual void OnUpdate() {}
    virtual void DoNext() {}       // the step took too long
    virtual void OnInit();
    virtual void SoftCloseInGameWindow(UIBaseWindow& window);
    virtual void SoftCloseInMatch3Window(UIBaseWindow& window);

    float m_CurrentTime = 0;       // since the last step
    bool m_IsReady = false;

 private:
    void OnGameReady() { Init(); }
    int waiting = 0;               // the number of the latest time that it was enabled
};
