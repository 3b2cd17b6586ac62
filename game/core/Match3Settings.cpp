#include "game/core/Match3Settings.h"

#include "engine/base/Describe.h"

DESCRIBE(Match3Settings) {
    type.Base<Asset>();
    type.Field<&Match3Settings::match3List>();
}
