#pragma once

#include "tools/content/Settings.h"
#include "tools/content/Workshop.h"

// A .texts file holds one sheet of the game's texts with all languages under each other; content/texts.md shows how. The
// game gets a file for each language: Common.texts becomes EN_Common, DE_Common ... What is missing in a language, or has
// other places to fill than the English text, is a mistake.
std::vector<SourceFile> SplitTexts(const SourceFile& sheet, Mistakes& mistakes);
