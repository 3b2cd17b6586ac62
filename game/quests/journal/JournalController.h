#pragma once

#include <algorithm>
#include <map>
#include <string>

struct JournalAnimalArea {
    std::string Id;
    bool Unlocked = false;
};

// What the journal knows of the park's animal areas. There are none yet.
class JournalController {
 public:
    bool ReadData() { return true; }
    std::map<std::string, JournalAnimalArea, std::less<>>& GetJournalAnimalAreas() { return _animalAreas; }
    bool UnlockAnyAnimalArea() const {
        return std::any_of(_animalAreas.begin(), _animalAreas.end(), [](auto& area) { return area.second.Unlocked; });
    }

 private:
    std::map<std::string, JournalAnimalArea, std::less<>> _animalAreas;
};
