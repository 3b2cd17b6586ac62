#pragma once

#include <memory>

#include "game/core/ObjectsPool.h"
#include "game/ui/lists/UIContainer.h"

// Lists that are filled anew again and again keep their elements.
template <class T, class TOrigin, class TKey>
class UIContainerWithPool : public UIContainer<T, TOrigin, TKey> {
 public:
    using Base = UIContainer<T, TOrigin, TKey>;
    using Base::Init;

    Ref<SceneObject> poolContainer;   // where new elements are made

    virtual void Init() {
        if (initialized) return;
        m_elementsPool = std::make_unique<ObjectsPool<T>>(this->elementTemplate, poolContainer);
        initialized = true;
    }
    T* GetInstance(const TOrigin&) override {
        Init();
        T* element = m_elementsPool->Pop();
        element->object->SetActive(true);
        return element;
    }
    void DestroyInstance(T* element) override {
        element->object->SetActive(false);
        m_elementsPool->Push(element);
    }
    // The last one goes first, so that the next list gets them back in the order in which they stand.
    void DestroyAllInstances() override {
        this->OnlyClear();
        auto shown = this->elementsRoot->object->template GetAllBelow<T>();
        for (size_t i = shown.size(); i-- > 0;) DestroyInstance(shown[i]);
    }

 private:
    std::unique_ptr<ObjectsPool<T>> m_elementsPool;
    bool initialized = false;
};
