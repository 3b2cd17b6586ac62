#include "game/publisher/sdkproxy/Snowflake.h"

#include <stdexcept>

#include "engine/scene/World.h"

using Pelko::Snowflake;

Snowflake& Snowflake::Instance() { return World::Current().Part<Snowflake>(); }

void Snowflake::Snowflakes(int64_t newMachineId, int64_t newDatacenterId) {
    if (newMachineId >= 1 << machineIdBits) throw std::invalid_argument("机器码ID非法");
    if (newMachineId >= 0) machineId = newMachineId;
    if (newDatacenterId >= 1 << datacenterIdBits) throw std::invalid_argument("数据中心ID非法");
    if (newDatacenterId >= 0) datacenterId = newDatacenterId;
}

int64_t Snowflake::GetTimestamp() const { return world.clock.utcMilliseconds(); }
int64_t Snowflake::GetNextTimestamp(int64_t lastTimestamp) const {
    int64_t now = GetTimestamp();
    while (now == lastTimestamp) now = GetTimestamp();
    return now;
}

int64_t Snowflake::NextId() {
    std::lock_guard guard(syncRoot);
    int64_t now = GetTimestamp();
    sequence = now == lastTimestamp ? (sequence + 1) & ((1 << sequenceBits) - 1) : 0;
    if (now == lastTimestamp && sequence == 0) now = GetNextTimestamp(lastTimestamp);   // so many in one millisecond
    if (now < lastTimestamp) throw std::runtime_error("时间戳比上一次生成ID时时间戳还小，故异常");
    lastTimestamp = now;
    return (((now - twepoch) << datacenterIdBits | datacenterId) << machineIdBits | machineId) << sequenceBits | sequence;
}
