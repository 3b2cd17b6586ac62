#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"

// What the quests leave behind in the park, so that it can be put right after loading.
class QuestsDatabase : public Asset {
 public:
    struct QuestBuilding {
        std::string name;
        std::string progressSkin;           // empty: the player may dress it from then on
        bool isAvailableBuilding = false;   // from the start of the quest, not from its end
    };
    struct QuestInfo {
        std::string id;
        std::vector<QuestBuilding> buildings;
    };
    struct AreaQuest {
        std::string areaKey;
        std::string questKey;
    };
    struct CharacterQuest {
        std::string characterName;
        Vec3 position;
        bool applyStartDirection = false;
        int direction = 0;
        std::string questKey;
    };

    std::vector<QuestInfo> quests;
    std::vector<AreaQuest> animalQuests;
    std::vector<std::string> needCharacters;
    std::vector<CharacterQuest> characterQuests;
};
