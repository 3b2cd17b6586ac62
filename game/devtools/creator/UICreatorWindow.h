#pragma once

#include <string>

#include "game/ui/windows/UIBaseWindow.h"

class UIInputField;
class UILevelPanel;
class UIText;
struct FieldData;

// The designer's desk beside the board: which level it is, loading and saving, playing it, and all that a level says
// besides its cells. What would lose work is asked first.
class UICreatorWindow : public UIBaseWindow {
 public:
    enum class ModalType { load, save, clear, play, emptyField };

    Ref<UIInputField> inputField;   // the number of the level; none where a level of the creator is played
    Ref<SceneObject> ModalWindow;
    Ref<UIText> ModalDinamicText;
    std::string LoadText, SaveText, ClearText, PlayText, EmptyFieldText;   // {0}: the level's number
    std::string MissingText, UnsavedText;                                  // there is no such level; a file could not be written
    std::string ReplaceText;                                               // the number is that of another level
    Ref<UILevelPanel> uiLevelPanel;
    ModalType modalType = ModalType::load;

    void FastLoadLevel();

    // --- buttons
    void LoadLevel();
    void SaveLevel();
    void ClearLevel();
    void PlayLevel();
    void ToCreator();
    void DoModalAction();
    void CloseModal();

    void WhenCreated() override {}   // it is open as long as its scene
    void WhenEnabled() override;
    void WhenStarted() override;
    void WhenDisabled() override;

 private:
    void Ask(ModalType type, const std::string& text);
    bool IsLevelNamed();   // tells the designer when it is not
    int Level() const;     // -1: none
    bool IsAnotherLevel() const;
    bool Save();
    void Play();
    void Clear();
    void PanelChanged();
    void WritePanels(FieldData& field);
    void ReadPanels(FieldData& field);

    int shownLevel = -1;   // whose board it is; -1: a new one
};
