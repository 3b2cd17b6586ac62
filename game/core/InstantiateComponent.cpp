#include "game/core/InstantiateComponent.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(ObjectData) {
    type.Fields<&ObjectData::m_position, &ObjectData::m_rotation, &ObjectData::m_gameObject>();
}
DESCRIBE(InstantiateComponent) {
    type.Base<Component>();
    type.Fields<&InstantiateComponent::m_position, &InstantiateComponent::m_rotation,
                &InstantiateComponent::m_gameObject>();
    type.Operation("InstantiateTrigger", &InstantiateComponent::InstantiateTrigger);
    type.Operation("InstantiateAsChildTrigger", &InstantiateComponent::InstantiateAsChildTrigger);
    type.Operation("ResetTrigger", &InstantiateComponent::ResetTrigger);
}
DESCRIBE(InstantiateComponentsArray) {
    type.Base<Component>();
    type.Field<&InstantiateComponentsArray::objects>();
    type.Operation("InstantiateTrigger", &InstantiateComponentsArray::InstantiateTrigger);
    type.Operation("InstantiateAsChildTrigger", &InstantiateComponentsArray::InstantiateAsChildTrigger);
}

void ObjectData::Appear(SceneObject* parent) {
    if (triggered || !m_gameObject) return;
    triggered = true;
    SceneObject* copy = Clone(m_gameObject.Get());
    copy->SetPosition(m_position);
    copy->SetAngles(m_rotation);
    if (parent) copy->SetParent(parent, Keep::WorldPlace);
}

void InstantiateComponentsArray::Appear(int index, SceneObject* parent) { objects.at(static_cast<size_t>(index)).Appear(parent); }
