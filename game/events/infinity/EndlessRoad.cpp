#include "game/events/infinity/EndlessRoad.h"

#include "game/events/EventController.h"
#include "game/events/SpecialEventItem.h"

static SpecialEventItem* Find() {
    EventController* events = EventController::Instance();
    SpecialEventItem* road = events ? events->TryGetByKey("InfinityLevels") : nullptr;
    return road && road->IsAvailable() && !road->IsEventEnd() ? road : nullptr;
}

bool EndlessRoad::IsThere() { return Find() != nullptr; }

bool EndlessRoad::Enter() {
    SpecialEventItem* road = Find();
    if (!road) return false;
    road->StartEvent();   // nothing when it has begun
    road->ShowPopup();
    return true;
}
