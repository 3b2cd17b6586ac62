#include "game/quests/mail/MailManager.h"

#include "engine/base/Describe.h"

DESCRIBE(MailManager) { type.Base<Component>(); }
