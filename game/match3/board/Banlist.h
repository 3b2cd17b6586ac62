#pragma once

#include <algorithm>
#include <vector>

// Items that others leave alone for a while: cells at which a rocket aims already.
template <class T>
class Banlist {
 public:
    void Ban(const T& item) { _banlist.push_back(item); }
    void Unban(const T& item) {
        auto found = std::find(_banlist.begin(), _banlist.end(), item);
        if (found != _banlist.end()) _banlist.erase(found);
    }
    bool Baned(const T& item) const { return std::find(_banlist.begin(), _banlist.end(), item) != _banlist.end(); }
    void Clear() { _banlist.clear(); }

 private:
    std::vector<T> _banlist;
};
