#include "game/quests/QuestSystem.h"

#include "engine/base/Describe.h"

DESCRIBE(Quests::QuestSystem) { type.Base<Component>(); }

namespace Quests {

template <class T>
static T* FindById(const std::vector<std::unique_ptr<T>>& all, std::string_view id) {
    for (auto& one : all)
        if (one->Id == id) return one.get();
    return nullptr;
}

Quest* QuestSystem::GetQuestByName(std::string_view id) const { return FindById(AllQuests, id); }
Chapter* QuestSystem::GetCurrentChapter() const { return FindById(Chapters, CurrentChaperId); }

}   // namespace Quests
