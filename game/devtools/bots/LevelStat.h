#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "game/core/MonoSingleton.h"

class Json;

// How the bot did in each level: a record for every game that it completed. They are gone with their scene.
class LevelStat : public MonoSingleton<LevelStat> {
 public:
    struct CollectProgress {   // a goal at the end
        int id = 0, need = 0, collected = 0;
        static Json SerializeToJson(const CollectProgress& goal);
        static CollectProgress DeserializeFromJson(const Json& json);
    };
    struct LevelProgress {
        int moves = 0, movesLimit = 0;   // that it used, that it was given
        std::vector<CollectProgress> collectData;
        static Json SerializeToJson(const LevelProgress& game);
        static LevelProgress DeserializeFromJson(const Json& json);
    };
    struct LevelData {
        int level = 0;
        std::vector<LevelProgress> progress;
        static Json SerializeToJson(const LevelData& level);
        static LevelData DeserializeFromJson(const Json& json);
    };
    using Results = std::map<int, std::vector<LevelProgress>>;   // by level, oldest first

    std::string filepath = "levelstat.txt";
    Results currData;

    void AddDataForLevel(int level, LevelProgress game) { currData[level].push_back(std::move(game)); }
    void RemoveDataForLevel(int level) { currData.erase(level); }
    const std::vector<LevelProgress>* GetDataForLevel(int level) const;   // none without results

    // No file is kept so far.
    void LoadCurrent() { currData = ReadData(filepath); }   // spare
    void SaveCurrent() const { WriteData(currData, filepath); }
    static Results ReadData(const std::string& /*path*/) { return {}; }
    static void WriteData(const Results& /*results*/, const std::string& /*path*/) {}
};
