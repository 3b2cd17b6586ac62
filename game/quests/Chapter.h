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

    std::string GetHeadingKey() const override { return "Weekday." + std::to_string(GetWeekday()); }
    int GetWeekday() const;   // 1 is Monday, with which the story begins
};

// One stretch of the story, on one location of the park.
struct Chapter {
    std::string Id;
    int LocationIndex = 0;
    int CurrentDayId = 0;
    std::vector<std::unique_ptr<Day>> Days;
    int No = 0;   // from 1

    Day* GetCurrentDay() const { return GetDay(CurrentDayId); }
    Day* GetDay(int id) const {
        for (auto& day : Days)
            if (day->Id == id) return day.get();
        return nullptr;
    }
    void RunZeroQuests() {
        if (Day* day = GetCurrentDay()) day->RunZeroQuests();
    }
    void Update() {
        if (Day* day = GetCurrentDay()) day->Update();
    }
    void NextDay();   // or the next chapter, after its last one
};

}   // namespace Quests
