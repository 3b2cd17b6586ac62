#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

// What is on when there is no server to say so. Days are counted from 1970 and begin again after each period.
class EventCalendar : public Asset {
 public:
    struct Entry {
        std::string id;
        int firstDay = 0, lastDay = 0;   // of the period
        std::string end;                 // "2037-12-31": it is always on
    };
    int period = 60;
    std::vector<Entry> events;

    std::string GetList(int now) const;   // as a server writes it
};
