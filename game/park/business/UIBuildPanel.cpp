#include "game/park/business/UIBuildPanel.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/Input.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BuildZone.h"
#include "game/park/business/BusinessBuilding.h"
#include "game/park/location/CameraController.h"
#include "game/ui/windows/UIMainController.h"

using namespace Business;

DESCRIBE(Business::UIBuildPanel) {
    type.Base<UIBaseWindow>();
    type.Fields<&UIBuildPanel::confirmBtn, &UIBuildPanel::cancelBtn, &UIBuildPanel::removeBtn,
                &UIBuildPanel::moveButtons>();
    type.Operation("Confirm", &UIBuildPanel::Confirm);
    type.Operation("Cancel", &UIBuildPanel::Cancel);
    type.Operation("Remove", &UIBuildPanel::Remove);
    type.Operation("NextZone", &UIBuildPanel::NextZone);
    type.Operation("PreviousZone", &UIBuildPanel::PreviousZone);
}

static void LookAt(const BuildZone& zone) {
    if (CameraController* camera = CameraController::Instance())
        camera->MoveCameraByTargetPosition(zone.object->Position(), camera->defaultLerpValue);
}

void UIBuildPanel::OpenWindow() {
    if (IsWindowVisible()) return;   // one that is just closing comes back, for the next house
    UIBaseWindow::OpenWindow();
    MoveButtonsInit();
}

// Whoever closes the bar puts the stand back with it.
void UIBuildPanel::CloseWindow() {
    auto* manager = BuildManager::Instance();
    if (manager && manager->IsPlacing()) return manager->Cancel();   // and comes back here
    UIBaseWindow::CloseWindow();
}

void UIBuildPanel::Confirm() {
    if (auto* manager = BuildManager::Instance()) manager->ConfirmBuild();
}

void UIBuildPanel::Cancel() {
    if (auto* manager = BuildManager::Instance()) manager->Cancel();
    if (auto* journal = FindWindow("Journal")) journal->OpenWindow();
}

void UIBuildPanel::Remove() {
    if (auto* manager = BuildManager::Instance()) manager->Remove();
}

void UIBuildPanel::SetInteractable(bool value) {
    for (auto& button : {confirmBtn, cancelBtn, removeBtn})
        if (button) button->isInteractable = value;
}
void UIBuildPanel::ConfirmSetActive(bool value) {
    if (confirmBtn) confirmBtn->object->SetActive(value);
}
void UIBuildPanel::RemoveSetActive(bool value) {
    if (removeBtn) removeBtn->object->SetActive(value);
}

void UIBuildPanel::MoveButtonsInit() {
    m_zonesOfType.clear();
    currentIndex = -1;
    auto* manager = BuildManager::Instance();
    BusinessItem* item = manager && manager->businessBuilding ? manager->businessBuilding->item : nullptr;
    if (item)
        for (BuildZone* zone : manager->CandidateZones(*item)) m_zonesOfType.emplace_back(zone);
    std::ranges::sort(m_zonesOfType, {}, [](const Ref<BuildZone>& zone) { return zone->id; });
    for (size_t i = 0; i < m_zonesOfType.size(); ++i)
        if (m_zonesOfType[i]->id == item->buildZoneID) currentIndex = static_cast<int>(i);
    if (moveButtons) moveButtons->SetActive(m_zonesOfType.size() > 1);
}

void UIBuildPanel::Step(int by) {
    const int count = static_cast<int>(m_zonesOfType.size());
    if (count == 0) return;
    currentIndex = currentIndex < 0 && by < 0 ? count - 1 : (currentIndex + by + count) % count;
    SelectZone(m_zonesOfType[static_cast<size_t>(currentIndex)], true);
}

void UIBuildPanel::SelectZone(BuildZone* zone, bool moveCamera) {
    auto* manager = BuildManager::Instance();
    BusinessBuilding* building = manager ? manager->businessBuilding.Get() : nullptr;
    if (!zone || !zone->empty || !building || !building->item || zone->type != building->item->buildType) return;
    SetInteractable(true);
    ConfirmSetActive(true);
    building->SetTransperent();
    building->SetBuildZone(*zone);
    if (moveCamera) LookAt(*zone);
}

// A touch on a free place in the park chooses it; one on the bar's buttons does not reach the park behind them.
void UIBuildPanel::EachFrame() {
    auto* manager = BuildManager::Instance();
    const Input& input = World::Current().Part<Input>();
    if (!manager || !manager->buildMode || !input.WasPressed()) return;
    CameraController* camera = CameraController::Instance();
    if (!camera || !camera->MainCamera || camera->CheckUIRaycast(input.Position())) return;
    const Vec2 touched = camera->MainCamera->ToWorld(input.Position());
    for (auto& zone : manager->zones)
        if (zone && zone->mesh && zone->mesh->Contains(touched)) return SelectZone(zone, false);
}
