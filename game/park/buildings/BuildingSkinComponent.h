#pragma once

#include <string>
#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/BoundEvent.h"
#include "game/content/bundles/AssetBundleObject.h"
#include "game/park/buildings/BuildingTransitionType.h"

// One look of a building, on an object named as the look. It is told whether it is the chosen one, and shows itself or
// goes; its kinds do so in their own ways. Spare: no building has any of these yet.
class BuildingSkinComponent : public Component {
 public:
    using Transitions = std::vector<BuildingTransitionType>;

    bool revert = false;                                                 // shown while it is not the chosen one
    Transitions transitionType{BuildingTransitionType::None};            // for which it plays

    virtual void ForceSetSkin(bool value) { ShowPlainly(value); }        // at once
    virtual void SetSkin(bool value, BuildingTransitionType /*type*/) { ShowPlainly(value); }
    virtual void OnComplete() {}                                         // it has come or gone

 protected:
    void ShowPlainly(bool value);
    static bool Has(const Transitions& all, BuildingTransitionType type);
};

// The place around the building is dark while it is a ruin, and lights up.
class BuildingLocationComponent : public BuildingSkinComponent {
 public:
    std::vector<Ref<SpriteRenderer>> renderers;
    std::vector<Ref<MeshRenderer>> meshes;
    Color fromColor{0.4f, 0.4f, 0.4f, 1}, toColor, fromMeshColor{0, 0, 0, 0.667f}, toMeshColor{0, 0, 0, 0};
    float duration = 1, delayDuration = 1;   // seconds
    Easing ease = Easing::Linear;

    void ForceSetSkin(bool value) override;
    void SetSkin(bool value, BuildingTransitionType type) override;

 private:
    void SetColor(Color color);
    void SetMeshColor(Color color);

    Color currentColor, currentMeshColor;
    Tween light, meshLight;
};

// Comes at once and fades away.
class BuildingSkinFadeComponent : public BuildingSkinComponent {
 public:
    std::vector<Ref<SpriteRenderer>> renderers;
    float duration = 0.5f;
    Easing ease = Easing::Linear;

    void ForceSetSkin(bool value) override;
    void SetSkin(bool value, BuildingTransitionType type) override;
    void OnComplete() override { object->SetActive(_value); }

 private:
    struct Fading {
        Ref<SpriteRenderer> renderer;
        Color before;
        Tween tween;
    };
    void Appear(bool value);

    bool _value = false;
    std::vector<Fading> fading;
};

// Another material for the same mesh.
class BuildingSkinMeshMaterialComponent : public BuildingSkinComponent {
 public:
    Ref<Material> material;
    Ref<MeshRenderer> targetSkinnedMeshRenderer;

    void ForceSetSkin(bool value) override;
    void SetSkin(bool value, BuildingTransitionType type) override;
};

// Plays a clip when it comes or goes.
class BuildingSkinPlayableComponent : public BuildingSkinComponent {
 public:
    struct MultipleClipData {
        Transitions transitionType{BuildingTransitionType::None};
        AssetBundleAnimationClip clipData;
        Ref<ClipPlayer> player;
    };
    struct NamedEvent {
        std::string name;
        BoundEvent<> m_event;
    };

    bool onlyActivate = false;                       // its going is none of its business ...
    bool forceDisable = false;                       // ... but it goes at once
    bool useSpeed = false;                           // backwards when it goes
    AssetBundleAnimationClip clipData;
    std::vector<MultipleClipData> multipleClipData;  // further ones, each for transitions of its own
    std::vector<NamedEvent> events;                  // that clips may call

    void ForceSetSkin(bool value) override;
    void SetSkin(bool value, BuildingTransitionType type) override;
    void OnComplete() override;
    void Event(const std::string& name);

 private:
    float Play(Ref<ClipPlayer>& player, Clip* clip, float speed);

    bool m_Value = false;
    Ref<ClipPlayer> ownPlayer;
    Tween completion;
};

// Leads others that are parts of it.
class BuildingSkinWithChildsComponent : public BuildingSkinComponent {
 public:
    bool onlyActivate = false;
    std::vector<Ref<BuildingSkinComponent>> buildingSkinChildItems;

    void ForceSetSkin(bool value) override;
    void SetSkin(bool value, BuildingTransitionType type) override;
    void OnComplete() override { object->SetActive(_value); }

 private:
    bool _value = false;
};
