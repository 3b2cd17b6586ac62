#pragma once

#include "game/ui/lists/UIContainer.h"

// A list that places its elements itself, once after all changes. TOrigin is a pointer to a component. Spare: no list
// is of this kind yet.
template <class T, class TOrigin, class TKey>
class UIContainerLayout : public UIContainer<T, TOrigin, TKey> {
 public:
    using Base = UIContainer<T, TOrigin, TKey>;

    TKey GetKey(const TOrigin&) const override { throw std::logic_error("this list does not say what its keys are"); }
    T* Add(const TOrigin& origin) override { return SetDirty(), Base::Add(origin); }
    void AddToElemens(const TKey& key, T* element) override { SetDirty(), Base::AddToElemens(key, element); }
    void DestroyAllInstances() override { SetDirty(), Base::DestroyAllInstances(); }
    void Clear() override { SetDirty(), Base::Clear(); }
    void OnlyClear() override { SetDirty(), Base::OnlyClear(); }
    void DestroyInstance(T* element) override { SetDirty(), Base::DestroyInstance(element); }
    void Init(const std::vector<TOrigin>& origins) override { SetDirty(), Base::Init(origins); }

    virtual void CalculateLayout() { m_dirty = false; }
    virtual void SetAllChilds() {   // spare: all that stand below this object
        OnlyClear();
        Init(this->object->template GetAllBelow<std::remove_pointer_t<TOrigin>>());
        CalculateLayout();
    }
    void SetDirty() { m_dirty = true; }

    void WhenEnabled() override {
        if (m_dirty) CalculateLayout();
    }

 protected:
    bool m_dirty = false;
};
