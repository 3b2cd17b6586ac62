#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class ArtRootComponent;
class ArtRootComposite;
class Chip;
class ContentComposite;
class GroundComposite;
class Slot;
struct CellData;

// Something hidden in the ground: coins, or a chip.
class ContentItem : public Component {
 public:
    virtual ArtRootComponent* ArtRoot() const = 0;
    virtual bool Attack() = 0;
    virtual void Destroy();   // it comes out
    ContentComposite* GetParent() const { return _rootComposite; }   // spare
    virtual void SetParent(ContentComposite* composite);
    virtual void Initialize(int /*power*/) {}

 protected:
    Ref<ContentComposite> _rootComposite;
};

// All that one piece of ground hides. The first thing takes the blows.
class ContentComposite : public Component {
 public:
    Ref<GroundComposite> _parent;
    Ref<ArtRootComposite> _artRoot;

    virtual bool Empty() const;
    virtual void AddContent(ContentItem* item);
    virtual Slot* GetSlot() const;
    GroundComposite* GetParent() const { return _parent; }   // spare
    virtual bool Attack();
    virtual void Destroy();   // everything comes out, and the ground is gone

 private:
    std::vector<Ref<ContentItem>> _contentList;
};

// A chip in the ground. One blow frees it, and it takes the place of the ground.
class ChipContent : public ContentItem {
 public:
    Ref<ArtRootComposite> _artRoot;
    Vec3 _contentScale{1, 1, 1};   // the chip's size while it is inside

    void SetContent(Chip* chip);   // none takes it out
    ArtRootComponent* ArtRoot() const override;
    bool Attack() override;
    void Destroy() override;

 private:
    Ref<Chip> _chip;
    Vec3 _cacheContentScale, _cacheContentDefScale;
};
