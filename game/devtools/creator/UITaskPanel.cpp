#include "game/devtools/creator/UITaskPanel.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <string>

#include "engine/base/Describe.h"
#include "engine/ui/UIInputField.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/levels/LevelLoadController.h"

DESCRIBE(UITaskPanel) { type.Base<Component>(); }
DESCRIBE(UILevelPanel) {
    type.Base<Component>();
    type.Fields<&UILevelPanel::energyField, &UILevelPanel::movesField, &UILevelPanel::timeField>();
}
DESCRIBE(UICarryChipPanel) {
    type.Base<UITaskPanel>();
    type.Fields<&UICarryChipPanel::changeInputField, &UICarryChipPanel::maxInputField,
                &UICarryChipPanel::totalInputField>();
}
DESCRIBE(UITrashChipsPanel) {
    type.Base<UITaskPanel>();
    type.Fields<&UITrashChipsPanel::changeInputField, &UITrashChipsPanel::maxInputField,
                &UITrashChipsPanel::levelInputField>();
}
DESCRIBE(UILizardChipsPanel) {
    type.Base<UITaskPanel>();
    type.Fields<&UILizardChipsPanel::totalInputField, &UILizardChipsPanel::bornMovesInputField,
                &UILizardChipsPanel::rebornMovesInputField, &UILizardChipsPanel::maxInputField>();
}
DESCRIBE(UICollectorChipPanel::CollectTaskType) {
    type.Value("First", UICollectorChipPanel::CollectTaskType::First);
    type.Value("Second", UICollectorChipPanel::CollectTaskType::Second);
    type.Value("Third", UICollectorChipPanel::CollectTaskType::Third);
}
DESCRIBE(UICollectorChipPanel) {
    type.Base<UITaskPanel>();
    type.Fields<&UICollectorChipPanel::taskType, &UICollectorChipPanel::countInputField,
                &UICollectorChipPanel::colorInputField>();
}
DESCRIBE(UIChipPanel) {
    type.Base<Component>();
    type.Fields<&UIChipPanel::colorInputField, &UIChipPanel::probabilityInputField, &UIChipPanel::colorType>();
}
DESCRIBE(UIChipSetPanel) { type.Base<UITaskPanel>(); }

std::optional<int> NumberIn(const UIInputField* input) {
    if (!input) return {};
    const std::string& text = input->Text();
    int number = 0;
    const char* end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, number);
    return read.ec == std::errc() && read.ptr == end && !text.empty() ? std::optional(number) : std::nullopt;
}

// All of them, or none when one of them is no number.
template <class... Inputs>
static std::optional<std::array<int, sizeof...(Inputs)>> NumbersIn(const Inputs&... inputs) {
    const std::optional<int> numbers[] = {NumberIn(inputs)...};
    std::array<int, sizeof...(Inputs)> all{};
    for (size_t i = 0; i < all.size(); ++i) {
        if (!numbers[i]) return {};
        all[i] = *numbers[i];
    }
    return all;
}

static void ShowNumber(UIInputField* input, int number, bool isThere = true) {
    if (input) input->SetText(isThere ? std::to_string(number) : "");
}

// --- the row in the table

void UILevelPanel::SetFromField() {
    const auto& row = LevelLoadController::currLevelBalance.Get();
    ShowNumber(energyField, row ? row->capacity : 0, row != nullptr);
    ShowNumber(movesField, row ? row->steps : 0, row != nullptr);
    ShowNumber(timeField, row ? row->time : 0, row != nullptr);
}
void UILevelPanel::SetToField() {
    const auto& row = LevelLoadController::currLevelBalance.Get();
    const auto numbers = NumbersIn(energyField, movesField, timeField);
    if (!row || !numbers) return;
    const auto [energy, moves, time] = *numbers;
    const bool isAsRead = energy == row->capacity && moves == row->steps && time == row->time;
    if (isAsRead || (moves == 0 && time == 0)) return;
    row->capacity = energy;
    row->steps = time >= 1 ? 0 : moves;   // a level has moves or a clock
    row->time = row->steps >= 1 ? 0 : time;
}

// --- what comes in. Fields that no panel shows stay as they are.

void UICarryChipPanel::SetFromField(const FieldData& field) {
    const Jam& jam = field.jam;
    const bool isThere = jam.chance != 0 || jam.max != 0 || jam.total != 0;
    ShowNumber(changeInputField, jam.chance, isThere);
    ShowNumber(maxInputField, jam.max, isThere);
    ShowNumber(totalInputField, jam.total, isThere);
}
void UICarryChipPanel::SetToField(FieldData& field) {
    const auto numbers = NumbersIn(changeInputField, maxInputField, totalInputField);
    if (!numbers || std::ranges::count(*numbers, 0) > 0) return;
    field.jam.chance = (*numbers)[0];
    field.jam.max = (*numbers)[1];
    field.jam.total = (*numbers)[2];
}

void UITrashChipsPanel::SetFromField(const FieldData& field) {
    const Nuts& nuts = field.nuts;
    const bool isThere = nuts.chance != 0 || nuts.max != 0 || nuts.level != 0;
    ShowNumber(changeInputField, nuts.chance, isThere);
    ShowNumber(maxInputField, nuts.max, isThere);
    ShowNumber(levelInputField, nuts.level, isThere);
}
void UITrashChipsPanel::SetToField(FieldData& field) {
    const auto numbers = NumbersIn(changeInputField, maxInputField, levelInputField);
    if (!numbers || std::ranges::count(*numbers, 0) > 0) return;
    field.nuts.chance = (*numbers)[0];
    field.nuts.max = (*numbers)[1];
    field.nuts.level = (*numbers)[2];
}

void UILizardChipsPanel::SetFromField(const FieldData& field) {
    const LizardSettings& lizards = field.lizardSettings;
    const bool isThere = lizards.maxOnField != 0 || lizards.lizardLevelTarget != 0;
    ShowNumber(totalInputField, lizards.lizardLevelTarget, isThere);
    ShowNumber(bornMovesInputField, lizards.bornMovesCount, isThere);
    ShowNumber(rebornMovesInputField, lizards.reBornMovesCount, isThere);
    ShowNumber(maxInputField, lizards.maxOnField, isThere);
}
void UILizardChipsPanel::SetToField(FieldData& field) {
    const auto numbers = NumbersIn(totalInputField, bornMovesInputField, rebornMovesInputField, maxInputField);
    if (!numbers) return;
    const auto [total, born, reborn, most] = *numbers;
    if (total != 0 && most != 0) field.lizardSettings = {.bornMovesCount = born, .reBornMovesCount = reborn, .lizardLevelTarget = total, .maxOnField = most};
}

// --- goals

static Goal FieldData::*const kGoals[] = {&FieldData::goal1, &FieldData::goal2, &FieldData::goal3};

void UICollectorChipPanel::SetFromField(const FieldData& field) {
    const Goal& goal = field.*kGoals[static_cast<size_t>(taskType)];
    ShowNumber(colorInputField, goal.colorId, goal.count != 0);
    ShowNumber(countInputField, goal.count, goal.count != 0);
}
void UICollectorChipPanel::SetToField(FieldData& field) {
    Goal& goal = field.*kGoals[static_cast<size_t>(taskType)];
    const auto numbers = NumbersIn(countInputField, colorInputField);
    if (!numbers) return;
    const auto [count, color] = *numbers;
    goal = count != 0 ? Goal{.colorId = color, .count = count} : Goal{};
}

// --- the chip set

static std::vector<UIChipPanel*> RowsOf(const UIChipSetPanel& panel) { return panel.object->GetAllBelow<UIChipPanel>(); }

void UIChipSetPanel::SetFromField(const FieldData& field) {
    if (field.fruits.empty()) return;
    for (UIChipPanel* row : RowsOf(*this)) {
        auto fruit = std::ranges::find(field.fruits, row->colorType, &Fruit::num);
        ShowNumber(row->probabilityInputField, fruit == field.fruits.end() ? 0 : fruit->probability);
    }
}

// Each kind keeps its place in the list, and those without a row stay.
void UIChipSetPanel::SetToField(FieldData& field) {
    for (UIChipPanel* row : RowsOf(*this)) {
        const std::optional<int> share = NumberIn(row->probabilityInputField);
        if (!share) continue;
        auto fruit = std::ranges::find(field.fruits, row->colorType, &Fruit::num);
        if (fruit != field.fruits.end() && fruit->probability == *share) continue;
        if (fruit == field.fruits.end() && *share > 0) field.fruits.push_back({row->colorType, *share});
        else if (fruit != field.fruits.end() && *share > 0) fruit->probability = *share;
        else if (fruit != field.fruits.end()) field.fruits.erase(fruit);
    }
}
