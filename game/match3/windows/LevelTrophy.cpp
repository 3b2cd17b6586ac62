#include "game/match3/windows/LevelTrophy.h"

#include <cctype>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"
#include "game/core/PlayedLevel.h"
#include "game/events/EventController.h"
#include "game/events/EventSteps.h"
#include "game/events/SpecialEventItem.h"
#include "game/match3/hud/LevelTitle.h"

// The note, the lamp, the stone that this level was played for.
static LevelTrophy OfEvent() {
    const EventController* events = EventController::Instance();
    const SpecialEventItem* own = events ? events->OfThisLevel() : nullptr;
    const EventSteps* steps = own ? EventSteps::Find(own->id) : nullptr;
    if (!steps) return {};
    const int level = PlayedLevel::ShownNumber();
    const bool isEndless = !LevelTitle::OfStep(level);
    return {steps->Of(level).won, isEndless ? std::to_string(level) : ""};
}

// The levels of a stand are called like it, with the number that it grows to.
static Sprite* PictureOfStand(std::string track) {
    while (!track.empty() && std::isdigit(static_cast<unsigned char>(track.back()))) track.pop_back();
    return AssetBundlesLoader::Instance()->GetResourceAsset<Sprite>("commonresources", Constants::PATH_TO_BUSINESS, track, "png", true);
}

static Sprite* PictureOfWindows(const char* name) { return AssetBundlesLoader::Instance()->GetBundleAsset<Sprite>("ui_main", name); }

LevelTrophy LevelTrophy::OfThisLevel() {
    switch (PlayedLevel::Match3Type.Get()) {
        case Match3Type::Additional: return {PictureOfWindows("ui/icon-planks"), ""};
        case Match3Type::Event: return OfEvent();
        case Match3Type::Business: return {PictureOfStand(PlayedLevel::LevelKey.Get()), ""};
        case Match3Type::Training: return {PictureOfWindows("ui/icon-hoop"), ""};
        default: return {};
    }
}
