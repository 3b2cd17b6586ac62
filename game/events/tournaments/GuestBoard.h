#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

class Json;

namespace Tournaments {

// Where there is no server, the park's guests take part in the cups. They are made up from a seed, the same ones for the
// same day, and collect points while it goes by. This answers as the server would, on the same way; what the player has
// reached stands in the preferences until he has taken his reward.
class GuestBoard : public Asset {
 public:
    struct Cup {
        std::string type;      // "day", "week" or "month"
        int days = 1;
        int firstDay = 0;      // when the first one began, in days since 1970
        int guests = 0;
        int mostScores = 0;    // nearly what the best guest has in the end
    };
    int seed = 0;
    std::vector<std::string> names;
    std::vector<Cup> cups;

    static void Open();        // listens from now on
    std::string Answer(const std::string& path, const std::string& body) const;   // empty: not its business

 private:
    struct Row {
        std::string name;
        int score = 0;
        bool isPlayer = false;
    };
    std::vector<Row> GetRows(const Cup& cup, int number, int playerScore) const;   // the best first
    Json GetTournament(const Cup& cup, int number, int playerScore) const;
    Json GetTournaments() const;
    Json GetBoards() const;
    void AddScore(const std::string& id, int score) const;
};

}   // namespace Tournaments
