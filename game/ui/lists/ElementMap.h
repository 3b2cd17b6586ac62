#pragma once

#include <map>
#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

// Elements by their keys, in the order in which they were added; a new one takes the place that was left last.
template <class Key, class Element>
class ElementMap {
 public:
    using Entry = std::pair<Key, Element>;

    size_t Count() const { return places.size(); }
    bool Contains(const Key& key) const { return places.contains(key); }
    const Element& At(const Key& key) const {
        auto found = places.find(key);
        if (found == places.end()) throw std::out_of_range("there is no element with this key");
        return entries[found->second]->second;
    }
    void Add(const Key& key, Element element) {
        if (Contains(key)) throw std::invalid_argument("there is an element with this key already");
        size_t place = entries.size();
        if (left.empty()) entries.emplace_back();
        else place = left.back(), left.pop_back();
        entries[place] = Entry(key, std::move(element));
        places[key] = place;
    }
    void Remove(const Key& key) {
        auto found = places.find(key);
        if (found == places.end()) return;
        entries[found->second].reset();
        left.push_back(found->second);
        places.erase(found);
    }
    void Clear() { entries.clear(), left.clear(), places.clear(); }

    std::vector<Entry> All() const {
        std::vector<Entry> all;
        for (auto& entry : entries)
            if (entry) all.push_back(*entry);
        return all;
    }

 private:
    std::vector<std::optional<Entry>> entries;
    std::vector<size_t> left;
    std::map<Key, size_t> places;
};
