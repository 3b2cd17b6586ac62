#include "game/core/Match3Type.h"

#include "engine/base/Describe.h"

DESCRIBE(Match3Type) {
    type.Value("Default", Match3Type::Default);
    type.Value("Additional", Match3Type::Additional);
    type.Value("Event", Match3Type::Event);
    type.Value("Training", Match3Type::Training);
    type.Value("Business", Match3Type::Business);
}
