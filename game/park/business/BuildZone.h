#pragma once

#include "engine/scene/SceneObject.h"
#include "game/park/business/BusinessItem.h"
#include "game/park/business/GeneratedMesh.h"

namespace Business {

// A place in the park for one stand. It can be seen only while the player looks for a place.
class BuildZone : public Component {
 public:
    int id = 0;               // never 0, and no two alike: stands remember it
    BusinessItem::BuildType type = BusinessItem::BuildType::Big;
    bool empty = true;
    Ref<GeneratedMesh> mesh;
    Color32 whiteMesh{90, 90, 90, 90}, greenMesh{0, 90, 0, 100}, redMesh{100, 0, 0, 120};

    void SetGreen() { Show(greenMesh); }
    void SetRed() { Show(redMesh); }   // spare
    void SetWhite() { Show(whiteMesh); }   // spare
    void SetDefault();        // not to be seen

    void WhenStarted() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void Show(Color32 color);
};

}   // namespace Business
