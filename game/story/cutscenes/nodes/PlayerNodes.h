#pragma once

#include <string>

#include "game/core/Match3Type.h"
#include "game/online/accounts/SocialServices.h"
#include "game/story/cutscenes/nodes/InstantNode.h"

// What a scene asks of the player.
namespace Cutscene {

// He plays a level; the scene goes on when he has won it.
class StartMatch3Node : public ActionNode {
 public:
    ::Match3Type Match3Type = ::Match3Type::Default;
    std::string Match3Key;
    int Level = 0;

    ~StartMatch3Node() override { StopListening(); }
    void Start() override;
    void Finish() override;
    void ForceFinish() override;

 private:
    void StartLevel();
    void OnMatch3Completed(bool won);
    void StopListening();
};

// He types a name, which the lines that follow may use: %key%.
class SetUserStringNode : public ActionNode {
 public:
    static constexpr const char* DEFAULT_NAME = "UserInput.DefaultName";

    bool showWindow = true;                  // else he gets the usual one
    std::string inputStringKey, localizationTextKey, defaultValue;
    int characterLimit = 0;
    void Start() override;
    void Update() override;
    void ForceFinish() override;

 private:
    std::string UsualAnswer() const;
};

}   // namespace Cutscene
