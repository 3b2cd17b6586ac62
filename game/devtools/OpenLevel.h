#pragma once

#include <string>

// Straight into a level, as if the player came from the park: all bundles are in, and windows can open.
bool OpenLevel(int number);

// The same with a level that is no part of the game: the text of its file, or none for that of level `number`, with
// changes in braces: fields of its row in the table and of its data, by their names. Returns what is wrong with them.
std::string TryLevel(int number, const std::string& file, const std::string& changes);

void LoadAllBundles();
void PrepareWindows();   // they can open from now on
