#include "game/park/pinned/UIBuildingArrowIcon.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/park/buildings/CustomizeInteract.h"

DESCRIBE(UIBuildingArrowIcon) {
    type.Base<UIMapAttachedElement>();
    type.Fields<&UIBuildingArrowIcon::_images, &UIBuildingArrowIcon::_stageDuaration>();
}

void UIBuildingArrowIcon::AttachToBuildingInteract(CustomizeInteract* interact) {
    if (_buidlingInteract == interact) return;
    _buidlingInteract = interact;
    _startTime = GameTime();
    if (interact->arrowIconAttachPoint) SetTarget(interact->arrowIconAttachPoint, {});
    else SetTarget(interact->object, interact->TouchCenter() - interact->object->Position());
    object->SetActive(true);
    UpdateState();
}

void UIBuildingArrowIcon::DetachIcon() {
    object->SetActive(false);
    _buidlingInteract = nullptr;
}

// All of them dark is a stage, too.
void UIBuildingArrowIcon::UpdateState() {
    UpdatePosition();
    const size_t lit = static_cast<size_t>((GameTime() - _startTime) / _stageDuaration) % (_images.size() + 1);
    for (size_t i = 0; i < _images.size(); ++i)
        if (_images[i]) _images[i]->SetActive(i < lit);
}
