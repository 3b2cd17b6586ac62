#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "game/events/EventItem.h"
#include "game/events/EventPart.h"

class UIEventNotification;

// An event put together from parts, each of which cares for one thing: rewards, a track of levels, scenes. Conditions say
// for whom it is there.
class SpecialEventItem : public EventItem {
 public:
    bool uiFromBundle = true;                               // its popup comes from "uibundle", not from the list of windows
    std::vector<Ref<EventPart>> parts;
    std::vector<Ref<Cutscene::ConditionNode>> conditions;   // shared with the template

    std::unique_ptr<Cutscene::Node> Clone() const override;
    void Init() override;
    void StartEvent() override;
    void UpdateEvent() override;
    void EndEvent() override;
    bool IsAvailable() override;
    virtual bool HasMoreToTell() const;                     // it is over, and the player has not heard all of it
    void TellWhatItGave() { hasPresentsToTell = true; }     // with its end: presents that nobody had opened
    bool LeaveToTell() { return std::exchange(hasPresentsToTell, false); }   // to the next one: whether there is something
    void NotificationTimerEnd() override;
    void Load(const EventData::SEvent& record) override;
    void Save(EventData::SEvent& record) override;

    void ShowNotificationItem() override;
    virtual UIEventNotification* GetNotificationElementPrefab();   // none: it has no icon
    UISpecialEventPopup* GetSpecialEventPopup() override;          // with this event in it
    void ShowPopup() override;
    bool WasPopupShown() const { return shownPopup; }              // in this run
    bool IsPopupShown() const;

    // The first part of a kind, or none.
    template <class T>
    T* GetPart() const {
        return GetPart<T>([](const T&) { return true; });
    }
    template <class T, class Fits>
    T* GetPart(Fits&& fits) const {
        for (auto& part : parts)
            if (T* found = dynamic_cast<T*>(part.Get()); found && fits(*found)) return found;
        return nullptr;
    }
    template <class T>
    bool HasPart() const { return GetPart<T>() != nullptr; }   // spare
    template <class T>
    std::vector<T*> GetParts() const {
        std::vector<T*> all;
        for (auto& part : parts)
            if (T* found = dynamic_cast<T*>(part.Get())) all.push_back(found);
        return all;
    }

 private:
    void AnnouncePresents();
    void ShowBanner();

    std::vector<std::unique_ptr<Cutscene::Node>> own;       // the parts of a copy
    Ref<UISpecialEventPopup> shownPopup;
    bool hasPresentsToTell = false;                         // until the player has heard of them
};
