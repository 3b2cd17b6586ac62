#pragma once

#include <functional>
#include <vector>

#include "engine/scene/World.h"
#include "engine/ui/UICanvas.h"
#include "game/ui/lists/ElementMap.h"
#include "game/ui/lists/UIControlledLayout.h"
#include "game/ui/lists/UIObject.h"

template <class T>
class TypeBuilder;

// A list on the screen: one element of type T (a UIObject) for each origin, found by its key. A concrete list says what
// the key is, and describes itself with DescribeFields:
//   class UIFriendsContainer : public UIContainerWithPool<UIFriend, Friend*, std::string> { ... };
//   DESCRIBE(UIFriendsContainer) { UIFriendsContainer::DescribeFields(type); }
template <class T, class TOrigin, class TKey>
class UIContainer : public Component {
 public:
    using Elements = ElementMap<TKey, Ref<T>>;

    Ref<T> elementTemplate;
    Ref<UIRect> elementsRoot;
    Ref<UICanvas> canvas;
    Ref<ControlledLayout::UIControlledLayout> layout;   // places them when UpdateContainer is called

    virtual int Count() const { return static_cast<int>(_elements.Count()); }
    virtual bool IsEmpty() const { return Count() == 0; }
    virtual TKey GetKey(const TOrigin& origin) const = 0;
    virtual bool Contains(const TOrigin& origin) const { return _elements.Contains(GetKey(origin)); }
    virtual T* GetByOrigin(const TOrigin& origin) const { return _elements.At(GetKey(origin)); }   // throws without one
    virtual const Elements& GetAllItems() const { return _elements; }   // spare
    virtual typename Elements::Entry FirstOrDefault() const { return IsEmpty() ? typename Elements::Entry() : _elements.All().front(); }
    void Foreach(const std::function<void(T&)>& action) const {
        for (auto& [key, element] : _elements.All())
            if (element) action(*element);
    }

    virtual void Init(const std::vector<TOrigin>& origins) {   // adds them to those that are there
        for (const TOrigin& origin : origins) Add(origin);
    }
    virtual T* Add(const TOrigin& origin) {   // one for each key
        if (Contains(origin)) throw std::invalid_argument("there is an element for this already");
        T* element = GetInstance(origin);
        element->object->SetParent(elementsRoot->object, Keep::LocalPlace);
        if (layout) layout->AddChild(&UIRect::Of(*element->object));
        element->SetOrigin(origin);
        element->object->SetActive(true);
        AddToElemens(GetKey(origin), element);
        return element;
    }
    virtual void AddToElemens(const TKey& key, T* element) { _elements.Add(key, element); }
    virtual T* GetInstance(const TOrigin&) { return Clone(elementTemplate.Get()); }

    virtual void Remove(T* element) {
        if (!element) return;
        _elements.Remove(GetKey(element->Origin()));
        if (layout) layout->RemoveChild(&UIRect::Of(*element->object));
        DestroyInstance(element);
    }
    virtual void Remove(const TOrigin& origin) { Remove(GetByOrigin(origin)); }
    virtual void DestroyInstance(T* element) { Destroy(element->object); }
    virtual void Clear() {
        DestroyAllInstances();
        _elements.Clear();
    }
    virtual void OnlyClear() { _elements.Clear(); }   // they stay where they are
    virtual void DestroyAllInstances() {              // with all else below this object
        for (SceneObject* child : std::vector(object->Children())) {
            child->SetActive(false);
            Destroy(child);
        }
        _elements.Clear();
    }

    virtual void UpdateContainer() {   // concrete lists fill themselves first
        if (layout) layout->CalculateLayout();
    }
    void RebuildCanvas() {   // spare
        canvas->SetEnabled(false);
        canvas->SetEnabled(true);
    }

    template <class C>
    static void DescribeFields(TypeBuilder<C>& type) {
        type.template Base<Component>();
        type.Field("elementTemplate", &C::elementTemplate);
        type.Field("elementsRoot", &C::elementsRoot);
        type.Field("canvas", &C::canvas);
        type.Field("layout", &C::layout);
        if constexpr (requires { &C::poolContainer; }) type.Field("poolContainer", &C::poolContainer);
    }

 protected:
    Elements _elements;
};
