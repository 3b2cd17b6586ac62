#include "game/economy/shop/UpgradableItem.h"

#include "game/park/screen/UIGameWindow.h"
#include "game/player/GameController.h"
#include "game/ui/windows/UIMainController.h"

void UpgradableItem::PlayLevel(const std::function<void()>& callback) const {
    auto* park = currentProgress < progress ? FindWindow<UIGameWindow>("GameUI") : nullptr;
    if (!park) return;
    park->OnStartMatch3ButtonClick(match3Type, match3TypeKey);
    if (callback) callback();
}

void UpgradableItem::TryIncreaseProgressByLevelComplete(Match3Type type, const std::string& key, const std::function<void()>& callback) {
    if (currentProgress >= progress || type != match3Type || key != match3TypeKey) return;
    ++currentProgress;
    if (callback) callback();
}

// The level that he would have won counts as won.
bool UpgradableItem::TryIncreaseProgressByBuy(const Price& price, const std::function<void()>& callback) {
    GameController& game = *GameController::Instance();
    if (currentProgress >= progress || price.value < 0 || !game.TrySubstractCurrency(price.value, price.currencyType)) return false;
    ++currentProgress;
    if (AdditionalMatch3Data* track = game.GetMatch3Data(match3TypeKey)) ++track->level;
    if (callback) callback();
    return true;
}
