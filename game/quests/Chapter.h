#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/quests/BaseQuestPack.h"

namespace Quests {

struct Chapter;

struct Day : BaseQuestPack {
    explicit Day(int id = 0, Chapter* chapter = nullptr) : Id(id), ParentChapter(chapter) {}

    int Id = 0;   // its number in the chapter, from 1
    Chapter* ParentChapter = nullptr;
};

// One stretch of the story, on one location of the park.
struct Chapter {
    std::string Id;
    int LocationIndex = 0;
    int CurrentDayId = 0;
    std::vector<std::unique_ptr<Day>> Days;

    Day* GetCurrentDay() const {
        for (auto& day : Days)
            if (day->Id == CurrentDayId) return day.get();
        return nullptr;
    }
};

}   // namespace Quests
