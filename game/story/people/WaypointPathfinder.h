#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"

// A place on the paths of the park. Whoever is about to stop there locks it, so that nobody else does.
struct WaypointData {
    enum class AnimationType { Bool = 0, Trigger = 1, Teleport = 2 };

    std::string nodeName;                       // empty: it only lies on the way
    Vec3 _position;                             // on the map; the third number is the height above the ground
    std::string inAnimation;                    // played by everybody who comes by
    AnimationType animationPlayType = AnimationType::Trigger;
    float playTime = 1;
    std::vector<int> neighbors_id;
    int ID = 0;                                 // its place in the list
    bool locked = false;
};

// A step of somebody's way: a waypoint, or a bare point that rounds a corner.
struct Waypoint {
    Vec3 position;
    const WaypointData* node = nullptr;

    bool IsAnimated() const { return node && !node->inAnimation.empty(); }
};

// The paths of a part of the park, on which its people and animals walk.
//   {"type": "WaypointPathfinder",
//    "Map": [{"nodeName": "gate", "_position": [4, 6]}, {"nodeName": "lake", "_position": [30, 16]}],
//    "ways": [["gate", "lake"]]}
class WaypointPathfinder : public Asset {
 public:
    using Path = std::vector<Waypoint>;
    static constexpr const char* STORY = "characters/ways/park";          // the ways of all whom the story knows
    enum class WaypointMethod { ExactPosition = 0, ClosestWaypoint = 1 };   // where a way ends

    std::vector<WaypointData> Map;
    std::vector<std::vector<std::string>> ways;   // each joins the waypoints that it names, in both directions
    WaypointMethod SearchMethod = WaypointMethod::ClosestWaypoint;

    // From the waypoint nearest to the start to the one nearest to the end. False when there is no way, or when somebody
    // has locked its end; locks on the way do not matter. A way that respects locks locks its end.
    bool TryFindPath(Vec3 start, Vec3 end, Path& path, bool ignoreLock);
    Path FindPath(Vec3 start, Vec3 end);
    bool HasNamedPoint(std::string_view name) const { return NamedNodes.contains(name); }
    Vec3 GetNamedPoint(std::string_view name) const;   // an error when there is none
    void UnlockPoint(Vec3 position);                   // the nearest one
    WaypointData* FindClosestNode(Vec3 position);      // of two as near the first; none on an empty map

 private:
    friend struct Description;
    void WhenRead();
    void Join(const std::string& from, const std::string& to);

    // What the search knows of a waypoint, and the heap of those that it looks at next: the smallest estimate on top, of
    // equal ones whoever was there first.
    struct Record {
        enum class State { Unknown, Open, Closed } state = State::Unknown;
        int parent = -1;
        float fromStart = 0, toEnd = 0;
        size_t heapIndex = 0;
    };
    struct HeapEntry {
        int id;
        float estimate;
    };
    void Open(int id, int parent, float fromStart, float toEnd);
    int PopLowest();
    void SiftUp(size_t index);
    void SiftDown();
    void SwapEntries(size_t a, size_t b);
    void LookAround(int id, Vec3 end);
    void Write(Path& path, int last, Vec3 start, Vec3 end) const;

    std::map<std::string, int, std::less<>> NamedNodes;
    std::vector<Record> records;
    std::vector<HeapEntry> heap;
};
