#include "engine/ui/UIGraphic.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/scene/World.h"
#include "engine/ui/UILayouts.h"

DESCRIBE(UIGraphic) {
    type.Base<Component>();
    type.Fields<&UIGraphic::color, &UIGraphic::material, &UIGraphic::catchesTouches>();
}
DESCRIBE(UIMeshEffect) { type.Base<Component>(); }

// A copy of something with a material of its own has one, too.
void UIGraphic::WhenCreated() {
    if (material && material->isOwn) OwnMaterial();
}

void UIGraphic::WhenEnabled() {
    UIRect& rect = GetRect();
    rect.parts.graphics.push_back(this);
    rect.FamilyWasChanged();
    MarkForRebuild();
}

void UIGraphic::WhenDisabled() {
    UIRect& rect = GetRect();
    std::erase(rect.parts.graphics, this);
    rect.FamilyWasChanged();
}

void UIGraphic::MarkForRebuild() {
    isOutdated = true;
    onMarkedForRebuild();
}

void UIGraphic::Refresh() {
    bool hasChanged = HasChanged();   // a text, a sprite: its layout may want another size
    if (hasChanged) World::Current().Part<UILayouts>().Mark(GetRect());
    if (hasChanged || !(color == shownColor)) MarkForRebuild();
    shownColor = color;
}

void UIGraphic::Prepare() {
    uint32_t size = GetRect().Version();
    isOutdated |= size != shownSize;
    isOutdated |= HasNewLook();
    if (!std::exchange(isOutdated, false)) return;
    shownSize = size;
    Rebuild();
}

void UIGraphic::Rebuild() {
    mesh.Clear();
    BuildMesh(mesh);
    ApplyEffects(mesh);
}

void UIGraphic::ApplyEffects(Mesh& changed) {
    for (Component* component : object->Components())
        if (auto* effect = dynamic_cast<UIMeshEffect*>(component); effect && effect->IsActiveAndEnabled()) effect->ChangeMesh(changed);
}

void UIGraphic::DrawMesh(Batcher& batcher, const Mesh& drawn, Texture* texture, const Material* look) {
    batcher.Draw(drawn, object->ToWorld(), stateTint, texture, look);
}
void UIGraphic::Draw(Batcher& batcher) { DrawMesh(batcher, mesh, GetTexture(), material); }

void UIMeshEffect::MarkForRebuild() {
    if (auto* graphic = Get<UIGraphic>()) graphic->MarkForRebuild();
}
