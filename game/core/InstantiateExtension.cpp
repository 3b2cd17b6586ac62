#include "game/core/InstantiateExtension.h"

#include "engine/ui/UIRect.h"

void InstantiateExtension::PlaceObject(SceneObject& copy, const SceneObject& original, SceneObject* parent, Vec3 position, Sibling sibling) {
    copy.SetParent(parent, Keep::WorldPlace);
    copy.SetActive(true);
    copy.SetPosition(position);
    copy.SetRotation(original.Rotation());
    copy.SetLocalScale(original.LocalScale());
    if (sibling == Sibling::SetAsFirstSibling) copy.SetAsFirstSibling();
    if (sibling == Sibling::SetAsLastSibling) copy.SetAsLastSibling();
}

UIRect* InstantiateExtension::InstantiateClone(const UIRect* item, UIRect* parent, Sibling sibling, bool active) {
    UIRect* copy = Clone(item, parent ? parent->object : nullptr, Keep::LocalPlace);
    copy->object->SetActive(active);
    copy->SetAnchors(item->AnchorMin(), item->AnchorMax());
    copy->object->SetLocalScale(item->object->LocalScale());
    copy->SetSizeDelta(item->SizeDelta());
    copy->SetAnchoredPosition(item->AnchoredPosition());
    if (sibling == Sibling::SetAsFirstSibling) copy->object->SetAsFirstSibling();
    else copy->object->SetAsLastSibling();
    return copy;
}
