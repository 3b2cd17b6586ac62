#include "game/story/people/PersonKinds.h"

#include "engine/base/Describe.h"

using CharacterSystem::BaseCharacter;

DESCRIBE(CharacterSystem::RurozPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::BirdPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::CarObject) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::CatPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::GiraffePerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::LionPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::PantherPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::PenguinPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::PolarbearPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::RhinoPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::SealPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::TigerPerson) { type.Base<BaseCharacter>(); }
DESCRIBE(CharacterSystem::ZebraPerson) { type.Base<BaseCharacter>(); }
