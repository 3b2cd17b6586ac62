#pragma once

#include <string>
#include <vector>

#include "game/core/AdditionalMatch3Data.h"
#include "game/devtools/bots/BaseTest.h"

class Chip;

// From the park into the next level, and back: it sets off power-ups until the level is won or its time is over.
class Match3Test : public BaseTest {
 public:
    AdditionalMatch3Data initialData;   // where it begins; level 0: where the player is

 protected:
    void OnUpdate() override;
    void DoNext() override;
    void OnInit() override;
    void SoftCloseInMatch3Window(UIBaseWindow& window) override;

 private:
    void OnSceneLoaded(std::string scene);
    void StartMatch3();
    void FindPowerups();
    bool SetOffPowerups();   // false: the board is busy again

    bool m_TryStartLevel = false, m_InLevel = false;
    std::vector<Ref<Chip>> m_PoverUps;
};
