#pragma once

#include <set>
#include <string>

#include "tools/content/Settings.h"
#include "tools/content/Workshop.h"

// What quests may name, gathered from the rest of the content. A kind that nothing is known of is not checked.
struct PlanNames {
    std::set<std::string> scenes, icons, titles, characters;

    void Read(const SourceFile& file);
};

// quests.xml is the plan of the story. A quest that would never open, or that asks for a scene nobody wrote, is a mistake here.
void CheckPlan(const SourceFile& plan, const PlanNames& names, Mistakes& mistakes);
