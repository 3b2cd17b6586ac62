#include "game/events/line/UILinePart.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "game/content/texts/TextUtils.h"
#include "game/economy/gifts/UIRewardTooltipPopup.h"
#include "game/economy/products/ProductSources.h"
#include "game/events/line/LineEventItem.h"
#include "game/events/windows/UIEventWay.h"
#include "game/match3/windows/UILevelCompleteWindow.h"
#include "game/ui/windows/UIMainController.h"

using namespace LineEvent;

DESCRIBE(UILinePart) {
    type.Base<UIEventWindow>();
    type.Fields<&UILinePart::parrot, &UILinePart::start, &UILinePart::m_ChestPlacements, &UILinePart::lineTweenHelper,
                &UILinePart::levelLabel, &UILinePart::gone, &UILinePart::given>();
}
DESCRIBE(UILineTasksForLevelPart) {
    type.Base<UILinePart>();
    type.Fields<&UILineTasksForLevelPart::timerTextElement, &UILineTasksForLevelPart::timerUpdater>();
}
DESCRIBE(UILineCompleteLevelPart) {
    type.Base<UILinePart>();
    type.Field<&UILineCompleteLevelPart::centerPlacement>();
}
DESCRIBE(UILinePopup) {
    type.Base<UISpecialEventPopup>();
    type.Field<&UILinePopup::chests>();
    type.Operation("ShowRewardTooltip", &UILinePopup::ShowRewardTooltip);
}
DESCRIBE(UILinePopup::Chest) {
    type.Fields<&UILinePopup::Chest::closed, &UILinePopup::Chest::given, &UILinePopup::Chest::level>();
}

LineEventItem& UILinePart::Line() const { return static_cast<LineEventItem&>(*Item()); }

bool UILinePart::IsShown() const {
    const LineEventPart* trail = Line().GetPart<LineEventPart>();
    return trail && trail->IsAvailable();
}
int UILinePart::ShownLevel() const { return Line().CurrentLevel; }

void UILinePart::BuildChests(LineEventPart& part) {
    const auto& packs = part.reward->ChildPacks();
    for (size_t i = 0; i < part.uiChests.size() && i < packs.size() && !m_ChestPlacements.empty(); ++i) {
        auto* original = dynamic_cast<UIAnimatedSendingChest*>(part.uiChests[i].GetSource());
        if (!original) continue;
        auto* chest = Clone(original, m_ChestPlacements[std::min(i, m_ChestPlacements.size() - 1)].Get());
        chest->object->SetActive(true);
        chest->SetReady(false);
        chest->Init(packs[i]->Products());
        if (chest->progressInfo) chest->progressInfo->text = std::to_string(packs[i]->Level());
        chest->OnClick.Add(this, &UILinePart::ShowTooltip);
        m_Chests.push_back(chest);
        m_Levels.push_back(packs[i]->Level());
    }
}

Vec3 UILinePart::PlaceOf(int level) const {
    Vec3 from = start->LocalPosition();
    int fromLevel = 0;
    for (size_t i = 0; i < m_Levels.size() && i < m_ChestPlacements.size(); ++i) {
        const Vec3 to = m_ChestPlacements[i]->LocalPosition();
        if (level <= m_Levels[i]) return from + (to - from) * (static_cast<float>(level - fromLevel) / static_cast<float>(m_Levels[i] - fromLevel));
        from = to;
        fromLevel = m_Levels[i];
    }
    return from;
}

// Chests that he has passed are gone. The trail is built at the first opening.
void UILinePart::OpenWindow() {
    auto parts = Line().GetParts<LineEventPart>();
    if (!IsShown() || parts.empty()) return object->SetActive(false);
    if (m_Chests.empty()) BuildChests(*parts.front());
    UIEventWindow::OpenWindow();
    const int level = ShownLevel();
    for (size_t i = 0; i < m_Chests.size(); ++i) m_Chests[i]->object->SetActive(m_Levels[i] > level);
    levelLabel->text = std::to_string(level);
    parrot->SetLocalPosition(PlaceOf(level));
    ShowWayBehind();
    ShowGiven(level);
}

void UILinePart::ShowWayBehind() {
    if (gone) gone->SetSize({std::max(gone->Height(), parrot->LocalPosition().x - gone->object->LocalPosition().x), gone->Height()});
}

void UILinePart::ShowGiven(int level) {
    const auto* part = Line().GetPart<LineEventPart>();
    for (size_t i = 0; i < given.size(); ++i) {
        const bool isPassed = i < m_Levels.size() && m_Levels[i] <= level;
        if (isPassed) given[i]->Show(part->reward->ChildPacks()[i]->Products());
        else given[i]->Hide();
    }
}

void UILinePart::ShowTooltip(UIChest* chest) {
    auto* tooltip = FindWindow<UIRewardTooltipPopup>();
    if (!tooltip) return;
    tooltip->SetData({chest->m_Products.begin(), chest->m_Products.end()}, chest->object->Position());
    tooltip->OpenPopup();
}

// --- before a level

bool UILineTasksForLevelPart::IsShown() const { return Line().GetActivePart() && UILinePart::IsShown(); }

void UILineTasksForLevelPart::OpenWindow() {
    UILinePart::OpenWindow();
    if (!object->IsActive() || !timerUpdater || !timerTextElement) return;
    timerUpdater->StartUpdater([this] { ShowTime(); }, 1);
}

// With the event this panel goes, too.
void UILineTasksForLevelPart::ShowTime() {
    const int left = Item() ? Item()->GetSecondsLeft() : 0;
    timerTextElement->text = TextUtils::SecondsToText(std::max(0, left));
    if (left > 0 || !Item()) return;
    timerUpdater->StopUpdater();
    Item()->EndEvent();
}

// --- after it

// The last chest ends the trail, and is still to be seen.
bool UILineCompleteLevelPart::IsShown() const { return Line().GetActivePart() && (UILinePart::IsShown() || Line().openedChest >= 0); }

int UILineCompleteLevelPart::ShownLevel() const {
    const int now = Line().openedChest >= 0 ? m_Levels[static_cast<size_t>(Line().openedChest)] : Line().CurrentLevel;
    return std::max(0, now - 1);
}

void UILineCompleteLevelPart::OpenWindow() {
    UILinePart::OpenWindow();
    if (!object->IsActive()) return;
    if (Line().openedChest >= 0) KeepFromCounters(*m_Chests[static_cast<size_t>(Line().openedChest)]);
    Run(Walk());
}

// What is in it is the player's with the win, and is counted when it has flown.
void UILineCompleteLevelPart::KeepFromCounters(const UIChest& chest) {
    auto* level = dynamic_cast<UILevelCompleteWindow*>(ParentWindow.Get());
    for (auto& product : chest.m_Products) {
        auto* currency = dynamic_cast<Products::CurrencySource*>(product->Source());
        if (level && currency) level->comesLater[currency->CurrencyType()] += product->Count();
    }
}

Routine UILineCompleteLevelPart::Walk() {
    const int level = ShownLevel() + 1, opened = Line().openedChest;
    co_await Seconds(0.8f);
    levelLabel->text = std::to_string(level);
    const Vec3 next = parrot->Parent()->ToWorld(PlaceOf(level));
    if (lineTweenHelper) co_await lineTweenHelper->Play(parrot, parrot->Position(), next, "MoveParrot").OnStep(this, [this](float) { ShowWayBehind(); });
    parrot->SetPosition(next);
    ShowWayBehind();
    if (opened < 0) co_return;
    UIAnimatedSendingChest* chest = m_Chests[static_cast<size_t>(opened)];
    chest->object->Parent()->SetAsLastSibling();   // it opens before the others
    if (centerPlacement && chest->productFlyHelper)
        co_await chest->productFlyHelper->Play(chest->object, chest->object->Position(), centerPlacement->Position(), "MoveChest");
    co_await chest->SendRewards();
    chest->object->SetActive(false);
    ShowGiven(level);
}

// --- in the park

LineEventPart* UILinePopup::Trail() const { return m_SpecialEvent->GetPart<LineEventPart>(); }

void UILinePopup::UpdateElements() {
    auto& line = static_cast<LineEventItem&>(*m_SpecialEvent);
    if (!Trail()) return;
    const int last = Trail()->LastLevel(), steps = std::min(line.CurrentLevel, last);
    if (way) way->SetData(last + 1, steps, std::exchange(line.shownLevel, steps), true, false);
    if (rules) rules->SetActive(steps < last);
    if (descriptionText) descriptionText->object->SetActive(steps == last);
    const auto& packs = Trail()->reward->ChildPacks();
    for (size_t i = 0; i < chests.size() && i < packs.size(); ++i) {
        const bool isOpen = packs[i]->Level() <= steps;
        chests[i].closed->SetActive(!isOpen);
        chests[i].level->text = std::to_string(packs[i]->Level());
        if (isOpen) chests[i].given->Show(packs[i]->Products());
        else chests[i].given->Hide();
    }
}

void UILinePopup::ShowRewardTooltip(int chest) {
    auto* tooltip = FindWindow<UIRewardTooltipPopup>();
    const size_t index = static_cast<size_t>(chest);
    if (!tooltip || !Trail() || index >= chests.size() || !chests[index].closed->IsActive()) return;
    tooltip->SetData(Trail()->reward->ChildPacks()[index]->GetBaseProducts(), chests[index].closed->Position());
    tooltip->OpenPopup();
}
