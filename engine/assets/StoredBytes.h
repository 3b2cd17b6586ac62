#pragma once

#include <cstddef>
#include <memory>
#include <utility>

class ContentSource;

// A file of a bundle that is read when somebody needs its bytes, on any thread and as often as he likes. It holds on to
// its source, so the bundle may be unloaded.
class StoredBytes {
 public:
    StoredBytes() = default;
    StoredBytes(std::shared_ptr<const ContentSource> source, size_t index) : source(std::move(source)), index(index) {}
    explicit operator bool() const { return source != nullptr; }

    size_t Size() const;
    void ReadInto(void* bytes) const;   // throws std::runtime_error

 private:
    std::shared_ptr<const ContentSource> source;
    size_t index = 0;
};
