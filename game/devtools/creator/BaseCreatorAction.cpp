#include "game/devtools/creator/BaseCreatorAction.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "game/devtools/creator/CreatorControlAssistant.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"

DESCRIBE(CreatorActionType) {
    type.Value("Toggle", CreatorActionType::Toggle);
    type.Value("Add", CreatorActionType::Add);
    type.Value("Remove", CreatorActionType::Remove);
}
DESCRIBE(BaseCreatorAction) { type.Base<Component>(); }

void BaseCreatorAction::WhenCreated() {
    if (auto* button = Get<UIButton>()) button->onClick.Add(this, &BaseCreatorAction::SetAction);
}
void BaseCreatorAction::WhenStarted() {
    sprite = Get<UIImage>();
    if (sprite) defaultColor = sprite->color;
    isActive = false;
}

void BaseCreatorAction::ActiveHover() {
    if (sprite) sprite->color = {0.5f, 0.5f, 0.5f, 1};
    isActive = true;
}
void BaseCreatorAction::DisActiveHover() {
    if (sprite) sprite->color = defaultColor;
    isActive = false;
}
void BaseCreatorAction::SetAction() { CreatorControlAssistant::Instance()->SetDelegate(this); }

CreatorFieldAssistant& BaseCreatorAction::Board() { return *CreatorFieldAssistant::main.Get(); }
Field& BaseCreatorAction::Plan() { return *Board().field; }
void BaseCreatorAction::MarkChanged() { Board().Ischanged = true; }

BaseCreatorAction::Wish BaseCreatorAction::WishOf(CreatorActionType type, bool isThere) {
    switch (type) {
        case CreatorActionType::Toggle: return isThere ? Wish::Take : Wish::Put;
        case CreatorActionType::Add: return isThere ? Wish::Nothing : Wish::Put;
        case CreatorActionType::Remove: return isThere ? Wish::Take : Wish::Nothing;
    }
    return Wish::Nothing;
}
