#include "game/events/tournaments/UITournamentResultPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"

using namespace Tournaments;
using namespace Tournaments::UI;

DESCRIBE(UITournamentResultPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UITournamentResultPopup::titleText, &UITournamentResultPopup::overviewText,
                &UITournamentResultPopup::scoreText, &UITournamentResultPopup::rankText,
                &UITournamentResultPopup::rankIcon, &UITournamentResultPopup::rewardIcon,
                &UITournamentResultPopup::rankSpritesByType, &UITournamentResultPopup::rewardSprites,
                &UITournamentResultPopup::defaultRewardSprite>();
}

const char* UITournamentResultPopup::TitleKey(TournamentType type) {
    if (type == TournamentType::day) return TITLE_DAY;
    return type == TournamentType::week ? TITLE_WEEK : TITLE_MONTH;
}

void UITournamentResultPopup::SetData(TournamentType type, int scores, int rank) {
    titleText->text = Language::Get(TitleKey(type), "Tournaments");
    overviewText->text = FormatText(Language::Get(OVERVIEW, "Tournaments"), rank);
    scoreText->text = std::to_string(scores);
    rankText->text = std::to_string(rank);
    SetRank(rank, type);
}

void UITournamentResultPopup::CloseWindow() {
    _callback.RaiseAndClear({PopupCallbackType::Accepted});
    UIPopupWindow::CloseWindow();
}

void UITournamentResultPopup::SetRank(int rank, TournamentType type) {
    const auto& medals = rankSpritesByType[static_cast<size_t>(type)].sprites;
    const bool isMedal = rank >= 1 && rank <= 3;
    rankIcon->object->SetActive(isMedal);
    rankText->object->SetActive(!isMedal);
    if (isMedal) rankIcon->sprite = medals[static_cast<size_t>(rank - 1)];
    const bool hasOwn = rank >= 1 && rank <= static_cast<int>(rewardSprites.size());
    rewardIcon->sprite = hasOwn ? rewardSprites[static_cast<size_t>(rank - 1)] : defaultRewardSprite;
}
