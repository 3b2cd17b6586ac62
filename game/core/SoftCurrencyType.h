#pragma once

// What the player collects and spends. Saves hold the numbers; from 1000 on they belong to live events.
enum class SoftCurrencyType {
    Stars = 0,
    Coins = 1,
    Materials = 2,
    Food = 3,
    Hallowen = 1000,
    NewYear2017 = 1001,
    BrambuBirthday = 1002,
};
