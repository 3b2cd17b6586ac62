#pragma once

#include <memory>
#include <utility>

// Keeps a busy counter of the session raised for as long as it lives. What a routine holds is let go however it ends.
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

// How many processes of a kind run on the board. It changes through holds alone, so it is never below 0.
class BusyCounter {
 public:
    operator int() const { return *count; }
    BusyHold Hold() { return BusyHold(count); }
    void Reset() { count = std::make_shared<int>(0); }   // older holds count for nothing from now on

 private:
    std::shared_ptr<int> count = std::make_shared<int>(0);
};
