#pragma once

#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UILayoutElement.h"
#include "engine/ui/UIText.h"
#include "game/park/pinned/UIMapAttachedElement.h"

namespace CharacterSystem {
class BaseCharacter;
}

// The dots that lead from a bubble to whoever speaks.
class UIDialogueBubbleCharacterPoints : public UIMapAttachedElement {
 public:
    Ref<SceneObject> Spots;

    void Show(CharacterSystem::BaseCharacter* character);
    void Hide();
    void EnableSpots(bool enable);

 private:
    Ref<CharacterSystem::BaseCharacter> _character;
};

// Floats over somebody in the park.
class UIBubble : public UIMapAttachedElement {
 public:
    Ref<UIDialogueBubbleCharacterPoints> bubbleSpots;
    float distToSpots = 1;                       // further away from its speaker it has no dots
    bool staysInside = false;                    // inside its borders, whoever speaks; else only the main character's

    virtual void SetData(const std::string& /*text*/) {}
    void Show(CharacterSystem::BaseCharacter* character, const std::string& text);
    void Hide();
    void UpdateState() override;

 private:
    Ref<SceneObject> _characterTransform;
};

class UIDialogueBubble : public UIBubble {
 public:
    Ref<UIText> dialogueTextElement;
    void SetData(const std::string& text) override;
};

class UIIconsBubble : public UIBubble {
 public:
    std::vector<Ref<UIImage>> icons;
    void SetData(const std::string& text) override;   // their names
};

// All bubbles of the park. They are used again and again.
class UIBubbles : public Component {
 public:
    Ref<SceneObject> parent;
    Ref<UIDialogueBubble> dialogueBubble;
    Ref<UIIconsBubble> iconsBubble;
    Ref<UIDialogueBubbleCharacterPoints> bubbleSpots;

    template <class T>
    T* ShowBubble(CharacterSystem::BaseCharacter* character, const std::string& text) {
        if constexpr (std::is_same_v<T, UIIconsBubble>) return static_cast<T*>(Show(iconsBubbles, iconsBubble, character, text));
        else return static_cast<T*>(Show(dialogueBubbles, dialogueBubble, character, text));
    }

 private:
    using Pool = std::vector<Ref<UIBubble>>;
    UIBubble* Show(Pool& pool, UIBubble* original, CharacterSystem::BaseCharacter* character, const std::string& text);

    Pool dialogueBubbles, iconsBubbles;
};
