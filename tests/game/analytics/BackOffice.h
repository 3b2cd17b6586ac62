#pragma once

#include <initializer_list>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Json.h"
#include "game/analytics/backoffice/Analytics.h"
#include "game/analytics/backoffice/EventParams.h"
#include "game/analytics/backoffice/SerializeHelper.h"
#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"
#include "tests/game/Game.h"

// A game whose back office writes down what it hears.
struct HeardGame : Game {
    struct Heard {
        std::string name;
        Json event;
        bool isOfSessionBefore;
    };
    std::vector<Heard> events;

    explicit HeardGame(const Content& changed = {}) : Game(changed) {
        Backoffice::Analytics::OnEvent->Add([this](const Backoffice::EventParams& event, bool isOfSessionBefore) {
            events.push_back({event.event_name, Json::Parse(Backoffice::SerializeHelper::ToJson(event)), isOfSessionBefore});
        });
    }
    VostrelBackofficeAnalyticsController& Office() const { return *VostrelBackofficeAnalyticsController::Instance(); }

    std::string Names() const {
        std::string names;
        for (const Heard& heard : events) names += (names.empty() ? "" : " ") + heard.name;
        return names;
    }
    // The last one of its kind.
    const Heard& Last(const std::string& name) const {
        for (size_t i = events.size(); i-- > 0;)
            if (events[i].name == name) return events[i];
        FAIL("the back office has not heard of ", name);
        return events.front();
    }
    using Members = std::initializer_list<std::pair<const char*, Json>>;
    void Expect(const std::string& name, Members members) const {
        const Json& event = Last(name).event;
        for (const auto& [member, value] : members) {
            CAPTURE(name);
            CAPTURE(member);
            CHECK(event.Has(member));
            CHECK(event[member].Write() == value.Write());   // a number is not its text
        }
    }
};
