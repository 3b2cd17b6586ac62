#pragma once

#include <string>

#include "game/core/LevelCondition.h"
#include "game/core/Match3Type.h"
#include "game/core/Node.h"

namespace VostrelTracker {

// A milestone: something that a player does at last, and of which the people who advertise the game want to hear.
class TrackerEvent : public Cutscene::Node {
 public:
    int reason = -1;             // its number at the game server; -1: the server does not hear of it
    std::string eventName;       // under which it is remembered; those with one name are passed together
    std::string iosToken, androidToken, fbToken;   // its names at other services; empty: they do not hear of it
    bool shouldBeSaved = true;   // only the first time counts

    virtual bool IsReady() const = 0;
};

class TrackerRegistrationEvent : public TrackerEvent {
 public:
    bool IsReady() const override { return true; }
};
class TrackerBankPopupEvent : public TrackerEvent {
 public:
    bool IsReady() const override { return true; }
};

// So many days after the first one, and for so many days.
struct RegistrationDays {
    int minDay = 0, regDay = 0;
    bool IsNow() const;
};

class TrackerAdsEvent : public TrackerEvent {
 public:
    int ads = 0;
    bool IsReady() const override;
};
class TrackerAdsOnRegDayEvent : public TrackerAdsEvent, public RegistrationDays {
 public:
    bool IsReady() const override { return TrackerAdsEvent::IsReady() && IsNow(); }
};

class TrackerDayEvent : public TrackerEvent {
 public:
    int days = 0;
    ComparerType comparer = ComparerType::Equal;   // how the player's days compare with these
    bool IsReady() const override;
};

class TrackerSessionEvent : public TrackerEvent {
 public:
    int sessions = 0;
    ComparerType comparer = ComparerType::Equal;
    bool IsReady() const override;
};
class TrackerSessionOnRegDayEvent : public TrackerSessionEvent, public RegistrationDays {
 public:
    bool IsReady() const override { return TrackerSessionEvent::IsReady() && IsNow(); }
};

class TrackerPurchaseEvent : public TrackerEvent {
 public:
    int purchases = 0;
    ComparerType comparer = ComparerType::Equal;
    bool IsReady() const override;
};

class TrackerLevelEvent : public TrackerEvent {   // it has ended, however
 public:
    LevelCondition level;
    bool IsReady() const override;
};
class TrackerLevelOnRegDayEvent : public TrackerLevelEvent, public RegistrationDays {
 public:
    bool IsReady() const override { return TrackerLevelEvent::IsReady() && IsNow(); }
};

class TrackerFacebookLoginEvent : public TrackerEvent {
 public:
    int logins = 0;
    bool IsReady() const override;
};
class TrackerTutorialCompletedEvent : public TrackerEvent {
 public:
    std::string tutorialKey;
    bool IsReady() const override;
};
class TrackerUseBusinessEvent : public TrackerEvent {
 public:
    std::string businessName;
    bool IsReady() const override;
};

}   // namespace VostrelTracker
