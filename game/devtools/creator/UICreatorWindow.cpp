/*
 * Runs the creator's window: picks a level by its typed number, then loads, saves, clears or plays
 * it. A button either acts at once or, where work could be lost, calls Ask, which keeps the kind
 * of question in modalType until DoModalAction carries it out. The board's Ischanged and
 * shownLevel here decide whether to ask, so each path that loads, saves or clears has to keep them
 * right. The panels exchange their values with the field through its load and save events.
 */
#include "game/devtools/creator/UICreatorWindow.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "engine/ui/UIInputField.h"
#include "engine/ui/UIText.h"
#include "game/core/PlayedLevel.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/UITaskPanel.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UICreatorWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UICreatorWindow::inputField, &UICreatorWindow::ModalWindow, &UICreatorWindow::ModalDinamicText,
                &UICreatorWindow::LoadText, &UICreatorWindow::SaveText, &UICreatorWindow::ClearText,
                &UICreatorWindow::PlayText, &UICreatorWindow::EmptyFieldText, &UICreatorWindow::MissingText,
                &UICreatorWindow::UnsavedText, &UICreatorWindow::ReplaceText, &UICreatorWindow::uiLevelPanel>();
    type.Operation("LoadLevel", &UICreatorWindow::LoadLevel);
    type.Operation("SaveLevel", &UICreatorWindow::SaveLevel);
    type.Operation("ClearLevel", &UICreatorWindow::ClearLevel);
    type.Operation("PlayLevel", &UICreatorWindow::PlayLevel);
    type.Operation("ToCreator", &UICreatorWindow::ToCreator);
    type.Operation("DoModalAction", &UICreatorWindow::DoModalAction);
    type.Operation("CloseModal", &UICreatorWindow::CloseModal);
}

static constexpr const char* kCreatorScene = "Match3SceneCreator";
static constexpr const char* kTesterScene = "Match3SceneTester";

static CreatorFieldAssistant& EditedBoard() { return *CreatorFieldAssistant::main.Get(); }

void UICreatorWindow::WhenEnabled() {
    // Both subscriptions are taken back in WhenDisabled, so a disabled window is no longer called.
    CreatorFieldAssistant::OnPreSaveField->Add(this, &UICreatorWindow::WritePanels);
    CreatorFieldAssistant::OnLoadField->Add(this, &UICreatorWindow::ReadPanels);
}
void UICreatorWindow::WhenDisabled() {
    CreatorFieldAssistant::OnPreSaveField->Remove(this, &UICreatorWindow::WritePanels);
    CreatorFieldAssistant::OnLoadField->Remove(this, &UICreatorWindow::ReadPanels);
}

void UICreatorWindow::WhenStarted() {
    if (!inputField) return;
    for (UIInputField* input : object->GetAllBelow<UIInputField>(Inactive::Included))
        if (input != inputField) input->onChange.Add(this, &UICreatorWindow::PanelChanged);
    if (CreatorFieldAssistant::currentLevel == -1) return;
    // Filled in first, because FastLoadLevel takes the level from this field.
    inputField->SetText(std::to_string(CreatorFieldAssistant::currentLevel));
    FastLoadLevel();
}

// --- which level

int UICreatorWindow::Level() const {
    const std::string text = inputField ? inputField->Text() : "";
    // Up to three digits, so 0 to 999; an empty field, "12a", "-5" and "1000" all give -1. The
    // letter is unsigned because isdigit must not be given a negative value.
    const bool isNumber = !text.empty() && text.size() <= 3 && std::ranges::all_of(text, [](unsigned char letter) { return std::isdigit(letter); });
    return isNumber ? *NumberIn(inputField) : -1;
}
bool UICreatorWindow::IsLevelNamed() {
    if (Level() != -1) return true;
    Ask(ModalType::emptyField, EmptyFieldText);
    return false;
}

// Saving would lose a level that the designer does not see.
bool UICreatorWindow::IsAnotherLevel() const {
    // Saving under the number that is shown replaces just the level itself. Under another number
    // it matters only if a level is found there: with 12 shown and 15 typed, the answer is true if
    // 15 exists.
    if (Level() == shownLevel) return false;
    const LevelLoadController::Glance glance;
    return LevelLoadController::GetCreatorFieldData(Level()) != nullptr;
}

void UICreatorWindow::FastLoadLevel() {
    const int level = Level();
    if (level == -1) return;
    if (!EditedBoard().LoadLevel(level)) {
        // A board that is already there stays after a failed load, and shownLevel with it; an
        // empty one is made only when there is no field at all.
        if (!EditedBoard().field) EditedBoard().ClearLevel();
        return Ask(ModalType::emptyField, MissingText);
    }
    // Comes after the loading, so an input that changes while the panels are filled does not leave
    // the level marked as changed.
    EditedBoard().Ischanged = false;
    shownLevel = level;
}

// --- what the buttons do

bool UICreatorWindow::Save() {
    const bool isSaved = EditedBoard().SaveLevel(Level());
    // After a failed save the work still counts as changed, so the next load or clear asks first.
    EditedBoard().Ischanged = !isSaved;
    if (isSaved) shownLevel = Level();
    else Ask(ModalType::emptyField, UnsavedText);
    return isSaved;
}
void UICreatorWindow::Play() {
    // Kept so that the window loads this level by itself when the creator's scene starts again.
    CreatorFieldAssistant::currentLevel = Level();
    PlayedLevel::Choose(Match3Type::Default, "", Level());
    EditedBoard().Ischanged = false;
    World::Current().scenes.Load(kTesterScene);
}
void UICreatorWindow::Clear() {
    EditedBoard().ClearLevel();
    EditedBoard().Ischanged = true;
    // The cleared board belongs to no level, so even saving it under its former number asks
    // whether to replace that level.
    shownLevel = -1;
}

void UICreatorWindow::LoadLevel() {
    if (!IsLevelNamed()) return;
    if (EditedBoard().Ischanged) Ask(ModalType::load, LoadText);
    else FastLoadLevel();
}
void UICreatorWindow::SaveLevel() {
    if (!IsLevelNamed()) return;
    // Tested before Ischanged, so an unchanged board also asks before it is written over another
    // level.
    if (IsAnotherLevel()) Ask(ModalType::save, ReplaceText);
    else if (EditedBoard().Ischanged) Ask(ModalType::save, SaveText);
    else Save();
}
void UICreatorWindow::PlayLevel() {
    if (!IsLevelNamed()) return;
    // A yes here saves before it plays, hence the warning about replacing when the number is
    // another level's.
    if (EditedBoard().Ischanged) Ask(ModalType::play, IsAnotherLevel() ? ReplaceText : PlayText);
    else Play();
}
void UICreatorWindow::ClearLevel() {
    if (EditedBoard().Ischanged) Ask(ModalType::clear, ClearText);
    else Clear();
}
void UICreatorWindow::ToCreator() {
    if (UIMainController* windows = UIMainController::Instance()) windows->AutoCloseAllWindow();   // of the level's end
    World::Current().scenes.Load(kCreatorScene);
}

// --- the question before work is lost

void UICreatorWindow::Ask(ModalType type, const std::string& text) {
    // Holds one question at a time; a later one takes the place of the earlier.
    modalType = type;
    if (ModalWindow) ModalWindow->SetActive(true);
    if (ModalDinamicText) ModalDinamicText->text = FormatText(text, Level());
}
void UICreatorWindow::CloseModal() {
    if (ModalWindow) ModalWindow->SetActive(false);
}
void UICreatorWindow::DoModalAction() {
    // Closed before the action, because the action may ask anew: a save that fails opens the
    // window with UnsavedText, and closing afterwards would hide that.
    CloseModal();
    switch (modalType) {
        case ModalType::load: return FastLoadLevel();
        case ModalType::save: Save(); break;
        case ModalType::clear: return Clear();
        case ModalType::play:
            // The level is played only once it is saved; otherwise the message of the failed save
            // stays.
            if (Save()) Play();
            break;
        // Messages that only inform use this kind, so confirming them just closes the window.
        case ModalType::emptyField: break;
    }
}

// --- the panels

void UICreatorWindow::PanelChanged() { EditedBoard().Ischanged = true; }   // a number counts as a brush does
// Called through OnPreSaveField, so that what the panels show gets into the field before it is
// saved; ReadPanels is the way back after loading.
void UICreatorWindow::WritePanels(FieldData& field) {
    for (UITaskPanel* panel : object->GetAllBelow<UITaskPanel>()) panel->SetToField(field);
    if (uiLevelPanel) uiLevelPanel->SetToField();
}
void UICreatorWindow::ReadPanels(FieldData& field) {
    for (UITaskPanel* panel : object->GetAllBelow<UITaskPanel>()) panel->SetFromField(field);
    if (uiLevelPanel) uiLevelPanel->SetFromField();
}
