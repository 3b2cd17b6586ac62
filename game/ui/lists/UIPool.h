/*
 * Keeps inactive clones of one element ready, so that lists need not create and delete them. Get
 * moves an element from the spares to the active ones, and Destroy moves it back without deleting
 * it. Both lists hold Refs that may have gone empty, so they are tested before use.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/ui/windows/UIMainController.h"

// Spare elements of a window, which holds the pool by value. T is a component and an IPoolableObject.
template <class T>
class UIPool {
 public:
    UIPool() = default;   // one that has nothing to give
    // With async no clone is made here; they come later, when Get is allowed to create. Without a
    // parentNode the spares get a node of their own under the main controller, which must exist by
    // then.
    UIPool(T* baseObject, SceneObject* baseParent, int startSize, SceneObject* parentNode, bool async = false)
        : _poolParent(parentNode), _baseTransform(baseParent), _baseObject(baseObject), isMade(true) {
        if (!_poolParent) {
            _poolParent = NewObject(baseObject->object->name + "_PoolParent");
            _poolParent->SetParent(UIMainController::Instance()->poolContainer, Keep::WorldPlace);
        }
        // If spares and shown elements share one node, Get and Destroy skip the change of parent,
        // and a parent passed to Get has no effect.
        _needChangeParent = _poolParent != baseParent;
        for (int i = 0; i < startSize && !async; ++i) Instantiate(false);
    }

    // Get passes true because it hands the clone out at once; in _itemPool as well, it could be
    // given out twice.
    T* Instantiate(bool notAddToPool) {
        T* element = Clone(_baseObject.Get());
        element->object->SetParent(_poolParent, Keep::WorldPlace);
        element->object->SetActive(false);
        element->object->SetLocalScale({1, 1, 1});
        if (!notAddToPool) _itemPool.push_back(element);
        element->InitPool();
        return element;
    }

    T* Get(bool createWhenNoneLeft) { return Get(_baseTransform, createWhenNoneLeft); }
    T* Get(SceneObject* parent, bool createWhenNoneLeft) {
        if (!isMade) {
            Log::Error("Error: pool not created!");
            return nullptr;
        }
        // The spare returned last goes out first. Entries whose element is gone are dropped on the
        // way.
        Ref<T> element;
        while (!element && !_itemPool.empty()) element = _itemPool.back(), _itemPool.pop_back();
        if (!element && createWhenNoneLeft) element = Instantiate(true);
        if (!element) return nullptr;
        if (_needChangeParent) element->object->SetParent(parent, Keep::WorldPlace);
        element->object->SetActive(true);
        _activedPool.push_back(element);
        // Changing the parent with the world place kept can alter local scale and depth, so both
        // are set anew; x and y stay.
        Vec3 place = element->object->LocalPosition();
        element->object->SetLocalScale({1, 1, 1});
        element->object->SetLocalPosition({place.x, place.y, 0});
        return element;
    }

    // Hand each element back once: it joins the spares without a check whether it is there
    // already.
    void Destroy(T* element) {
        if (!element) return;
        if (_needChangeParent) {
            element->object->SetParent(_poolParent, Keep::WorldPlace);
            element->object->SetLocalScale({1, 1, 1});
        }
        element->object->SetActive(false);
        _itemPool.push_back(element);
        std::erase(_activedPool, element);
        element->Reset();
    }
    void DestroyAll() {   // spare
        DestroyIf([](T&) { return true; });
    }
    void DestroyAll(SceneObject* node) {   // spare
        DestroyIf([&](T& element) { return element.object == node; });
    }
    void DestroyAllFrom(SceneObject* node) {   // spare
        DestroyIf([&](T& element) { return element.object->Parent() == node; });
    }
    const std::vector<Ref<T>>& GetActived() const { return _activedPool; }   // spare

 private:
    template <class Test>
    void DestroyIf(Test&& test) {
        // Runs over a copy, since Destroy erases from _activedPool. Backwards, so that the order
        // survives: A, B, C go back as C, B, A, and the next Get returns A.
        for (auto& element : std::vector(_activedPool.rbegin(), _activedPool.rend()))
            if (element && test(*element)) Destroy(element);
    }

    std::vector<Ref<T>> _itemPool, _activedPool;
    Ref<SceneObject> _poolParent, _baseTransform;
    Ref<T> _baseObject;
    bool _needChangeParent = false, isMade = false;
};
