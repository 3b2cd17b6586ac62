#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/graphics/Renderer.h"

class CharacterAnimatorController;
class MainCharacterAI;
class MovementController;

namespace CharacterSystem {

// How a character looks: a thing that is seen with this skin only, and parts of its drawing that belong to it.
struct CharacterSkin {
    std::string name;
    Ref<Renderer> skin;
    std::vector<std::string> parts;
    void Activate(bool show) const;
};

struct CharacterSkinManager {
    static constexpr const char* DEFAULT_SKIN_NAME = "default";
    std::string currentSkin;                           // empty until one was put on
    std::vector<CharacterSkin> skins;

    CharacterSkin* GetSkin(std::string_view name);     // none when there is none of that name
    CharacterSkin* GetCurrentSkin() { return GetSkin(currentSkin); }
    CharacterSkin* SetSkin(std::string_view name);
    CharacterSkin* SetSkin(CharacterSkin* skin);
    bool TrySetDefaultSkin(CharacterSkin*& skin);
};

// Somebody who stands in the park: a person, an animal or a vehicle. The game knows it by its name.
// A place in the park is a point of its map, the third number is the height above the ground.
class BaseCharacter : public Component {
 public:
    std::string characterName;
    Vec3 dialogueOffset{0, 2, 0};                      // where his bubbles float
    Ref<CharacterAnimatorController> AnimController;   // these three may be missing
    Ref<::MovementController> MovementController;
    Ref<MainCharacterAI> CharacterAI;
    CharacterSkinManager skinManager;
    Ref<SceneObject> drawing;                          // is mirrored when he turns round; none: the child "Drawing"
    bool isDrawnLookingLeft = false;
    Event<BaseCharacter*> OnRemoveCharacter;           // once, at his end

    static Vec3 InWorld(Vec3 place);                   // where a place of the park lies
    Vec3 GetPosition() const;
    void SetPosition(Vec3 place);
    Vec3 GetRotation() const { return {0, heading, 0}; }
    void SetRotation(Vec3 degrees);                    // about the vertical axis: 0 is north, away from us, 90 east
    void TurnRound();                                  // to the other side, with whoever carries him

    void SetSkin(const std::string& skinName);         // nothing changes for one that he lacks
    void SetSkin(CharacterSkin* skin);                 // one that the skin manager has put on already
    void SetDefaultSkin();
    void OnCantFindPath();

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    void Mirror();
    float heading = 180, height = 0;
    Vec3 drawnSize{1, 1, 1};
    bool isMirrored = false;
};

// Its box tells whether a camera sees a character; it draws nothing itself.
class CharacterOutline : public Renderer {
 public:
    Vec2 size{1, 2};                                   // above the feet

 protected:
    void Prepare(bool moved) override;
    void Draw(Batcher& /*batcher*/) override {}
};

}   // namespace CharacterSystem
