#include "game/story/people/WaypointPathfinder.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(WaypointData::AnimationType) {
    type.Value("Bool", WaypointData::AnimationType::Bool);
    type.Value("Trigger", WaypointData::AnimationType::Trigger);
    type.Value("Teleport", WaypointData::AnimationType::Teleport);
}
DESCRIBE(WaypointData) {
    type.Fields<&WaypointData::nodeName, &WaypointData::_position, &WaypointData::inAnimation,
                &WaypointData::animationPlayType, &WaypointData::playTime, &WaypointData::neighbors_id>();
}
DESCRIBE(WaypointPathfinder::WaypointMethod) {
    type.Value("ExactPosition", WaypointPathfinder::WaypointMethod::ExactPosition);
    type.Value("ClosestWaypoint", WaypointPathfinder::WaypointMethod::ClosestWaypoint);
}
DESCRIBE(WaypointPathfinder) {
    type.Base<Asset>();
    type.Fields<&WaypointPathfinder::Map, &WaypointPathfinder::ways, &WaypointPathfinder::SearchMethod>();
    type.AfterReading(&WaypointPathfinder::WhenRead);
}

// --- the map

void WaypointPathfinder::WhenRead() {
    for (size_t i = 0; i < Map.size(); ++i) {
        Map[i].ID = static_cast<int>(i);
        if (!Map[i].nodeName.empty() && !NamedNodes.emplace(Map[i].nodeName, Map[i].ID).second)
            Log::Error("WaypointNode with name \"{}\" already exists.", Map[i].nodeName);
    }
    for (auto& way : ways)
        for (size_t i = 1; i < way.size(); ++i) Join(way[i - 1], way[i]);
    for (WaypointData& point : Map) {
        const size_t lost = std::erase_if(point.neighbors_id, [&](int id) { return id < 0 || id >= static_cast<int>(Map.size()); });
        if (lost || point.neighbors_id.empty()) Log::Error("{}: no way leads to waypoint {} '{}'", name, point.ID, point.nodeName);
    }
    records.resize(Map.size());
}

void WaypointPathfinder::Join(const std::string& from, const std::string& to) {
    auto a = NamedNodes.find(from), b = NamedNodes.find(to);
    if (a == NamedNodes.end() || b == NamedNodes.end()) return Log::Error("{}: there is no waypoint '{}'", name, a == NamedNodes.end() ? from : to);
    auto link = [this](int one, int other) {
        auto& neighbors = Map[static_cast<size_t>(one)].neighbors_id;
        if (std::find(neighbors.begin(), neighbors.end(), other) == neighbors.end()) neighbors.push_back(other);
    };
    link(a->second, b->second);
    link(b->second, a->second);
}

Vec3 WaypointPathfinder::GetNamedPoint(std::string_view pointName) const {
    auto found = NamedNodes.find(pointName);
    if (found == NamedNodes.end()) throw std::runtime_error("Not found point " + std::string(pointName));
    return Map[static_cast<size_t>(found->second)]._position;
}

WaypointData* WaypointPathfinder::FindClosestNode(Vec3 position) {
    auto distance = [&](const WaypointData& point) { return (point._position - position).SquaredLength(); };
    auto nearest = std::min_element(Map.begin(), Map.end(), [&](auto& a, auto& b) { return distance(a) < distance(b); });
    return nearest == Map.end() ? nullptr : &*nearest;
}

void WaypointPathfinder::UnlockPoint(Vec3 position) {
    if (WaypointData* point = FindClosestNode(position)) point->locked = false;
}

// --- the search

WaypointPathfinder::Path WaypointPathfinder::FindPath(Vec3 start, Vec3 end) {
    Path path;
    TryFindPath(start, end, path, false);
    return path;
}

bool WaypointPathfinder::TryFindPath(Vec3 start, Vec3 end, Path& path, bool ignoreLock) {
    path.clear();
    WaypointData* first = FindClosestNode(start);
    WaypointData* last = FindClosestNode(end);
    if (!first) return false;
    if (first != last) first->locked = false;   // whoever stood there leaves
    if (!ignoreLock && last->locked) return false;

    std::fill(records.begin(), records.end(), Record{});
    heap.clear();
    Open(first->ID, -1, 0, 0);
    while (!heap.empty()) {
        const int id = PopLowest();
        if (id == last->ID) {
            Write(path, id, start, end);
            if (!ignoreLock) last->locked = true;
            return true;
        }
        LookAround(id, last->_position);
    }
    return false;
}

void WaypointPathfinder::LookAround(int id, Vec3 end) {
    const WaypointData& here = Map[static_cast<size_t>(id)];
    for (int next : here.neighbors_id) {
        const Vec3 place = Map[static_cast<size_t>(next)]._position;
        const float fromStart = records[static_cast<size_t>(id)].fromStart + Distance(here._position, place);
        Record& record = records[static_cast<size_t>(next)];
        if (record.state == Record::State::Unknown) {
            Open(next, id, fromStart, Distance(end, place));
        } else if (record.state == Record::State::Open && record.fromStart > fromStart) {
            record.parent = id;
            record.fromStart = fromStart;
            heap[record.heapIndex].estimate = fromStart + record.toEnd;
            SiftUp(record.heapIndex);
        }
    }
}

// Whoever is past the first waypoint already does not turn back to it.
void WaypointPathfinder::Write(Path& path, int last, Vec3 start, Vec3 end) const {
    for (int id = last; id >= 0; id = records[static_cast<size_t>(id)].parent) {
        const WaypointData& point = Map[static_cast<size_t>(id)];
        path.push_back({point._position, &point});
    }
    std::reverse(path.begin(), path.end());
    if (SearchMethod == WaypointMethod::ExactPosition) path.push_back({end});
    if (path.size() >= 2 && Distance(path[1].position, start) < Distance(path[0].position, path[1].position)) path.erase(path.begin());
}

void WaypointPathfinder::Open(int id, int parent, float fromStart, float toEnd) {
    records[static_cast<size_t>(id)] = {Record::State::Open, parent, fromStart, toEnd, heap.size()};
    heap.push_back({id, fromStart + toEnd});
    SiftUp(heap.size() - 1);
}

int WaypointPathfinder::PopLowest() {
    const int id = heap.front().id;
    SwapEntries(0, heap.size() - 1);
    heap.pop_back();
    SiftDown();
    records[static_cast<size_t>(id)].state = Record::State::Closed;
    return id;
}

void WaypointPathfinder::SwapEntries(size_t a, size_t b) {
    std::swap(heap[a], heap[b]);
    records[static_cast<size_t>(heap[a].id)].heapIndex = a;
    records[static_cast<size_t>(heap[b].id)].heapIndex = b;
}

void WaypointPathfinder::SiftUp(size_t index) {
    for (size_t parent; index > 0 && heap[index].estimate < heap[parent = (index - 1) / 2].estimate; index = parent) SwapEntries(index, parent);
}

void WaypointPathfinder::SiftDown() {
    for (size_t index = 0;;) {
        size_t child = 2 * index + 1;
        if (child >= heap.size()) return;
        if (child + 1 < heap.size() && heap[child + 1].estimate < heap[child].estimate) ++child;
        if (heap[index].estimate <= heap[child].estimate) return;
        SwapEntries(index, child);
        index = child;
    }
}
