#pragma once

// A live event in which players compete by the levels that they win.
struct TournamentEventItem {
    enum class TournamentType { day = 0, week = 1, month = 2 };
    enum class TournamentStatus { active = 0, end = 1, taken = 2 };
};
