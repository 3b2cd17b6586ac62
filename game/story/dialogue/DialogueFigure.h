#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIRect.h"
#include "game/story/dialogue/DialogueActions.h"

// A large figure beside the line that is spoken.
class BaseDialogueGameObject : public Component {
 public:
    virtual void DoAction(Cutscene::DialogueObjectActionType type, const std::string& value) = 0;
    virtual void ChangeCharacterImage(Cutscene::DialogueGameObjectSpriteType type, const SceneObject* picture) = 0;
    virtual bool IsActionPlaying() const = 0;
};

// Slides in and out; who listens steps back.
class TweenDialogueGameObject : public BaseDialogueGameObject {
 public:
    Ref<UIRect> imagePrefabRoot;
    Vec2 hiddenPosition, defaultPosition, activeDialoguePosition, passiveDialoguePosition;
    float showHideDuration = 0.3f, activePassiveDuration = 0.2f;
    float passiveScale = 0.8f;

    void DoAction(Cutscene::DialogueObjectActionType type, const std::string& value) override;
    void ChangeCharacterImage(Cutscene::DialogueGameObjectSpriteType type, const SceneObject* picture) override;
    bool IsActionPlaying() const override { return _lastTween.IsPlaying(); }

 private:
    Tween MoveTo(Vec2 place, float seconds);

    Tween _lastTween;
    Ref<SceneObject> _goCharacterImage;
};

// One figure with another one behind it.
class MultiSpriteDialogueGameObject : public BaseDialogueGameObject {
 public:
    Ref<BaseDialogueGameObject> defaultDialougeGameObject, backDialogueGameObject;

    void DoAction(Cutscene::DialogueObjectActionType type, const std::string& value) override;
    void ChangeCharacterImage(Cutscene::DialogueGameObjectSpriteType type, const SceneObject* picture) override;
    bool IsActionPlaying() const override { return defaultDialougeGameObject->IsActionPlaying() || backDialogueGameObject->IsActionPlaying(); }
    BaseDialogueGameObject* GetDialogueGameObjectByType(Cutscene::DialogueGameObjectSpriteType type) const;
};
