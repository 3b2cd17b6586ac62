#pragma once

// Straight into a level, as if the player came from the park: all bundles are in, and windows can open.
bool OpenLevel(int number);

void LoadAllBundles();
