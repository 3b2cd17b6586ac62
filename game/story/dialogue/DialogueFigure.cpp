#include "game/story/dialogue/DialogueFigure.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

using namespace Cutscene;

DESCRIBE(BaseDialogueGameObject) { type.Base<Component>(); }
DESCRIBE(TweenDialogueGameObject) {
    type.Base<BaseDialogueGameObject>();
    type.Fields<&TweenDialogueGameObject::imagePrefabRoot, &TweenDialogueGameObject::hiddenPosition,
                &TweenDialogueGameObject::defaultPosition, &TweenDialogueGameObject::activeDialoguePosition,
                &TweenDialogueGameObject::passiveDialoguePosition, &TweenDialogueGameObject::showHideDuration,
                &TweenDialogueGameObject::activePassiveDuration, &TweenDialogueGameObject::passiveScale>();
}
DESCRIBE(MultiSpriteDialogueGameObject) {
    type.Base<BaseDialogueGameObject>();
    type.Fields<&MultiSpriteDialogueGameObject::defaultDialougeGameObject,
                &MultiSpriteDialogueGameObject::backDialogueGameObject>();
}

Tween TweenDialogueGameObject::MoveTo(Vec2 place, float seconds) {
    UIRect& rect = UIRect::Of(*object);
    return Tween::Value(
        &rect, [rect = Ref(&rect)] { return rect->AnchoredPosition(); }, place, seconds, [rect = Ref(&rect)](Vec2 at) { rect->SetAnchoredPosition(at); });
}

void TweenDialogueGameObject::DoAction(DialogueObjectActionType type, const std::string&) {
    _lastTween.Kill();
    switch (type) {
        case DialogueObjectActionType::Show:
            object->SetLocalScale({1, 1, 1});
            UIRect::Of(*object).SetAnchoredPosition(hiddenPosition);
            _lastTween = MoveTo(defaultPosition, showHideDuration);
            break;
        case DialogueObjectActionType::Hide: _lastTween = MoveTo(hiddenPosition, showHideDuration); break;
        case DialogueObjectActionType::MakeActive:
            Tween::Scale(object, {1, 1, 1}, activePassiveDuration);
            _lastTween = MoveTo(activeDialoguePosition, activePassiveDuration);
            break;
        case DialogueObjectActionType::MakePassive:
            Tween::Scale(object, {passiveScale, passiveScale, 1}, activePassiveDuration);
            _lastTween = MoveTo(passiveDialoguePosition, activePassiveDuration);
            break;
    }
}

void TweenDialogueGameObject::ChangeCharacterImage(DialogueGameObjectSpriteType, const SceneObject* picture) {
    if (_goCharacterImage) Destroy(_goCharacterImage.Get());
    _goCharacterImage = picture && imagePrefabRoot ? Clone(picture, imagePrefabRoot->object) : nullptr;
}

void MultiSpriteDialogueGameObject::DoAction(DialogueObjectActionType type, const std::string& value) {
    defaultDialougeGameObject->DoAction(type, value);
    backDialogueGameObject->DoAction(type, value);
}
BaseDialogueGameObject* MultiSpriteDialogueGameObject::GetDialogueGameObjectByType(DialogueGameObjectSpriteType type) const {
    return type == DialogueGameObjectSpriteType::BackSprite ? backDialogueGameObject : defaultDialougeGameObject;
}
void MultiSpriteDialogueGameObject::ChangeCharacterImage(DialogueGameObjectSpriteType type, const SceneObject* picture) {
    GetDialogueGameObjectByType(type)->ChangeCharacterImage(type, picture);
}
