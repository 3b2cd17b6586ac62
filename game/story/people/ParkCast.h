#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"
#include "game/core/OneInGame.h"

class AnimationObject;
class CharacterAssetDataBase;
namespace CharacterSystem {
class BaseCharacter;
}

// Who stands in the park: people and animals by their names, and the things that scenes move.
class ParkCast : public OneInGame<ParkCast> {
 public:
    using Character = CharacterSystem::BaseCharacter;

    CharacterAssetDataBase* CharactersDataBase();
    void AddCharacter(Character* character);
    void RemoveCharacter(Character* character);
    void RemoveCharacterFromCache(Character* character) { RemoveCharacter(character); }
    Character* GetCharacterByName(std::string_view charName, bool enable);
    static Character* FindCharacter(std::string_view name, bool enable) { return Instance() ? Instance()->GetCharacterByName(name, enable) : nullptr; }
    const std::map<std::string, Ref<Character>, std::less<>>& GetAllCharacters() const { return _characters; }
    SceneObject* GetCharacterTemplate(std::string_view name);
    Character* InstantiateCharacter(std::string_view templateName, Vec3 position, Vec3 rotation);
    Character* CreateCharacterInScene(std::string_view templateName, Vec3 position, Vec3 rotation, bool idleEnabled);
    Character* CreateCharacterInstanceInScene(std::string_view templateName, std::string_view instanceName, Vec3 position, Vec3 rotation, bool idleEnabled);
    void RemoveCharacterFromScene(std::string_view characterName);
    void DisableCharacters();     // a cutscene needs the park still
    void EnableCharacters();
    void DisableCharactersGO();   // a level hides the park
    void EnableCharactersGO();
    void MoveCameraToMainCharacter();
    void LoadStartCharactersIdles();
    void AddAnimationObject(AnimationObject* animationObject);
    std::optional<std::vector<AnimationObject*>> GetAnimationObjectByName(std::string_view objName) const;
    void ClearAnimationObjList() { _animationObjects.clear(); }

 protected:
    ParkCast();
    ~ParkCast();
    void ClearCast() { _characters.clear(); }

 private:
    Character* FindLive(std::string_view name) const;
    void MoveCharacter(Character& character, Vec3 position, Vec3 rotation);
    void TakeAsMain(Character* character);
    template <class Act>
    void ForEachWithAI(Act&& act);

    Ref<CharacterAssetDataBase> m_CharactersDataBase;
    std::map<std::string, Ref<Character>, std::less<>> _characters;
    Ref<Character> _mainCharacter;
    std::vector<Ref<AnimationObject>> _animationObjects;
};
