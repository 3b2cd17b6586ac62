#pragma once

#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

namespace Business {

class BuildZone;
class BusinessBuildingSkin;
class BusinessItem;

// A stand as it is seen in the park.
class BusinessBuilding : public Component {
 public:
    enum class State { Disable = 0, Transperent = 1, Visible = 2 };

    Ref<BuildZone> buildZone;
    BusinessItem* item = nullptr;   // whose it is; none once the list of businesses was made anew
    State state = State::Disable;
    std::vector<Ref<BusinessBuildingSkin>> buildingSkins;   // one for each level
    Vec3 incomeBtnOffset;           // from here to its cloud
    Ref<SceneObject> placeMark;     // seen around it while the player chooses its place
    Ref<SceneObject> house;         // all its looks: it floats over a place that is being chosen, and drops onto it
    Ref<SceneObject> landing;       // dust and sound of that; may be absent

    void SetBuildZone(BuildZone& zone);
    void LeaveZone();
    void Disable() { SetState(State::Disable); }
    void SetTransperent() { SetState(State::Transperent); }
    void SetVisible() { SetState(State::Visible); }
    void UpdateSkin();
    void Grow();                    // to its next level, for all to see

 private:
    void SetState(State value);
    void ShowSparks();
    void Float();
    void Land();

    Tween motion;
};

// How a stand looks at one of its levels.
class BusinessBuildingSkin : public Component {
 public:
    std::vector<Ref<SpriteRenderer>> sprites;
    Ref<SceneObject> readyState;    // seen when something waits to be taken

    virtual void ChangeState(BusinessBuilding::State state);   // also when something waits, or was taken
    void SetColor(Color color);
    void SetReady(bool ready);
};

// One that moves then: the bun bus rolls up its shutter.
class BusinessAnimatedBuildingSkin : public BusinessBuildingSkin {
 public:
    Ref<Clip> clip;
    Ref<ClipPlayer> animator;       // added with the first movement

    void ChangeState(BusinessBuilding::State state) override;

 private:
    void PlayAnimation();
};

}   // namespace Business
