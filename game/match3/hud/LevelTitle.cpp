#include "game/match3/hud/LevelTitle.h"

#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/core/GameSettings.h"
#include "game/core/PlayedLevel.h"
#include "game/player/Player.h"

std::optional<std::string> LevelTitle::OfStep(int number) {
    const Match3Type type = PlayedLevel::Match3Type;
    if (type == Match3Type::Default || type == Match3Type::Additional) return std::nullopt;
    const int steps = Player::Instance()->GameSettings().GetMaxMatch3Level(type, PlayedLevel::LevelKey.Get()) - 1;
    if (steps <= 0) return std::nullopt;
    return FormatText(Language::Get("PopupTitle.LevelStep", "Match3"), number, steps);
}

std::string LevelTitle::Of(int number) {
    auto step = OfStep(number);
    return step ? *step : FormatText(Language::Get("PopupTitle.Level", "Match3"), number);
}
std::string LevelTitle::Get() { return Of(PlayedLevel::ShownNumber()); }
