#pragma once

#include <string>

struct Launch;

// The level creator in place of the scene that is shown now. Level -1: a new one.
bool OpenCreator(int level);

// The folder with all levels of the project that this program was built from; none where it stands alone.
std::string FindProjectLevels();

// The creator alone, until it is closed. Returns what the program ends with.
int Create(Launch launch, int level);
