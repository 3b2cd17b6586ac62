#pragma once

#include <string>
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
    std::string Member(const std::string& name, const std::string& member) const { return Last(name).event[member].AsText(); }
    // All of these members, as they are written: a number is not its text.
    void Expect(const std::string& name, const std::string& members) const {
        std::string mistake;
        const Json expected = Json::Parse(members, &mistake);
        REQUIRE(mistake == "");
        const Json& event = Last(name).event;
        for (const Json& member : expected) {
            CAPTURE(name);
            CAPTURE(member.name);
            CHECK(event.Has(member.name));
            CHECK(event[member.name].Write() == member.Write());
        }
    }
};
