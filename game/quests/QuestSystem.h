#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/quests/Chapter.h"
#include "game/quests/Quest.h"

namespace Quests {

// The story: its chapters and all quests, in their order. Nobody has written any yet.
class QuestSystem : public MonoSingleton<QuestSystem> {
 public:
    std::vector<std::unique_ptr<Chapter>> Chapters;
    std::vector<std::unique_ptr<AnimalAreaPack>> AnimalAreaPacks;
    std::vector<std::unique_ptr<Quest>> AllQuests;
    std::string CurrentChaperId;

    void Initialize() {}
    void RunZeroQuests() {}
    void UpdateFromLoadScene() {}
    Quest* GetQuestByName(std::string_view id) const;
    Chapter* GetCurrentChapter() const;
};

}   // namespace Quests
