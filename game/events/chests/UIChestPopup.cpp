#include "game/events/chests/UIChestPopup.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/economy/gifts/UIRewardTooltipPopup.h"
#include "game/events/chests/ChestEventItem.h"
#include "game/events/chests/ChestPart.h"
#include "game/ui/windows/UIMainController.h"

using namespace Chests;

DESCRIBE(UIChestPopup) {
    type.Base<UISpecialEventPopup>();
    type.Fields<&UIChestPopup::m_ChestsRoot, &UIChestPopup::m_ShowChestsRoot, &UIChestPopup::mask>();
    type.Operation("SkipWait", &UIChestPopup::SkipWait);
}
DESCRIBE(ChestNotification) {
    type.Base<UIEventNotification>();
    type.Fields<&ChestNotification::icons, &ChestNotification::marks>();
}

std::vector<ChestPart*> UIChestPopup::Parts() const { return m_SpecialEvent->GetParts<ChestPart>(); }

// Whoever has won the whole row fills the chests of the road, once that of the row is open.
bool UIChestPopup::IsShown(const ChestPart& part) const {
    const ChestPart& row = *Parts().front();
    return row.CanFill() || row.CanGetReward() ? part.IsChestAvailable() : part.CanFill();
}

void UIChestPopup::CreateChest(ChestPart& part, size_t index) {
    auto* original = dynamic_cast<UIAnimatedSendingChest*>(part.chest.GetSource());
    if (!original) return;
    auto* chest = Clone(original, m_ChestsRoot.Get());
    chest->object->SetActive(true);
    chest->OnClick.Add(this, [this, index](UIChest*) { OnChestClick(index); });
    m_UIItems[index] = chest;
}

// All anew: the window may have been closed while a chest was open.
void UIChestPopup::OpenWindow() {
    for (auto& chest : m_UIItems)
        if (chest) Destroy(chest->object);
    m_UIItems.clear();
    UISpecialEventPopup::OpenWindow();
}

void UIChestPopup::UpdateElements() {
    UISpecialEventPopup::UpdateElements();
    mask->SetActive(false);
    _preventEscape = false;
    const auto parts = Parts();
    m_UIItems.resize(parts.size());
    int opens = -1;
    for (size_t i = 0; i < parts.size(); ++i) {
        const bool isShown = IsShown(*parts[i]);
        if (isShown && !m_UIItems[i]) CreateChest(*parts[i], i);
        UIAnimatedSendingChest* chest = m_UIItems[i];
        if (chest) chest->object->SetActive(isShown);
        if (!isShown) continue;
        if (!chest || chest->IsSending()) continue;
        const int progress = parts[i]->CurrentProgress(), step = parts[i]->match3Data.step;
        chest->SetReady(parts[i]->CanGetReward());
        if (chest->progressInfo) chest->progressInfo->text = FormatText(Language::Get("Chests.Label", "Events"), progress, step);
        if (chest->progressBar) chest->progressBar->SetData(step, progress, progress, false, false);
        if (opens < 0 && parts[i]->CanGetReward() && parts[i]->autoChestRewardMode) opens = static_cast<int>(i);
    }
    if (opens >= 0) m_UIItems[static_cast<size_t>(opens)]->Click();
}

// A full one opens, any other tells what will be in it.
void UIChestPopup::OnChestClick(size_t index) {
    ChestPart* part = Parts()[index];
    UIAnimatedSendingChest* chest = m_UIItems[index];
    if (chest->IsSending() || mask->IsActive()) return;
    if (part->CanGetReward()) return void(Run(OpenChest(chest, part)));
    auto* tooltip = FindWindow<UIRewardTooltipPopup>();
    if (!tooltip) return;
    const auto products = part->GetReward();
    tooltip->SetData({products.begin(), products.end()}, chest->object->Position());
    tooltip->OpenPopup();
}

// What is in it is the player's before it opens; the rest is the show.
Routine UIChestPopup::OpenChest(Ref<UIAnimatedSendingChest> chest, Ref<ChestPart> part) {
    mask->SetActive(true);
    _preventEscape = true;
    co_await Until([this] { return IsWindowCompletelyOpen(); });
    if (!part || !part->CanGetReward()) co_return;
    chest->Init(part->UseReward());
    const int place = chest->object->SiblingIndex();
    const Vec3 home = chest->object->LocalPosition();
    chest->SetReady(false);
    if (chest->progressBar) chest->progressBar->object->SetActive(false);
    chest->object->SetParent(m_ShowChestsRoot, Keep::WorldPlace);
    if (chest->productFlyHelper) co_await chest->productFlyHelper->Play(chest->object, chest->object->Position(), m_ShowChestsRoot->Position(), "ShowChest");
    co_await chest->SendRewards();
    chest->object->SetParent(m_ChestsRoot, Keep::WorldPlace);
    chest->object->SetSiblingIndex(place);
    Tween::Scale(chest->object, 1, 0.2f);
    co_await Tween::MoveLocal(chest->object, home, 0.2f);
    UpdateElements();
}

void UIChestPopup::SkipWait() {
    for (auto& chest : m_UIItems)
        if (chest) chest->SkipWait();
}

void ChestNotification::UpdateTimerText() {
    UIEventNotification::UpdateTimerText();
    if (!m_Item) return;
    const auto parts = m_Item->GetParts<ChestPart>();
    for (size_t i = 0; i < parts.size(); ++i) {
        if (i < icons.size()) icons[i]->SetActive(parts[i]->IsChestAvailable());
        if (i < marks.size()) marks[i]->SetActive(parts[i]->CanGetReward());
    }
}
