#pragma once

class SceneObject;

// What ropes have in common, whether they tie a chip or a cell.
struct Rope {
    static int GoalOf(int power);   // by the strength that it begins with, 1 or 2; -1 for others
    static void ShowCut(const SceneObject& rope);
    static void Report(int goal, SceneObject& rope);   // it is cut through
};
