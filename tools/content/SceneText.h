#pragma once

#include "tools/content/Settings.h"
#include "tools/content/Workshop.h"

// A .scenes file holds scenes of the story as a script: who stands where, who says what. The game gets a QuestObject for
// each. content/scenes.md is the writer's guide.
std::vector<SourceFile> SplitScenes(const SourceFile& script, Mistakes& mistakes);
