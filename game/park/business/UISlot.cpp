#include "game/park/business/UISlot.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/content/texts/TextUtils.h"
#include "game/economy/products/UIPrice.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BusinessConstants.h"
#include "game/park/business/BusinessKinds.h"
#include "game/park/business/BusinessStore.h"
#include "game/ui/bars/UIProgressBar.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

using namespace Business;
using State = BusinessItem::State;

DESCRIBE(Business::UISlot) {
    type.Base<Component>();
    type.Fields<&UISlot::price, &UISlot::title, &UISlot::description, &UISlot::incomeBtnText,
                &UISlot::accessInforamtion, &UISlot::upgradeProgressStatus, &UISlot::levelText, &UISlot::upgradeBrings,
                &UISlot::buyBtn, &UISlot::moveBtn, &UISlot::incomeBtn, &UISlot::reBuildBtn, &UISlot::priceGO,
                &UISlot::coin, &UISlot::builtGround, &UISlot::icon, &UISlot::typeIcon, &UISlot::playUpgradeButton,
                &UISlot::buyUpgradeButton, &UISlot::upgradeButton, &UISlot::levelBlock, &UISlot::upgradePrice,
                &UISlot::upgradeProgressBar>();
    type.Operation("Buy", &UISlot::Buy);
    type.Operation("ReBuild", &UISlot::ReBuild);
    type.Operation("Move", &UISlot::Move);
    type.Operation("MakeAction", &UISlot::MakeAction);
    type.Operation("IncreaseProgressByPlay", &UISlot::IncreaseProgressByPlay);
    type.Operation("IncreaseProgressByBuy", &UISlot::IncreaseProgressByBuy);
    type.Operation("Upgrade", &UISlot::Upgrade);
}

static void SetActive(SceneObject* object, bool value) {
    if (object && object->IsActive() != value) object->SetActive(value);
}
template <class T>
    requires std::is_base_of_v<Component, T>
static void SetActive(const Ref<T>& part, bool value) {
    if (part) SetActive(part->object, value);
}
static void SetText(UIText* element, std::string text) {
    if (element && element->text != text) element->text = std::move(text);
}

BusinessItem* UISlot::Item() const {
    auto* manager = BuildManager::Instance();
    return manager ? manager->GetItemWithName(businessName) : nullptr;
}

void UISlot::Show(const std::string& business) {
    businessName = business;
    UpdateTexts();
    UpdateSlotInfo();
}

void UISlot::UpdateTexts() {
    BusinessItem* item = Item();
    if (!item) return;
    SetText(title, BusinessText(item->name + ".Title"));
    SetText(description, item->Describe(BusinessText(item->name + ".Description")));
    SetText(incomeBtnText, BusinessText(item->name + ".Income"));
}

void UISlot::UpdateSlotInfo() {
    BusinessItem* item = Item();
    SetActive(object, item && item->state != State::Gift);
    if (!item || item->state == State::Gift) return;
    const State state = item->state;
    const bool isBuilt = state == State::Built;
    SetActive(priceGO, state == State::Locked || state == State::Available);
    SetText(price, state == State::Locked ? "Locked" : std::to_string(item->price));
    SetActive(coin, state == State::Available);
    SetActive(buyBtn, state == State::Available);
    SetActive(reBuildBtn, state == State::AvailableFree);
    SetActive(moveBtn, isBuilt);
    SetActive(incomeBtn, isBuilt && item->Ready());
    SetActive(builtGround, isBuilt);
    SetText(accessInforamtion, "");
    SetText(description, item->Describe(BusinessText(item->name + ".Description")));   // a higher level brings more
    if (isBuilt) UpdateUpgradePanel(*item);
    else SetUpgradePanel(false);
}

void UISlot::SetUpgradePanel(bool value) {
    for (SceneObject* part : {playUpgradeButton.Get(), buyUpgradeButton.Get(), upgradeButton.Get(), levelBlock.Get()}) SetActive(part, value);
    SetActive(upgradeProgressBar, value);
}

void UISlot::UpdateUpgradePanel(const BusinessItem& item) {
    SetUpgradePanel(false);
    if (item.maxLvl < 2) return;
    SetActive(levelBlock, true);
    SetText(levelText, std::to_string(item.level + 1));
    const UpgradableItemWithConditions* current = item.GetCurrentUpgradeItem();
    if (!current || !current->IsReady()) return;
    const int done = current->upgrade.currentProgress, needed = current->upgrade.progress;
    SetActive(playUpgradeButton, done < needed);
    SetActive(upgradeButton, done >= needed);
    const bool hasPrice = done < needed && static_cast<size_t>(done) < current->prices.size();
    SetActive(buyUpgradeButton, hasPrice && current->prices[static_cast<size_t>(done)].value != Price::kNone);
    if (hasPrice && upgradePrice) upgradePrice->Refresh(current->prices[static_cast<size_t>(done)]);
    SetActive(upgradeProgressBar, true);
    if (upgradeProgressBar) upgradeProgressBar->SetData(needed, done, done, false, false);
    SetText(upgradeProgressStatus, FormatText("{0} / {1}", done, needed));
    SetText(upgradeBrings, item.DescribeNextLevel());
}

void UISlot::EachFrame() {
    BusinessItem* item = Item();
    if (!item || item->state != State::Built) return;
    const bool ready = item->Ready();
    SetActive(incomeBtn, ready);
    if (ready) return SetText(accessInforamtion, "");
    auto* timed = dynamic_cast<TimedBusinessItem*>(item);
    if (!timed) return SetText(accessInforamtion, BusinessText("Slot.NotToday"));
    SetText(accessInforamtion, TextUtils::SecondsToText(std::max(0, timed->GetLeftTime())));
}

// --- its buttons

void UISlot::Buy() {
    if (BusinessItem* item = Item()) BusinessStore::Instance->Buy(*item);
}
void UISlot::ReBuild() {
    if (BusinessItem* item = Item()) BusinessStore::Instance->ReBuild(*item);
}

void UISlot::Move() {
    auto* ask = FindWindow<UIPopupWindow>(UIConstants::POPUP_ASK_MOVE_BUSINESS);
    if (!ask) return;
    ask->OpenPopup([self = Ref(this)](const PopupCallbackParameters& answer) {
        BusinessItem* item = self && answer.CallbackType == PopupCallbackType::Accepted ? self->Item() : nullptr;
        if (item) BusinessStore::Instance->Move(*item);
    },
                   false);
}

void UISlot::MakeAction() {
    if (BusinessItem* item = Item()) item->Action();
}

void UISlot::IncreaseProgressByPlay() {
    if (BusinessItem* item = Item()) item->IncreaseProgressByPlay();
}
void UISlot::IncreaseProgressByBuy() {
    BusinessItem* item = Item();
    if (!item || !upgradePrice || !upgradePrice->price || !tap.Now()) return;
    if (!item->IncreaseProgressByBuy(*upgradePrice->price)) BusinessStore::Instance->OpenBank();
}
void UISlot::Upgrade() {
    if (BusinessItem* item = Item()) item->Upgrade();
}
