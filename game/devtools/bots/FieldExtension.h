#pragma once

#include <vector>

#include "engine/base/Object.h"

class Chip;
class FieldAssistant;

// Which power-ups of the board could go off now.
struct FieldExtension {
    static bool PowerupsOnField(const FieldAssistant& board);
    static void SetRainbowsForActivate(std::vector<Ref<Chip>>& chips);   // appends
    static void SetBombsForActivate(std::vector<Ref<Chip>>& chips);
};
