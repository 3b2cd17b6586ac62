#pragma once

// All missing hearts, for coins.
struct HeartRefill {
    static int Price();
    static bool Buy();   // false: too few coins
};
