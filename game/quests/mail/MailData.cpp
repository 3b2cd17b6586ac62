#include "game/quests/mail/MailData.h"

#include "engine/base/Describe.h"

DESCRIBE(MailData) { type.Field("mails", &MailData::mails); }
