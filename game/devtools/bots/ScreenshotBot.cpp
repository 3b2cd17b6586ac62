#include "game/devtools/bots/ScreenshotBot.h"

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"
#include "game/core/PlayedLevel.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/view/FieldCamera.h"
#include "game/player/Player.h"
#include "game/player/ProgressData.h"

DESCRIBE(ScreenshotBotSettings) {
    type.Base<Asset>();
    type.Fields<&ScreenshotBotSettings::isOn, &ScreenshotBotSettings::path, &ScreenshotBotSettings::match3Type,
                &ScreenshotBotSettings::match3TypeKey, &ScreenshotBotSettings::minLevel,
                &ScreenshotBotSettings::maxLevel, &ScreenshotBotSettings::randomSeed>();
}
DESCRIBE(ScreenshotBot) {
    type.Base<Component>();
    type.Field<&ScreenshotBot::settings>();
}

void ScreenshotBot::SetBot(ScreenshotBotSettings* newSettings) {
    settings = newSettings;
    way = Run(ShootAll());
}

Routine ScreenshotBot::ShootAll() {
    for (int level = settings->minLevel; level < settings->maxLevel; ++level) co_await Shoot(level);
}

Routine ScreenshotBot::Shoot(int level) {
    if (settings->randomSeed >= 0) World::Current().random.Seed(static_cast<uint64_t>(settings->randomSeed));
    co_await Until([] { return FieldCamera::Instance() && FieldCamera::Instance()->IsFieldShown; });
    CallGuarded([&] { LoadLevel(level); }, [] { return "a level for its picture"; });
    co_await Seconds(10);
    const std::string path = FormatText(settings->path, level);
    if (!World::Current().Part<Screen>().TakePicture().SavePng(path)) Log::Error("Cannot write {}", path);
}

void ScreenshotBot::LoadLevel(int level) const {
    ProgressData& progress = Player::Instance()->GetProgress();
    if (settings->match3Type == ::Match3Type::Additional) {
        for (AdditionalMatch3Data& track : progress.additionalMatch3Levels)
            if (track.type == ::Match3Type::Additional) {
                track.level = level;
                break;
            }
    } else if (settings->match3Type == ::Match3Type::Default) {
        progress.Match3Level = level;
    } else {
        return;
    }
    PlayedLevel::Choose(settings->match3Type, settings->match3TypeKey, level);   // the ribbon and the place go by it
    LevelLoadController::LoadLevel(level);
    FieldCamera::Instance()->InitField();   // it may be of another size
    FieldCamera::Instance()->ShowField();
}
