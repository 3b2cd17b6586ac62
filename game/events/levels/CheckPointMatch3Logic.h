#pragma once

#include "game/events/levels/Match3TaskLogicEventPart.h"

// Asks whether to give up a level when that leads back to a checkpoint.
class CheckPointMatch3Logic : public Match3TaskLogicEventPart {
 public:
    static constexpr const char* POPUP_CHECKPOINT = "CheckPointPopup";

    bool isBegun = false;                         // who leaves before his first move has lost nothing

    void StartLevel() override;
    void FirstMove() override;
    void TryExitFromLevel(std::function<void()> success, std::function<void()> denied) override;
};
