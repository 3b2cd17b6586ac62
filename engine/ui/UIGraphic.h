#pragma once

#include <memory>

#include "engine/base/Event.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/scene/Tintable.h"
#include "engine/ui/UIRect.h"

class Batcher;

// Something of the user interface that is seen, or only touched. All fields can be changed at any time: its mesh is
// made anew in the next frame that is drawn, and only then.
class UIGraphic : public Component, public Tintable {
 public:
    Color color;
    Ref<Material> material;                       // shared with whoever else has it; none: plain
    Material& OwnMaterial() { return TakeOwn(material, ownMaterial); }

    bool catchesTouches = true;
    // Touches that it does not accept reach what lies below. The point is in its own space, as its rectangle is.
    virtual bool AcceptsTouch(Vec2 /*point*/) { return true; }

    void MarkForRebuild();
    Event<> onMarkedForRebuild;

    UIRect& GetRect() const { return UIRect::Of(*object); }
    Color Tint() const override { return color; }
    void SetTint(Color tint) override { color = tint; }
    // How a control shows its state on it, beside its own colour.
    void SetStateTint(Color tint) { stateTint = tint; }

    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    friend class UICanvas;
    friend class UIMask;
    // Asked every frame, beside the colour and the size: before layouts, and before it is drawn.
    virtual bool HasChanged() { return false; }
    virtual bool HasNewLook() { return false; }
    virtual void BuildMesh(Mesh& mesh) = 0;       // in its own space and colour
    virtual Texture* GetTexture() const { return nullptr; }
    virtual void Rebuild();
    virtual void Draw(Batcher& batcher);
    void ApplyEffects(Mesh& mesh);
    void DrawMesh(Batcher& batcher, const Mesh& mesh, Texture* texture, const Material* material);

    Mesh mesh;

 private:
    void Refresh();                               // before layouts
    void Prepare();                               // before it is drawn

    std::unique_ptr<Material> ownMaterial;
    Color stateTint, shownColor;
    uint32_t shownSize = 0;
    bool isOutdated = true;
};

// Changes the mesh of the graphic on its object, each time it was made. Quads have four vertices of their own.
class UIMeshEffect : public Component {
 public:
    virtual void ChangeMesh(Mesh& mesh) = 0;
    void MarkForRebuild();

    void WhenEnabled() override { MarkForRebuild(); }
    void WhenDisabled() override { MarkForRebuild(); }
};
