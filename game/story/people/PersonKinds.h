#pragma once

#include "game/story/people/BaseCharacter.h"

// Who can be a character. The template chooses.
namespace CharacterSystem {

class RurozPerson : public BaseCharacter {};   // people
class BirdPerson : public BaseCharacter {};
class CarObject : public BaseCharacter {};
class CatPerson : public BaseCharacter {};
class GiraffePerson : public BaseCharacter {};
class LionPerson : public BaseCharacter {};
class PantherPerson : public BaseCharacter {};
class PenguinPerson : public BaseCharacter {};
class PolarbearPerson : public BaseCharacter {};
class RhinoPerson : public BaseCharacter {};
class SealPerson : public BaseCharacter {};
class TigerPerson : public BaseCharacter {};
class ZebraPerson : public BaseCharacter {};

}   // namespace CharacterSystem
