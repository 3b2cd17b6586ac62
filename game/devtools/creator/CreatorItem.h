#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class Block;
class Collector;
class CreatorSlot;
class Water;

// Marks a piece of the creator's board. However the piece goes, its marker brings the board's plan up to date.
class CreatorItem : public Component {
 public:
    CreatorSlot* Slot() const { return m_Slot; }
    void WhenCreated() override;   // it has its cell now, for good

 protected:
    Ref<CreatorSlot> m_Slot;
};

class CreatorBlock : public CreatorItem {
 public:
    ::Block* Block();
    void WhenDestroyed() override;

 private:
    Ref<::Block> m_Block;
};

class CreatorChip : public CreatorItem {
 public:
    void WhenDestroyed() override;
};

class CreatorChipBomb : public CreatorItem {
 public:
    void WhenDestroyed() override;
};

class CreatorCollector : public CreatorItem {
 public:
    ::Collector* Collector();
    void WhenDestroyed() override;

 private:
    Ref<::Collector> m_Collector;
};

class CreatorWater : public CreatorItem {
 public:
    ::Water* Water();
    void WhenDestroyed() override;

 private:
    Ref<::Water> m_Water;
};

class CreatorBurnPoint : public CreatorItem {};
