#include "engine/base/Describe.h"
#include "game/events/EventController.h"
#include "game/events/SpecialEventItem.h"
#include "game/story/cutscenes/Node.h"

namespace Cutscene {

// A scene asks whether a live event is on, and whether the player can take part in it.
class AvailableEventNode : public ConditionNode {
 public:
    std::string id;

    bool GetState() override {
        const EventController* events = EventController::Instance();
        SpecialEventItem* event = events ? events->TryGetByKey(id) : nullptr;
        return event && event->IsAvailableAndInited();
    }
};

}   // namespace Cutscene

using namespace Cutscene;

DESCRIBE(AvailableEventNode) {
    type.Base<ConditionNode>();
    type.Field<&AvailableEventNode::id>();
}
