#pragma once

#include <vector>

#include "engine/scene/World.h"
#include "game/park/pinned/UIMapAttachedElement.h"

// A small cloud over a house: something can be had there.
class UICloud : public UIMapAttachedElement {
 public:
    UICloud() { _staysBelowCounters = true; }
    virtual void ShowCloud() { object->SetActive(true); }
    virtual void HideCloud() { object->SetActive(false); }
    virtual void UpdateCloud() {}                // once a second
    virtual void Action() {}                     // it was touched
};

// Keeps the clouds of one kind up to date.
template <class T>
class CloudManager : public Component {
 public:
    Ref<T> cloudTemplate;
    std::vector<Ref<T>> clouds;
    float delay = 1;                             // seconds

    virtual void UpdateClouds() {
        std::erase_if(clouds, [](auto& cloud) { return !cloud; });
        for (auto& cloud : clouds) cloud->UpdateCloud();
    }
    virtual void HideClouds() {   // spare
        for (auto& cloud : clouds)
            if (cloud) cloud->HideCloud();
    }
    virtual void ShowClouds() {   // spare
        for (auto& cloud : clouds)
            if (cloud) cloud->ShowCloud();
    }
    virtual void Init() {}

    void WhenStarted() override { Init(); }
    void EachFrame() override {
        m_time -= FrameSeconds();
        if (m_time >= 0) return;
        UpdateClouds();
        m_time = delay;
    }

 protected:
    T* MakeCloud() {
        T* cloud = Clone(cloudTemplate.Get(), object);
        cloud->object->SetActive(true);
        clouds.push_back(cloud);
        return cloud;
    }

 private:
    float m_time = 0;
};
