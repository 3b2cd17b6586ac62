#pragma once

#include "engine/scene/EventBus.h"

namespace Match3Engine::Core::EventSystem {

// Marks who may listen on the board's bus. The interfaces of Handlers.h say what there is to hear.
class IEventHandler {
 public:
    virtual ~IEventHandler() = default;
};

// The bus of a level.
class EventManager : public EventBus<IEventHandler> {};

}   // namespace Match3Engine::Core::EventSystem
