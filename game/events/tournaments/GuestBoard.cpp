/*
 * Answers the cup requests on the device, from a seed, the clock and two texts in the preferences.
 * Open hooks Answer into GameServerAPI, and Answer chooses by path. Cups of a kind are numbered
 * from their first day, and kind and number make the id under which the player's points are kept.
 * The list of guests is computed anew for each question and not stored; the player's place and the
 * boards both come from GetRows, so they agree.
 */
#include "game/events/tournaments/GuestBoard.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Describe.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Preferences.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/core/DateTimeUtils.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/online/server/GameServerAPI.h"

using namespace Tournaments;

DESCRIBE(GuestBoard) {
    type.Base<Asset>();
    type.Fields<&GuestBoard::seed, &GuestBoard::names, &GuestBoard::cups>();
}
DESCRIBE(GuestBoard::Cup) {
    type.Fields<&GuestBoard::Cup::type, &GuestBoard::Cup::days, &GuestBoard::Cup::firstDay, &GuestBoard::Cup::guests,
                &GuestBoard::Cup::mostScores>();
}

void GuestBoard::Open() {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    auto* board = bundles ? bundles->GetSettingsAsset<GuestBoard>("settings", "", "GuestBoard") : nullptr;
    if (!board) return;
    // Once the board is gone this gives an empty text, the same as for a path that it doesn't
    // know.
    GameServerAPI::Local = [board = Ref(board)](const std::string& path, const std::string& body) {
        return board ? board->Answer(path, body) : std::string();
    };
}

// --- the cups, by number

static int LengthOf(const GuestBoard::Cup& cup) { return cup.days * DateTimeUtils::SECONDS_IN_DAY; }
// Counted in whole days: with firstDay 4 and days 7, cup 2 starts on day 4 + 2 * 7 = 18.
static int StartOf(const GuestBoard::Cup& cup, int number) { return cup.firstDay * DateTimeUtils::SECONDS_IN_DAY + number * LengthOf(cup); }
// The division drops the remainder: ten days after the first start, a cup of seven days is at
// number 1. The days must not be 0.
static int CurrentOf(const GuestBoard::Cup& cup) { return (DateTimeUtils::GetCurrentTime() - StartOf(cup, 0)) / LengthOf(cup); }
static std::string IdOf(const GuestBoard::Cup& cup, int number) { return fmt::format("{}-{}", cup.type, number); }

// The player's points by the ids of his cups.
static Json ReadScores() { return Json::Parse(World::Current().Part<Preferences>().GetText("GuestBoard", "{}")); }
static void WriteScores(const Json& scores) { World::Current().Part<Preferences>().SetText("GuestBoard", scores.Write()); }

// Who sets his clock back finds the same cup again, but no second reward.
static constexpr size_t kLettersOfTaken = 500;   // some forty cups
static std::string ReadTaken() { return World::Current().Part<Preferences>().GetText("GuestBoardTaken"); }
static void RememberTaken(const std::string& id) {
    // The newest id goes in front, so the cut drops the oldest. An id that is cut at the end has
    // lost its space and is no longer found.
    World::Current().Part<Preferences>().SetText("GuestBoardTaken", (id + " " + ReadTaken()).substr(0, kLettersOfTaken));
}

// --- who takes part

// Of the most points that there are to get: half the guests stay below a twentieth, and a few come near to all.
static float ShareOf(float luck) { return 0.08f * luck + 0.92f * std::pow(luck, 8.f); }

// Everybody begins with nothing, and some are earlier than others.
std::vector<GuestBoard::Row> GuestBoard::GetRows(const Cup& cup, int number, int playerScore) const {
    // The same seed, number and length give the same guests at every call. That holds only while
    // the draws below keep their number and order; one more draw would change everybody after it.
    // The length keeps cups of different kinds with the same number apart.
    Random lot(static_cast<uint64_t>(seed) * 1'000'003 + static_cast<uint64_t>(number) * 101 + static_cast<uint64_t>(cup.days));
    // Stays at 1 after the end, so a cup that is over keeps its final points however late it is
    // asked for.
    const float gone = std::clamp(static_cast<float>(DateTimeUtils::GetCurrentTime() - StartOf(cup, number)) / static_cast<float>(LengthOf(cup)), 0.f, 1.f);
    std::vector<std::string> left = names;
    // The player has to go in first, since the stable sort below leaves equal scores in this
    // order.
    std::vector<Row> rows{{Language::Get("Tournament.You", ::Constants::LOCALIZATION_SHEET_TOURNAMENTS), playerScore, true}};
    // A drawn name is taken out, so none is drawn twice. When the names run out there are fewer
    // guests: ten wanted and six names make six.
    for (int i = 0; i < cup.guests && !left.empty(); ++i) {
        const auto name = left.begin() + lot.Below(static_cast<int>(left.size()));
        const float luck = lot.Value(), haste = lot.Between(0.6f, 1.6f);
        // With mostScores 1000 and luck 0.5 the share is about 0.044, so some 43 points in the
        // end. Halfway, a haste of 1 gives half of that, 0.6 about two thirds and 1.6 about one
        // third.
        const float scores = static_cast<float>(cup.mostScores) * ShareOf(luck) * std::pow(gone, haste);
        // Rounds down to a multiple of five: 21.8 becomes 20.
        rows.push_back({*name, static_cast<int>(scores / 5) * 5});
        left.erase(name);
    }
    std::ranges::stable_sort(rows, std::greater(), &Row::score);   // of equals the player is the first
    return rows;
}

// --- what the server would say

Json GuestBoard::GetTournament(const Cup& cup, int number, int playerScore) const {
    const auto rows = GetRows(cup, number, playerScore);
    Json tournament = Json::Object();
    tournament.Set("id", IdOf(cup, number));
    tournament.Set("type", cup.type);
    tournament.Set("st", number < CurrentOf(cup) ? "end" : "active");
    tournament.Set("n", static_cast<int>(std::ranges::find(rows, true, &Row::isPlayer) - rows.begin()) + 1);
    tournament.Set("s", playerScore);
    // A cup ends in the second in which the next one starts.
    tournament.Set("et", StartOf(cup, number + 1));
    return tournament;
}

// Those that ended wait here until their rewards are taken.
Json GuestBoard::GetTournaments() const {
    const Json scores = ReadScores();
    const std::string taken = ReadTaken();
    Json all = Json::List();
    for (const Cup& cup : cups) {
        const int current = CurrentOf(cup);
        for (const Json& past : scores) {
            if (!past.name.starts_with(cup.type + "-")) continue;
            // Skips the kind and the dash: "week-12" gives 12.
            const int number = std::atoi(past.name.c_str() + cup.type.size() + 1);
            // The space belongs to the search: "day-1 " isn't found in "day-12 ", while "day-1"
            // would be.
            if (number < current && taken.find(past.name + " ") == std::string::npos) all.Add(GetTournament(cup, number, past.AsInt()));
        }
        // The running cup is told even when the player has no points in it yet.
        all.Add(GetTournament(cup, current, scores[IdOf(cup, current)].AsInt()));
    }
    return all;
}

Json GuestBoard::GetBoards() const {
    const Json scores = ReadScores();
    Json boards = Json::List();
    for (const Cup& cup : cups) {
        const int current = CurrentOf(cup);
        Json list = Json::List();
        for (const Row& row : GetRows(cup, current, scores[IdOf(cup, current)].AsInt())) {
            // The rows come sorted, so the place is the number of entries so far plus one. It also
            // serves as id, which is therefore unique only within one list.
            const int rank = static_cast<int>(list.Size()) + 1;
            Json entry = Json::Object();
            entry.Set("id", rank);
            entry.Set("rank", rank);
            entry.Set("name", row.name);
            entry.Set("score", row.score);
            entry.Set("mine", row.isPlayer);
            list.Add(std::move(entry));
        }
        Json board = Json::Object();
        board.Set("type", cup.type);
        board.Set("id", IdOf(cup, current));
        // Has to be read before the list is moved away in the next line.
        board.Set("totalCount", static_cast<int>(list.Size()));
        board.Set("list", std::move(list));
        boards.Add(std::move(board));
    }
    return boards;
}

// Cups that won nothing are forgotten when he has played in eight later ones of their kind, not by a clock that may be wrong.
void GuestBoard::AddScore(const std::string& id, int score) const {
    constexpr int kRemembered = 8;
    Json scores = ReadScores();
    scores.Set(id, scores[id].AsInt() + score);
    // The kind includes its dash, "week-" from "week-12", so cups of other kinds aren't counted.
    const auto isOfItsKind = [kind = id.substr(0, id.find('-') + 1)](const Json& cup) { return cup.name.starts_with(kind); };
    // One call adds at most one id, so removing one is enough to get back to eight. The name is
    // copied first because it belongs to the entry that goes.
    if (std::ranges::count_if(scores, isOfItsKind) > kRemembered) scores.Remove(std::string(std::ranges::find_if(scores, isOfItsKind)->name));
    WriteScores(scores);
}

std::string GuestBoard::Answer(const std::string& path, const std::string& body) const {
    const Json question = Json::Parse(body);
    Json answer = Json::Object();
    answer.Set("status", GameServerResponseStatuses::STATUS_OK);
    if (path == ConstantsNetwork::TOURNAMENT_LEADER_BOARD) {
        answer.Set("data", GetBoards());
    } else if (path == ConstantsNetwork::TOURNAMENT_FINISH) {
        // Both steps are needed: without its points the cup is no longer listed among the ended
        // ones, and the remembered id keeps it out if points are written under it again.
        Json scores = ReadScores();
        scores.Remove(question["id"].AsText());
        WriteScores(scores);
        RememberTaken(question["id"].AsText());
        Json taken = Json::Object();
        taken.Set("id", question["id"].AsText());
        taken.Set("st", "taken");
        answer.Set("data", std::move(taken));
    } else if (path == ConstantsNetwork::TOURNAMENT_SCORE || path == ConstantsNetwork::TOURNAMENT_SCORE_BY_ID ||
               path == ConstantsNetwork::TOURNAMENTS_GET_TOURNAMENTS) {
        // A plain score counts for the running cup of every kind, one with an id for that cup
        // alone. All three paths then answer with the full list, so the places already include the
        // new points.
        if (path == ConstantsNetwork::TOURNAMENT_SCORE)
            for (const Cup& cup : cups) AddScore(IdOf(cup, CurrentOf(cup)), question["add"].AsInt());
        if (path == ConstantsNetwork::TOURNAMENT_SCORE_BY_ID) AddScore(question["userTournamentId"].AsText(), question["add"].AsInt());
        answer.Set("data", GetTournaments());
    } else {
        return {};
    }
    return answer.Write();
}
