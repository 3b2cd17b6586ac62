#pragma once

#include <string>

struct Launch;
class SceneObject;

struct ShowOptions {
    std::string address;    // of a template or scene: "ui_main/ui/settings", or its name alone
    std::string picture;    // a file to write; none: a window to look at until it is closed
    float seconds = 1;      // that it lives before the picture
};

// Shows one window, object or scene alone. Returns what the program ends with.
int Show(const ShowOptions& options, Launch launch);

SceneObject* MakeWindows();   // what opens windows where the game has not begun
