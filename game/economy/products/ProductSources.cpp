#include "game/economy/products/ProductSources.h"

#include "engine/base/Describe.h"
#include "game/player/Player.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

using namespace Products;

DESCRIBE(BoosterSource) {
    type.Base<ProductSource>();
    type.Fields<&BoosterSource::m_BoosterType, &BoosterSource::m_WhileLocked>();
}
DESCRIBE(CurrencySource) {
    type.Base<ProductSource>();
    type.Field<&CurrencySource::m_CurrencyType>();
}
DESCRIBE(LivesSource) { type.Base<ProductSource>(); }
DESCRIBE(InfinityLivesSource) { type.Base<ProductSource>(); }

ProductSource* BoosterSource::ForNow() {
    const bool isLocked = m_WhileLocked && Player::Instance() && Player::Instance()->IsBoosterLocked(m_BoosterType);
    return isLocked ? m_WhileLocked.Get() : this;
}
void BoosterSource::DoAction(int count) { Player::Instance()->AddBooster(m_BoosterType, count); }
void CurrencySource::DoAction(int count) { Player::Instance()->AddCurrency(count, m_CurrencyType); }

bool LivesSource::CanBeDone() {
    if (!Player::Instance()->IsHeartsLimitReached()) return true;
    if (auto* full = FindWindow<UIPopupWindow>(UIConstants::POPUP_LIVES_FULL)) full->OpenPopup({}, false);
    return false;
}
void LivesSource::DoAction(int count) { Player::Instance()->AddHearts(count); }
void InfinityLivesSource::DoAction(int count) { Player::Instance()->UseInfinityLives(count); }
