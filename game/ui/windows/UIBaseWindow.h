#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/BoundEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIRect.h"
#include "game/core/InstantiateExtension.h"

class UIAssetReferences;
class UIBaseWindowAnimation;

// Something that opens over the game, known by its name. It is made once and from then on hidden and shown. The window
// manager (UIMainController) keeps it, and knows which windows are open.
class UIBaseWindow : public Component {
 public:
    enum class WindowState { Open = 0, Closed = 1, CloseAnimation = 2, OpenAnimation = 3 };

    ~UIBaseWindow() override;

    std::string nameId;
    WindowState CurrentState = WindowState::Closed;   // in a template: how it begins
    Ref<UIBaseWindow> ParentWindow;
    Ref<UIRect> ContainerForChilds, ContainerForPopups;
    std::vector<Ref<UIRect>> AdditionalRoots;         // further places for children, found by their names
    std::vector<Ref<UIBaseWindow>> windowsToPreload, popupsToPreload;   // templates
    Ref<UIBaseWindowAnimation> windowAnimation;       // the one on its object; without any it is there and gone at once
    Ref<UIAssetReferences> assetReferences;           // the same
    Ref<UIRect> windowBase;                           // the panel
    bool _preventQueue = false;                       // nobody waits for it, and Escape passes it by
    bool _preventEscape = false;

    Event<WindowState> OnCurrentWindowState;
    BoundEvent<> OnWindowOpen, OnWindowClosed;

    // --- how things are
    WindowState CurrentWindowState() const { return CurrentState; }   // spare
    void SetCurrentWindowState(WindowState state);
    virtual void SwitchState(WindowState state) { SetCurrentWindowState(state); }
    virtual bool IsWindowVisible() const { return CurrentState == WindowState::Open || CurrentState == WindowState::OpenAnimation; }
    bool IsWindowCompletelyOpen() const { return CurrentState == WindowState::Open; }
    bool IsWindowCompletelyClosed() const { return CurrentState == WindowState::Closed; }
    void PreventWindowEscape(bool value) { _preventEscape = value; }
    void PreventWindowQueue(bool value) { _preventQueue = value; }   // spare

    // --- opening and closing
    virtual void CreateWindow();                      // once; overrides call it first
    virtual void OpenWindow();
    virtual void OpenWindowInQueue();                 // after those that are open now
    virtual void CloseWindow();
    virtual void TryCloseWindowByEscapeButton();
    virtual void HideWindowImmediately();
    virtual void ShowWindowImmediately();
    void SwitchWindow();                              // spare: instead of all others

    // --- windows within this one. A child that exists already is taken as it is.
    void AddChildPopup(UIBaseWindow* windowTemplate);
    void AddChildPopup(UIBaseWindow* window, bool setParent);   // false: one that stands where it belongs
    template <class T>
    T* AddChildWindow(T* windowTemplate, Sibling sibling, bool active) {
        return AddChildWindow(windowTemplate, &UIRect::Of(*object), sibling, active);
    }
    template <class T>
    T* AddChildWindow(T* windowTemplate, std::string_view rootId, Sibling sibling, bool active) {
        return AddChildWindow(windowTemplate, FindRoot(rootId), sibling, active);
    }
    template <class T>
    T* AddChildWindow(T* windowTemplate, UIRect* root, Sibling sibling, bool active) {
        auto isT = [](UIBaseWindow& window) { return dynamic_cast<T*>(&window) != nullptr; };
        return dynamic_cast<T*>(AddChild(*windowTemplate, root, sibling, active, isT));
    }
    template <class T = UIBaseWindow>
    T* GetChildWindow(std::string_view id = {}) const {   // without an id the first of its kind
        for (auto& child : _childPopups)
            if (T* found = dynamic_cast<T*>(child.Get()); found && (id.empty() || found->nameId == id)) return found;
        return nullptr;
    }
    void RemoveChildWindow(UIBaseWindow* window);
    void DestroyWindow();
    void DestroyChilds();

    void WhenCreated() override { CreateWindow(); }

 protected:
    void PreloadChilds();

    std::map<std::string, Ref<UIBaseWindow>, std::less<>> _childWindows;
    std::vector<Ref<UIBaseWindow>> _childPopups;

 private:
    UIRect* FindRoot(std::string_view rootId) const;
    UIBaseWindow* AddChild(const UIBaseWindow& windowTemplate, UIRect* root, Sibling sibling, bool active, bool (*fits)(UIBaseWindow&));
};
