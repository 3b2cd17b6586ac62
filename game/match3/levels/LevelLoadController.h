#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/core/PlayedLevel.h"
#include "game/match3/levels/LevelsBalance.h"

struct FieldData;
struct LevelsScheme;

// Finds the field of the chosen level, its row in the balance table and the variant for this player, and starts the board.
class LevelLoadController : public MonoSingleton<LevelLoadController>, public PlayedLevel {
 public:
    struct ABTestVariant {
        int id = 0;   // its place among the variants
        std::string filename;
    };

    bool AutoLoad = false;   // the player's next level, as soon as the scene runs

    static inline WorldValue<int> loadedLevelNum;

    // Of the level loaded last. Each is none when there is no such thing.
    static inline WorldValue<std::shared_ptr<const FieldData>> currFieldData;
    static inline WorldValue<std::shared_ptr<LevelBalance>> currLevelBalance;   // the row itself, not a copy
    static inline WorldValue<std::string> CurrentABGroupId;
    static inline WorldValue<std::optional<ABTestVariant>> CurrentABVariant;
    static bool IsABTestLevel() { return !CurrentABGroupId->empty() && CurrentABVariant.Get(); }
    static const LevelBalanceGroup* CurrLevelBalanceGroup();
    static int GetCoins(int levelNum);      // that a level of the main story pays

    static void EnterLevel(int levelNum);   // loads it and brings its board in
    static void LoadLevel(int levelNum);
    static void LoadLevel(std::shared_ptr<const FieldData> fieldData);
    static void LoadCurrLevel() { LoadLevel(loadedLevelNum); }

    // Levels that somebody tries out take the place of those with their numbers in the main story, until the game ends.
    struct TriedLevel {
        std::shared_ptr<const FieldData> field;
        std::shared_ptr<LevelBalance> balance;
    };
    static inline WorldValue<std::map<int, TriedLevel>> triedLevels;

    // Any level of the main story has its number here; on the other tracks it is always the chosen one. Finds the level
    // anew, with a new draw among its variants, and sets all of the above.
    static std::shared_ptr<const FieldData> GetFieldData(int levelNum);
    static std::optional<ABTestVariant> GetABTestVariant(::Match3Type groupType, std::string_view groupKey, std::string_view abTestGroupId,
                                                         std::string_view levelKey);

    // What a level wants, in the order of its windows: the words for it, the goal, how many.
    using LevelTasks = std::vector<std::pair<std::string, std::pair<int, int>>>;
    static LevelTasks GetLevelTasks(int levelNum);
    // To look at another level: when this ends, the one that was loaded is there again.
    class Glance;

    // --- the level creator keeps files of its own
    static std::shared_ptr<const FieldData> GetCreatorFieldData(int levelNum);
    static bool SaveFieldData(const FieldData& fieldData, int levelNumber);   // false when a file could not be written
    static bool SaveLevelBalanceData(int levelNumber);

    void WhenStarted() override;

 private:
    struct Address {
        ::Match3Type type;
        std::string key;
        int level;
        bool operator==(const Address&) const = default;
    };
    static Address GetAddress();
    static Address GetNumbered(int levelNum);
    static const TriedLevel* FindTried(const Address& address);
    static void ChooseVariant(const Address& address, std::string& name);
    static void FindBalance(const Address& address, const std::string& name);
    static constexpr int kMostDeals = 20;
    static void BuildBoard(const FieldData& fieldData);
    static void ShowLevel(int levelNum);
    static void LeaveEmptyScene();
    static std::shared_ptr<LevelsBalance> CreatorBalance();

    static inline WorldValue<std::optional<Address>> loadedAddress;
    static const std::shared_ptr<LevelsBalance>& Balance();
    static inline WorldValue<std::shared_ptr<LevelsBalance>> _levelsBalance, _creatorBalance;
    static inline WorldValue<std::shared_ptr<LevelsScheme>> _scheme;
};

class LevelLoadController::Glance {
 public:
    Glance();
    ~Glance();

 private:
    std::shared_ptr<const FieldData> field = currFieldData;
    std::shared_ptr<LevelBalance> balance = currLevelBalance;
    std::string group = CurrentABGroupId;
    std::optional<ABTestVariant> variant = CurrentABVariant;
    std::optional<Address> address = loadedAddress;
    int levelOfVariant = 0, savedVariant = 0;
};
