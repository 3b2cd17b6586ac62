/*
 * Stacks content items on a ground piece and takes them apart together. A hit on the composite
 * goes to its front item; when that is a chip holder, it destroys the whole composite, which
 * destroys its items in turn, and the holder gives its chip back to the slot. The slot is reached
 * through the ground, so the ground must outlast the items.
 */
#include "game/match3/board/ContentComposite.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Slot.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/ChipAnimations.h"

DESCRIBE(ContentItem) { type.Base<Component>(); }
DESCRIBE(ContentComposite) {
    type.Base<Component>();
    type.Field("parent", &ContentComposite::_parent);
    type.Field("artRoot", &ContentComposite::_artRoot);
}
DESCRIBE(ChipContent) {
    type.Base<ContentItem>();
    type.Field("artRoot", &ChipContent::_artRoot);
    type.Field("contentScale", &ChipContent::_contentScale);
}

static void PutInto(SceneObject* object, SceneObject* parent) {
    object->SetParent(parent, Keep::LocalPlace);
    object->SetLocalPosition({});
}

void ContentItem::SetParent(ContentComposite* composite) {
    PutInto(object, composite->object);
    _rootComposite = composite;
}
void ContentItem::Destroy() {
    _rootComposite = nullptr;
    ::Destroy(object);
}

bool ContentComposite::Empty() const { return _contentList.empty(); }
Slot* ContentComposite::GetSlot() const { return _parent->GetSlot(); }
// Needs at least one item; Empty() tells.
bool ContentComposite::Attack() { return _contentList.front()->Attack(); }

void ContentComposite::AddContent(ContentItem* item) {
    _contentList.push_back(item);
    // Art goes in at the front, so the list runs opposite to the order of adding.
    _artRoot->compositeList.insert(_artRoot->compositeList.begin(), item->ArtRoot());
    item->SetParent(this);
}

void ContentComposite::Destroy() {
    Ref<GroundComposite> ground = _parent;
    while (!_contentList.empty()) {
        // Taken off the list before it is destroyed, so the loop moves on even when the reference
        // is empty.
        Ref<ContentItem> item = _contentList.back();
        _contentList.pop_back();
        if (item) item->Destroy();
    }
    ::Destroy(object);
    if (!ground) return;
    ground->ParentRemove();
    ::Destroy(ground->object);
    _parent = nullptr;
}

ArtRootComponent* ChipContent::ArtRoot() const { return _artRoot; }

void ChipContent::SetContent(Chip* chip) {
    if (chip) {
        _artRoot->compositeList.push_back(chip->artRootComponent);
        if (chip->animController) chip->animController->Stop();
        // Both scales are saved before they are overwritten; Destroy puts them back.
        _cacheContentScale = chip->object->LocalScale();
        _cacheContentDefScale = chip->defScale;
        chip->defScale = _contentScale;
        // The chip keeps its local place on joining the holder, so this scale is relative to the
        // holder.
        chip->object->SetLocalScale(_contentScale);
        PutInto(chip->object, object);
        chip->DoUnocused();
    } else if (_chip) {
        std::erase(_artRoot->compositeList, _chip->artRootComponent);
        _chip->object->SetParent(nullptr, Keep::LocalPlace);
    }
    _chip = chip;
}

// Destroying the composite also destroys this item.
bool ChipContent::Attack() { return _rootComposite->Destroy(), true; }

void ChipContent::Destroy() {
    if (_chip) {
        std::erase(_artRoot->compositeList, _chip->artRootComponent);
        _chip->object->SetLocalScale(_cacheContentScale);
        _chip->defScale = _cacheContentDefScale;
        _chip->DoFocused();
        if (_chip->animations) _chip->animations->PlayIdleAnimation(_chip->animController);
        // Must come before ContentItem::Destroy, which clears _rootComposite, the only way to the
        // slot.
        _rootComposite->GetSlot()->SetChip(_chip);
    }
    ContentItem::Destroy();
    _chip = nullptr;
}
