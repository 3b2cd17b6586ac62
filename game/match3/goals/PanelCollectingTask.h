#pragma once

#include <optional>

#include "game/match3/goals/CollectingTask.h"

// A goal beside the board: a copy of each piece flies there.
class PanelCollectingTask : public CollectingTask {
 public:
    using CollectingTask::CollectingTask;

 protected:
    Routine DoCollectAction(CollectItemData data) override;
    std::optional<Vec3> FindPlace() const;
};

// The hidden pictures fly there themselves.
class PhotopartPanelCollectingTask : public PanelCollectingTask {
 public:
    using PanelCollectingTask::PanelCollectingTask;

 protected:
    Routine DoCollectAction(CollectItemData data) override;
};
