#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class UIInputField;
struct FieldData;

// A panel of the creator's window that edits one subject of the level. It is asked before each save.
class UITaskPanel : public Component {
 public:
    virtual void SetFromField(const FieldData& /*field*/) {}
    virtual void SetToField(FieldData& /*field*/) {}   // nothing is written while something in it is no number
};

// Energy, moves and time: the level's row in the table.
class UILevelPanel : public Component {
 public:
    Ref<UIInputField> energyField, movesField, timeField;
    void SetFromField();
    void SetToField();
};

// Jam that comes in.
class UICarryChipPanel : public UITaskPanel {
 public:
    Ref<UIInputField> changeInputField, maxInputField, totalInputField;
    void SetFromField(const FieldData& field) override;
    void SetToField(FieldData& field) override;
};

// Acorns that come in.
class UITrashChipsPanel : public UITaskPanel {
 public:
    Ref<UIInputField> changeInputField, maxInputField, levelInputField;
    void SetFromField(const FieldData& field) override;
    void SetToField(FieldData& field) override;
};

class UILizardChipsPanel : public UITaskPanel {
 public:
    Ref<UIInputField> totalInputField, bornMovesInputField, rebornMovesInputField, maxInputField;
    void SetFromField(const FieldData& field) override;
    void SetToField(FieldData& field) override;
};

// One of the three goals to collect.
class UICollectorChipPanel : public UITaskPanel {
 public:
    enum class CollectTaskType { First, Second, Third };
    CollectTaskType taskType = CollectTaskType::First;
    Ref<UIInputField> countInputField, colorInputField;
    void SetFromField(const FieldData& field) override;
    void SetToField(FieldData& field) override;
};

// A kind of chip that may come in, with its share. A row of the panel below.
class UIChipPanel : public Component {
 public:
    Ref<UIInputField> colorInputField, probabilityInputField;
    int colorType = 0;
};
class UIChipSetPanel : public UITaskPanel {
 public:
    void SetFromField(const FieldData& field) override;
    void SetToField(FieldData& field) override;
};

// The whole number that is written there; none when it is something else.
std::optional<int> NumberIn(const UIInputField* input);
