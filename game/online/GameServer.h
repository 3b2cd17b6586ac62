#pragma once

#include <string>
#include <vector>

struct SaveUserData;

// The player's account on the game server. This edition plays without one: nothing is uploaded.
class GameServer {
 public:
    static GameServer& Instance();
    static std::string GetActualId() { return {}; }   // the account's number
    std::vector<std::string> ABTestGroupIds;   // that the server wants players to be in
    void UploadSave(const SaveUserData& save) {}
};
