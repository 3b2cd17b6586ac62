#pragma once

// Codes that players are told elsewhere; each brings its present once. The publisher takes a code off his list with the
// answer, so what it brings is written down in the same moment, and stays there until it is in the save file.
struct GiftCodes {
    static void Ask();          // the player for one
    static void StartGiving();  // first what an earlier run did not live to give
};
