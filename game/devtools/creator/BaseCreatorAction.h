#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class CreatorFieldAssistant;
class CreatorSlot;
class Field;
class UIImage;

enum class CreatorActionType { Toggle, Add, Remove };   // Toggle: takes away what is there, or puts what is missing

// A brush of the level creator, on its button in the palette. The one pressed last is in the designer's hand and works
// on every cell that is clicked.
class BaseCreatorAction : public Component {
 public:
    Ref<UIImage> sprite;   // of its button
    Color defaultColor;
    bool isActive = false;

    virtual void ActiveHover();
    virtual void DisActiveHover();
    virtual void SetAction();   // takes it in hand
    virtual void DoAction(CreatorSlot& cell) = 0;

    void WhenCreated() override;
    void WhenStarted() override;

 protected:
    static CreatorFieldAssistant& Board();
    static Field& Plan();
    static void MarkChanged();   // there is something to save

    // What a brush with that setting wants, when its thing is there or is not.
    enum class Wish { Nothing, Put, Take };
    static Wish WishOf(CreatorActionType type, bool isThere);
};
