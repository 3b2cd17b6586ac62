#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace CharacterSystem {
class BaseCharacter;
}

// While a scene plays nobody and nothing stands before those who act: bystanders who are too near fade until it is over,
// and what covers an actor lets him be seen.
class ClearView : public Component {
 public:
    static void Begin(const std::vector<std::string>& actors);
    static void End();
    static bool IsActor(const std::string& name);   // in the scene that plays

 private:
    Routine Watch();
    void Look();
    Vec2 SizeOf(const CharacterSystem::BaseCharacter& actor);

    std::set<std::string, std::less<>> names;
    std::map<std::string, Vec2, std::less<>> sizes;   // without what their arms do
};
