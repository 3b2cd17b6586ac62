#include "game/ui/windows/ParkNews.h"

#include <algorithm>
#include <vector>

#include "game/core/GameScenes.h"
#include "game/core/InvokeHelper.h"
#include "game/core/StoryScenes.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

using namespace ParkNews;

struct ParkVisit {
    std::vector<News> waiting;     // by kind
    bool isOpen = false, isFresh = false;
    int answersLeft = 0;
    RoutineHandle telling;
};
static const WorldValue<ParkVisit> visit;

static bool IsParkFree() {
    const UIMainController* windows = UIMainController::Known();
    return visit->isOpen && GameScenes::IsInPark() && !StoryScenes::IsScenePlaying() && (!windows || windows->IsQuiet());
}
bool ParkNews::IsPlayerBusy() { return GameScenes::IsInLevel() || (visit->isOpen && !IsParkFree()); }

// The first thing of a visit is told however long it is.
static auto FindNext() {
    std::erase_if(visit->waiting, [](const News& news) { return !news.owner; });
    return std::ranges::find_if(visit->waiting, [](const News& news) { return news.answers <= visit->answersLeft || visit->isFresh; });
}

static void TellNext() {
    const auto next = FindNext();
    if (next == visit->waiting.end()) return;
    const News news = std::move(*next);
    visit->waiting.erase(next);
    news.tell();
    if (IsParkFree()) return;
    visit->answersLeft = std::max(0, visit->answersLeft - news.answers);
    visit->isFresh = visit->isFresh && news.answers == 0;
}

static Routine TellAll() {
    while (FindNext() != visit->waiting.end()) {
        co_await Held(IsParkFree, IsParkFree() ? 0 : UIConstants::QUEUE_OPEN_DELAY);
        TellNext();
    }
}
static void Tell() {
    if (visit->isOpen && !visit->telling.IsRunning()) visit->telling = InvokeHelper::Invoke(TellAll());
}

void ParkNews::Add(News news) {
    auto& waiting = visit->waiting;
    std::erase_if(waiting, [&](const News& each) { return each.owner == news.owner && each.kind == news.kind; });
    waiting.insert(std::ranges::upper_bound(waiting, news.kind, {}, &News::kind), std::move(news));
    Tell();
}
void ParkNews::Forget(Kind first) {
    std::erase_if(visit->waiting, [&](const News& news) { return news.kind >= first; });
}
void ParkNews::Forget(const Object& owner) {
    std::erase_if(visit->waiting, [&](const News& news) { return news.owner == &owner; });
}

void ParkNews::Begin(int answers) {
    visit->telling.Stop();
    visit->isOpen = visit->isFresh = true;
    visit->answersLeft = answers;
    Tell();
}
void ParkNews::End() {
    visit->telling.Stop();
    visit->isOpen = false;
}

bool ParkNews::HasRoom(int answers) {
    for (const News& news : visit->waiting) answers += news.answers;
    return answers <= visit->answersLeft;
}
