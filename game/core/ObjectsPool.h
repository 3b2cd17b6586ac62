#pragma once

#include <vector>

#include "engine/scene/World.h"

// Spare copies of one template. The pool neither hides nor resets what it holds; its users do.
template <class T>
class ObjectsPool {
 public:
    explicit ObjectsPool(T* baseObject, SceneObject* root = nullptr) : _template(baseObject), _root(root) {}

    T* Pop() {
        while (!_pool.empty() && !_pool.back()) _pool.pop_back();   // gone with its scene
        if (_pool.empty()) AddObjectToPool();
        T* element = _pool.back();
        _pool.pop_back();
        return element;
    }
    void Push(T* element) { _pool.push_back(element); }

 private:
    void AddObjectToPool() { _pool.push_back(Clone(_template.Get(), _root.Get(), Keep::LocalPlace)); }

    Ref<T> _template;
    std::vector<Ref<T>> _pool;
    Ref<SceneObject> _root;
};
