#pragma once

#include <functional>
#include <memory>
#include <string>

class GameServerAccount;
struct SaveResponce;
struct SaveUserData;

enum class ResolveStatus { Resolved = 0, ResolvingSaves = 1, ResolvingSavesOnMismatch = 2, ResolvingSavesOnInternetBecameAvailable = 3 };
enum class ResolveResult { KeepLocalSaves = 0, GetServerSaves = 1 };
enum class AutoMergeBehaviour { KeepLocalSaves = 0, GetServerSaves = 1, Disabled = 2 };

// Decides which save is played when the game server has one, too: by itself where both tell the same, else the player
// does. One case at a time, so that no answer undoes another; and no save goes up while a case is open.
class SavesConflictResolver {
 public:
    using Account = std::shared_ptr<GameServerAccount>;
    using Answer = std::function<void(ResolveResult)>;

    ResolveStatus CurrentResolveStatus = ResolveStatus::Resolved;

    void ResolveSaveConflictOnStart(Account account, Answer answer);      // its first save of this run
    void ResolveSaveConflictOnMismatch(Account account, Answer answer);   // the server's save is another than the last one we saw
    void ResolveAccountConflictOnStart(Account userAccount, Account conflictAccount, std::string reason, Answer answer);
    bool HoldsUploads() const;

 private:
    struct BaseResolverBehaviour {
        AutoMergeBehaviour autoMerge;   // what happens without a question when level and coins are the same
        ResolveStatus status;
    };
    static constexpr BaseResolverBehaviour OnStartResolverBehaviour{AutoMergeBehaviour::KeepLocalSaves, ResolveStatus::ResolvingSaves};
    static constexpr BaseResolverBehaviour OnMismatchResolverBehaviour{AutoMergeBehaviour::Disabled, ResolveStatus::ResolvingSavesOnMismatch};
    struct ConflictCase;
    using Case = std::shared_ptr<ConflictCase>;

    void ResolveSaveConflict(Case open);
    void Decide(const Case& open);
    void AskInThePark(const Case& open);
    void ShowResolvePopup(const Case& open);
    void OnConflictResolved(const Case& open, ResolveResult result);
    void KeepLocalSaves(const ConflictCase& open);
    void GetServerSaves(const ConflictCase& open);
    void WaitForUpdate(const ConflictCase& open);
    void ShowHardUpdatePopup();

    static constexpr double SECONDS_BETWEEN_CASES = 60;   // when the server said nothing
    double nextCaseTime = 0;
    std::string refusedToken;   // of another identity whose save the player did not want
    bool needsUpdate = false;   // the server's save is from a newer game, and nothing may write over it
};
