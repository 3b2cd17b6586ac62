#pragma once

#include <memory>
#include <utility>

// Keeps a counter raised for as long as it lives. What a routine holds is let go however it ends.
class [[nodiscard]] BusyHold {
 public:
    BusyHold() = default;
    BusyHold(BusyHold&& other) noexcept : counter(std::move(other.counter)) {}
    BusyHold& operator=(BusyHold&& other) noexcept {
        std::swap(counter, other.counter);
        return *this;
    }
    ~BusyHold() { Release(); }

    void Release() {
        if (counter) --*std::exchange(counter, nullptr);
    }
    explicit operator bool() const { return counter != nullptr; }

 private:
    friend class BusyCounter;
    explicit BusyHold(std::shared_ptr<int> counter) : counter(std::move(counter)) { ++*this->counter; }
    std::shared_ptr<int> counter;
};

// How many hold something: the board's time, a chip, a cell. It changes through holds alone, so it is never below 0,
// and a hold may outlive what it held.
class BusyCounter {
 public:
    operator int() const { return count ? *count : 0; }
    BusyHold Hold() {
        if (!count) count = std::make_shared<int>(0);
        return BusyHold(count);
    }
    void Reset() { count = nullptr; }   // older holds count for nothing from now on

 private:
    std::shared_ptr<int> count;   // none before the first hold
};
