#pragma once

#include <string>

#include "engine/ui/UIRect.h"

// Something that a lesson puts over the thing it speaks of: a hand, an arrow. It is copied for a step and goes with it.
class AdditionalItem : public Component {
 public:
    std::string key;
    Ref<SceneObject> webGL, mobile;   // parts for a mouse and for a finger
    bool enableFromStart = false;

    UIRect& GetRect() const { return UIRect::Of(*object); }
    virtual AdditionalItem* CreateItem(SceneObject& root) const;
    virtual void DestroyItem();

    void WhenStarted() override;

 private:
    void ShowParts() const;
};

class AdditionalHandItem : public AdditionalItem {};
class AdditionalShowItem : public AdditionalItem {};
class AdditionalSwapItem : public AdditionalItem {};   // goes to and fro between two cells
