#pragma once

#include <vector>

#include "engine/ui/UIButton.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

namespace Business {

class BuildZone;

// The bar under the park while the player looks for a place for a stand.
class UIBuildPanel : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_BUILD;

    Ref<UIButton> confirmBtn, cancelBtn, removeBtn;
    Ref<SceneObject> moveButtons;    // to the next place and to the one before

    void OpenWindow() override;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override { Cancel(); }

    void Confirm();
    void Cancel();
    void Remove();
    void NextZone() { Step(1); }
    void PreviousZone() { Step(-1); }
    void SelectZone(BuildZone* zone, bool moveCamera);   // nothing when the stand can't go there

    void SetInteractable(bool value);                    // all three
    void ConfirmSetActive(bool value);
    void RemoveSetActive(bool value);

    void EachFrame() override;

 private:
    void MoveButtonsInit();
    void Step(int by);

    std::vector<Ref<BuildZone>> m_zonesOfType;           // through which the buttons go
    int currentIndex = -1;
};

}   // namespace Business
