#pragma once

#include "game/core/MonoSingleton.h"

// Letters of the story to the player. Nobody writes any yet.
class MailManager : public MonoSingleton<MailManager> {};
