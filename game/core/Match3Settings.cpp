#include "game/core/Match3Settings.h"

#include "engine/base/Describe.h"

DESCRIBE(Match3Settings) {
    type.Base<Asset>();
    type.Field("match3List", &Match3Settings::match3List);
}
