#include "game/core/InstantiateComponent.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(ObjectData) {
    type.Field("m_position", &ObjectData::m_position);
    type.Field("m_rotation", &ObjectData::m_rotation);
    type.Field("m_gameObject", &ObjectData::m_gameObject);
}
DESCRIBE(InstantiateComponent) {
    type.Base<Component>();
    type.Field("m_position", &InstantiateComponent::m_position);
    type.Field("m_rotation", &InstantiateComponent::m_rotation);
    type.Field("m_gameObject", &InstantiateComponent::m_gameObject);
    type.Operation("InstantiateTrigger", &InstantiateComponent::InstantiateTrigger);
    type.Operation("InstantiateAsChildTrigger", &InstantiateComponent::InstantiateAsChildTrigger);
    type.Operation("ResetTrigger", &InstantiateComponent::ResetTrigger);
}
DESCRIBE(InstantiateComponentsArray) {
    type.Base<Component>();
    type.Field("objects", &InstantiateComponentsArray::objects);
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
