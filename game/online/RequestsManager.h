#pragma once

#include "game/core/MonoSingleton.h"

// The inbox of gifts. Nobody sends any yet.
class RequestsManager : public MonoSingleton<RequestsManager> {};
