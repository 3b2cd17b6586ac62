#include "game/ui/windows/UIBaseWindow.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetReference.h"
#include "game/ui/windows/UIBaseWindowAnimation.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UISimpleWindow.h"
#include "game/ui/windows/UIWindowAnimationController.h"

DESCRIBE(UIBaseWindow::WindowState) {
    type.Value("Open", UIBaseWindow::WindowState::Open);
    type.Value("Closed", UIBaseWindow::WindowState::Closed);
    type.Value("CloseAnimation", UIBaseWindow::WindowState::CloseAnimation);
    type.Value("OpenAnimation", UIBaseWindow::WindowState::OpenAnimation);
}
DESCRIBE(UIBaseWindow) {
    type.Base<Component>();
    type.Fields<&UIBaseWindow::nameId, &UIBaseWindow::CurrentState, &UIBaseWindow::ParentWindow,
                &UIBaseWindow::ContainerForChilds, &UIBaseWindow::ContainerForPopups, &UIBaseWindow::AdditionalRoots,
                &UIBaseWindow::windowsToPreload, &UIBaseWindow::popupsToPreload, &UIBaseWindow::windowAnimation,
                &UIBaseWindow::assetReferences, &UIBaseWindow::windowBase, &UIBaseWindow::_preventQueue,
                &UIBaseWindow::_preventEscape, &UIBaseWindow::OnWindowOpen, &UIBaseWindow::OnWindowClosed>();
    type.Operation("OpenWindow", &UIBaseWindow::OpenWindow);
    type.Operation("CloseWindow", &UIBaseWindow::CloseWindow);
}
DESCRIBE(UISimpleWindow) { type.Base<UIBaseWindow>(); }

UIBaseWindow::~UIBaseWindow() = default;

static UIMainController& Manager() {
    UIMainController* manager = UIMainController::Instance();
    if (!manager) throw std::logic_error("a window needs the window manager");
    return *manager;
}

void UIBaseWindow::SetCurrentWindowState(WindowState state) {
    if (CurrentState == state) return;
    CurrentState = state;
    OnCurrentWindowState(state);
}

// --- opening and closing

void UIBaseWindow::CreateWindow() {
    if (!windowAnimation) windowAnimation = Get<UIBaseWindowAnimation>();
    if (!assetReferences) assetReferences = Get<UIAssetReferences>();
    PreloadChilds();
    if (CurrentState == WindowState::Open) OpenWindow();
    else HideWindowImmediately();
}

void UIBaseWindow::OpenWindow() {
    if (!WasCreated()) object->SetActive(true);   // its creation hides it: that must lie behind it
    if (assetReferences) assetReferences->LoadAssets();
    UIMainController& manager = Manager();
    if (manager.animationController) {
        manager.animationController->PlayOpenAnimation(this);
    } else {
        object->SetActive(true);
        SwitchState(WindowState::Open);
    }
    if (!_preventQueue) manager.AddWindowToQueue(this);
    manager.ReportOpen(this);
    OnWindowOpen();
}

void UIBaseWindow::OpenWindowInQueue() { Manager().OpenInQueue(this); }

void UIBaseWindow::CloseWindow() {
    UIMainController& manager = Manager();
    if (manager.animationController) {
        manager.animationController->PlayCloseAnimation(this);
        if (!_preventQueue) manager.RemoveWindowFromQueue(this);
        manager.ReportClose(this);
    } else {
        HideWindowImmediately();
    }
    OnWindowClosed();
}

void UIBaseWindow::TryCloseWindowByEscapeButton() {
    if (!_preventEscape) CloseWindow();
}

void UIBaseWindow::HideWindowImmediately() {
    UIMainController& manager = Manager();
    if (manager.animationController) manager.animationController->HideImmediately(this);
    object->SetActive(false);
    SwitchState(WindowState::Closed);
    if (!_preventQueue) manager.RemoveWindowFromQueue(this);
    manager.ReportClose(this);
}

void UIBaseWindow::ShowWindowImmediately() {
    UIMainController& manager = Manager();
    if (manager.animationController) manager.animationController->ShowImmediately(this);
    object->SetActive(true);
    SwitchState(WindowState::Open);
    if (!_preventQueue) manager.AddWindowToQueue(this);
    manager.ReportOpen(this);
    OnWindowOpen();
}

void UIBaseWindow::SwitchWindow() {
    Manager().AutoCloseAllWindow();
    OpenWindow();
}

// --- windows within this one

void UIBaseWindow::PreloadChilds() {
    if (ContainerForChilds) {
        for (auto& child : std::vector(windowsToPreload))
            if (child) Manager().LoadWindowByPrefab(child, false, -1)->object->SetParent(ContainerForChilds->object, Keep::LocalPlace);
        for (SceneObject* child : std::vector(ContainerForChilds->object->Children())) {
            auto* window = child->Get<UIBaseWindow>();
            if (!window) continue;
            _childWindows[window->nameId] = window;
            window->ParentWindow = this;
        }
    }
    for (auto& popup : std::vector(popupsToPreload))
        if (popup) AddChildPopup(popup);
}

void UIBaseWindow::AddChildPopup(UIBaseWindow* windowTemplate) {
    if (!ContainerForPopups) return;
    UIBaseWindow* popup = Manager().LoadWindowByPrefab(windowTemplate, false, -1);
    popup->object->SetParent(ContainerForPopups->object, Keep::LocalPlace);
    AddChildPopup(popup, false);
}

void UIBaseWindow::AddChildPopup(UIBaseWindow* window, bool setParent) {
    if (setParent) return AddChildPopup(window);
    if (std::find(_childPopups.begin(), _childPopups.end(), window) == _childPopups.end()) _childPopups.push_back(window);
}

UIRect* UIBaseWindow::FindRoot(std::string_view rootId) const {
    for (auto& root : AdditionalRoots)
        if (root && root->object->name == rootId) return root;
    return nullptr;
}

UIBaseWindow* UIBaseWindow::AddChild(const UIBaseWindow& windowTemplate, UIRect* root, Sibling sibling, bool active,
                                     bool (*fits)(UIBaseWindow&)) {
    UIMainController& manager = Manager();
    if (UIBaseWindow* known = manager.FindOrMake(windowTemplate.nameId, fits)) return known;
    UIRect* copy = InstantiateExtension::InstantiateClone(&UIRect::Of(*windowTemplate.object), root, sibling, active);
    auto* child = copy->Get<UIBaseWindow>();
    child->ParentWindow = this;
    _childPopups.push_back(child);
    manager.AddWindow(child);
    return child;
}

void UIBaseWindow::RemoveChildWindow(UIBaseWindow* window) {
    if (!window) return;
    std::erase_if(_childPopups, [&](auto& child) { return !child || child == window; });
    Manager().RemoveWindow(window);
}

void UIBaseWindow::DestroyWindow() {
    DestroyChilds();
    Destroy(object);
}

void UIBaseWindow::DestroyChilds() {
    for (auto& [name, child] : std::map(_childWindows))
        if (child) Manager().RemoveWindow(child);
    for (auto& child : std::vector(_childPopups))
        if (child) Manager().RemoveWindow(child);
}
