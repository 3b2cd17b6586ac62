#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Sprite.h"
#include "game/core/OneInGame.h"

// The home of one kind of guests, as the journal tells of it. Its quests have the same key.
struct JournalAnimalArea {
    std::string Id;
    bool Unlocked = false;
    Ref<Sprite> icon;                        // who lives there
    int MaxLevels = 0, CurrentLevel = 0;     // quests, and those that are not open any more

    std::string LocalizedName() const;
    static std::string UnavailableName();    // while it is locked
};

class AnimalAreasObject : public Asset {
 public:
    std::vector<JournalAnimalArea> JournalAnimalAreas;
};

// What the journal knows of the park's animal areas, in the order in which it shows them. A scene of the story opens one
// after the other.
class JournalController : public OneInGame<JournalController> {
 public:
    bool ReadData();
    std::vector<JournalAnimalArea>& GetJournalAnimalAreas() { return _animalAreas; }
    JournalAnimalArea* GetAnimalArea(std::string_view key);   // none when the journal lacks it
    bool UnlockAnyAnimalArea() const;                         // whether one is open
    bool AnyLockedAnimalArea() const;
    void UnlockAnimalArea(std::string_view id);

 private:
    std::vector<JournalAnimalArea> _animalAreas;
};
