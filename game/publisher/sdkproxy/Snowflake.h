#pragma once

#include <cstdint>
#include <mutex>

class World;

namespace Pelko {

// Numbers that nobody else has: the time, who made it, and a counter. Any thread may ask. Spare.
class Snowflake {
 public:
    static constexpr int64_t twepoch = 687'888'001'020;   // milliseconds since 1970, from which the time counts
    static constexpr int machineIdBits = 5, datacenterIdBits = 5, sequenceBits = 12;

    explicit Snowflake(World& world) : world(world) {}
    static Snowflake& Instance();   // asked on the main thread

    void Snowflakes(int64_t machineId, int64_t datacenterId = -1);   // below zero: as it was; throws above 31
    int64_t NextId();                                                // throws when the clock went back

 private:
    int64_t GetTimestamp() const;
    int64_t GetNextTimestamp(int64_t lastTimestamp) const;

    World& world;
    std::mutex syncRoot;
    int64_t machineId = 0, datacenterId = 0, sequence = 0, lastTimestamp = -1;
};

}   // namespace Pelko
