#pragma once

namespace Shop {

// Of what the park sells and trains.
enum class Status { unlocked = 0, locked = 1, bought = 2 };

}   // namespace Shop
