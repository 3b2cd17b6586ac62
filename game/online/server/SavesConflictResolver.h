#pragma once

#include <functional>
#include <string>

class GameServerAccount;

enum class ResolveResult { KeepLocalSaves = 0, GetServerSaves = 1 };

// Decides which save is played when the game server has one, too. It cannot send any yet: the save of this device stays.
class SavesConflictResolver {
 public:
    using Answer = std::function<void(ResolveResult)>;

    void ResolveSaveConflictOnStart(GameServerAccount& /*account*/, const Answer& answer) { answer(ResolveResult::KeepLocalSaves); }
    void ResolveAccountConflictOnStart(GameServerAccount& /*userAccount*/, GameServerAccount& /*conflictAccount*/, const std::string& /*reason*/,
                                       const Answer& answer) {
        answer(ResolveResult::KeepLocalSaves);
    }
};
