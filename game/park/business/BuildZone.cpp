#include "game/park/business/BuildZone.h"

#include "engine/base/Describe.h"
#include "game/park/business/BuildManager.h"

using namespace Business;

DESCRIBE(Business::BuildZone) {
    type.Base<Component>();
    type.Field<&BuildZone::id>();
    type.Field("buildType", &BuildZone::type);   // "type" says what component it is
    type.Fields<&BuildZone::mesh, &BuildZone::whiteMesh, &BuildZone::greenMesh, &BuildZone::redMesh>();
}

void BuildZone::Show(Color32 color) {
    if (!mesh) return;
    mesh->object->SetActive(true);
    mesh->SetColor(color);
}

void BuildZone::SetDefault() {
    if (mesh) mesh->object->SetActive(false);
}

void BuildZone::WhenStarted() { SetDefault(); }

void BuildZone::WhenEnabled() {
    if (auto* manager = BuildManager::Instance()) manager->AddZone(this);
}

void BuildZone::WhenDisabled() {
    if (BuildManager::HasInstance()) BuildManager::Instance()->RemoveZone(this);
}
