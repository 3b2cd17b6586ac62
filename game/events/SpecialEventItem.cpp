#include "game/events/SpecialEventItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/events/UIEventNotificationController.h"
#include "game/events/windows/UIEventNotification.h"
#include "game/events/windows/UISpecialEventPopup.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/journal/UIQuestNotification.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/ParkNews.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(SpecialEventItem) {
    type.Base<EventItem>();
    type.Fields<&SpecialEventItem::uiFromBundle, &SpecialEventItem::parts, &SpecialEventItem::conditions>();
}
DESCRIBE(EventPart) { type.Base<Cutscene::Node>(); }

void EventPart::Join(SpecialEventItem& item) { owner = &item; }
SpecialEventItem& EventPart::Owner() const { return *owner; }

std::unique_ptr<Cutscene::Node> SpecialEventItem::Clone() const {
    auto copy = EventItem::Clone();
    auto& event = static_cast<SpecialEventItem&>(*copy);
    event.parts.clear();
    for (auto& part : parts) {
        event.own.push_back(part->Clone());
        event.parts.push_back(static_cast<EventPart*>(event.own.back().get()));
        event.parts.back()->Join(event);
    }
    return copy;
}

// --- its life

void SpecialEventItem::Init() {
    EventItem::Init();
    for (auto& part : parts) part->OnInit();
    AnnouncePresents();
}
void SpecialEventItem::StartEvent() {
    if (Started) return;
    EventItem::StartEvent();
    for (auto& part : parts) part->StartEvent();
}
void SpecialEventItem::UpdateEvent() {
    EventItem::UpdateEvent();
    for (auto& part : parts) part->UpdateEvent();
}
void SpecialEventItem::EndEvent() {
    EventItem::EndEvent();
    for (auto& part : parts) part->EndEvent();
    AnnouncePresents();
}
void SpecialEventItem::AnnouncePresents() {
    if (hasPresentsToTell) ParkNews::Add({this, ParkNews::Kind::EventGave, 0, [this] { ShowBanner(); }});
}

// The park may stay open for days.
void SpecialEventItem::NotificationTimerEnd() {
    if (GetSecondsLeft() <= 0) EndEvent();
}
bool SpecialEventItem::HasMoreToTell() const {
    return Started && (hasPresentsToTell || std::ranges::any_of(parts, [](auto& part) { return part->HasMoreToTell(); }));
}

// They are the player's already; a banner comes by and asks for nothing.
void SpecialEventItem::ShowBanner() {
    constexpr float kSeconds = 3;
    hasPresentsToTell = false;
    StorageController::Instance()->SaveAll(false);
    const auto* park = FindWindow<UIGameWindow>();
    if (!park || !park->questNotification) return;
    const UIEventNotification* own = GetNotificationElementPrefab();
    Sprite* sign = own && own->sign ? own->sign->sprite.Get() : nullptr;
    const std::string words = FormatText(Language::Get("Event.Gave", "Events"), Language::Get(id + ".Title", "Events"));
    park->questNotification->ShowNotification("Quest", sign, words, kSeconds, false);
}

bool SpecialEventItem::IsAvailable() {
    for (auto& condition : conditions) condition->Update();
    return std::all_of(conditions.begin(), conditions.end(), [](auto& condition) { return condition->GetState(); });
}

void SpecialEventItem::Load(const EventData::SEvent& record) {
    EventItem::Load(record);
    hasPresentsToTell = record.presentsToTell;
    for (auto& part : parts) part->Load(record);
}
void SpecialEventItem::Save(EventData::SEvent& record) {
    EventItem::Save(record);
    record.presentsToTell = hasPresentsToTell;
    for (auto& part : parts) part->Save(record);
}

// --- what the player sees of it

UIEventNotification* SpecialEventItem::GetNotificationElementPrefab() {
    SceneObject* icon = notificationObject.GetSource();
    return icon ? icon->Get<UIEventNotification>() : nullptr;
}

void SpecialEventItem::ShowNotificationItem() {
    auto* park = FindWindow<UIGameWindow>();
    if (park && park->eventNotificationController) park->eventNotificationController->CreateNotification(*this);
}

// Events may share a template; each has a window of its own, named after both. It stands over the park's screen and below
// all other windows.
static UISpecialEventPopup* MakePopup(const std::string& popupName, const std::string& id) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    auto* park = FindWindow<UIGameWindow>();
    if (!park || !bundles || !bundles->IsAssetBundleLoaded(Constants::COMMON_UI_BUNDLE_NAME)) return nullptr;
    auto* original = bundles->GetBundleAssetByName<UISpecialEventPopup>(Constants::COMMON_UI_BUNDLE_NAME, popupName);
    if (!original || !park->ContainerForPopups) return nullptr;
    UIMainController& windows = *UIMainController::Instance();
    const std::string name = original->nameId + id;
    if (windows.HasWindow(name)) return dynamic_cast<UISpecialEventPopup*>(windows.GetWindow(name));
    auto* popup = Clone(original);   // comes to life here: the park's windows may rest behind a scene
    popup->nameId = popup->object->name = name;
    windows.AddWindow(popup);
    popup->object->SetParent(park->ContainerForPopups->object, Keep::LocalPlace);
    park->AddChildPopup(popup, false);
    return popup;
}

UISpecialEventPopup* SpecialEventItem::GetSpecialEventPopup() {
    UISpecialEventPopup* popup = uiFromBundle ? MakePopup(popupName, id) : FindWindow<UISpecialEventPopup>(popupName);
    if (popup) popup->Init(*this);
    return popup;
}

void SpecialEventItem::ShowPopup() {
    shownPopup = GetSpecialEventPopup();
    if (shownPopup) shownPopup->OpenWindowInQueue();
}
bool SpecialEventItem::IsPopupShown() const { return shownPopup && shownPopup->IsWindowVisible(); }
