/*
 * Logs listeners' errors and holds the single compiled copy of Event<>.
 */
#include "engine/base/Event.h"

#include "engine/base/Errors.h"

void LogListenerError(std::exception_ptr error) { LogError(error, "a listener"); }

template class Event<>;
