#pragma once

#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/UICanvas.h"
#include "game/core/MonoSingleton.h"
#include "game/ui/parts/IAnchor.h"
#include "game/ui/windows/IUIDisableAutoClose.h"
#include "game/ui/windows/UIBaseWindow.h"

class PopupDatabase;
class UIWindowAnimationController;
namespace ReferenceSO {
class ReferenceWindow;
}

// The root of all windows, for the whole run. It knows each by its name, makes it from the database when somebody first
// asks for it, keeps the order in which they lie over each other, and lets popups wait for their turn.
class UIMainController : public MonoSingleton<UIMainController> {
 public:
    static constexpr float DEFAULT_SCREEN_RATIO = 1.7777778f;   // 16:9
    static constexpr float FACTOR = 1.3333334f;

    // Places on the screen by their names.
    class AnchorsController {
     public:
        std::map<std::string, IAnchor*, std::less<>> anchors;   // they come and go with their components
        Event<IAnchor*> OnAnchorAdded, OnAnchorRemoved;

        IAnchor* GetAnchor(std::string_view id) const;
        Vec3 GetPosition(std::string_view id) const;            // in the world; the origin without such an anchor
        void AddAnchor(IAnchor* anchor);                        // the first one of a name stays
        void RemoveAnchor(IAnchor* anchor);
    };

    AnchorsController anchorController;
    std::vector<Ref<ReferenceSO::ReferenceWindow>> preloadedWindows;   // there from the start, over all others
    Ref<UIRect> windowsRoot, sortedWindowsRoot, preloadedWindowsRoot;
    Ref<UIWindowAnimationController> animationController;
    Ref<SceneObject> poolContainer;                  // where spare elements wait
    Ref<UICanvas> canvasScaler;
    Ref<PopupDatabase> popupDatabase;                // none until the bundle "ui_main" is in

    static inline WorldValue<Event<std::string>> OnWindowAdded, OnWindowRemoved;     // with the window's name
    static inline WorldValue<Event<UIBaseWindow*>> OnWindowOpened, OnWindowClosed;

    // --- by name. None when there is no such window, or when it is of another kind.
    bool HasWindow(std::string_view name) const;     // it exists already
    template <class T = UIBaseWindow>
    T* GetWindow(std::string_view name) { return dynamic_cast<T*>(FindOrMake(name, Is<T>)); }
    template <class T>
    T* GetWindow() { return GetWindow<T>(T::NAME); }
    UIBaseWindow* FindOrMake(std::string_view name, bool (*fits)(UIBaseWindow&));

    // A copy of a template, or the window of its name that is there already. Without the root it stands at the top of
    // the scene, for the caller to place.
    UIBaseWindow* LoadWindowByPrefab(UIBaseWindow* windowTemplate, bool attachToUIRoot, int index);
    void AddWindow(UIBaseWindow* window);
    void RemoveWindow(UIBaseWindow* window);         // and destroys it

    // --- those that are open, and those that wait
    void AddWindowToQueue(UIBaseWindow* window);
    void RemoveWindowFromQueue(UIBaseWindow* window);
    enum class Turn { Last, Next };
    void OpenInQueue(UIBaseWindow* window, Turn turn = Turn::Last);
    void TryOpenWindowFromOpenQueue();
    void ForgetWaiting() { _toOpenWindowsQueue.clear(); }
    void ReportOpen(UIBaseWindow* window) { OnWindowOpened->Raise(window); }
    void ReportClose(UIBaseWindow* window) { OnWindowClosed->Raise(window); }
    void AutoCloseAllWindow() {
        CloseAllBut([](UIBaseWindow&) { return false; });
    }
    template <class T>
    void AutoCloseAllWindow() { CloseAllBut(Is<T>); }                  // those of a kind stay, too
    UIBaseWindow* GetLastWindow() const;             // the topmost; none when only the main screen is open
    bool IsQuiet() const;                            // and none waits for its turn
    void ShowQuitGameWindow();
    static inline WorldValue<Event<>> OnQuitWanted;  // who can end the game asks the player

    void SetScreenScale();                           // for the screen as it is now

    void Init() override;
    void EachFrame() override;

 private:
    template <class T>
    static bool Is(UIBaseWindow& window) { return dynamic_cast<T*>(&window) != nullptr; }
    UIBaseWindow* Find(std::string_view name) const;
    UIRect* RootFor(int index) const;
    UIBaseWindow* Make(const UIBaseWindow& windowTemplate, bool attachToUIRoot, int index);
    int GetLocalIndex(int index);
    void CloseAllBut(bool (*stays)(UIBaseWindow&));
    void TellLanguage();

    std::map<std::string, Ref<UIBaseWindow>, std::less<>> _dict;
    std::vector<int> indexes;                        // places in the database of all windows made from it, as they lie
    std::vector<Ref<UIBaseWindow>> _activeWindowsQueue;   // the first is the scene's main screen, the last lies on top
    std::deque<Ref<UIBaseWindow>> _toOpenWindowsQueue;
    float sceneBlend = 0;
};

// The window of that name, made when somebody first asks for it. None when there is no such window, when it is of
// another kind, or where there are no windows at all, as on a board alone.
template <class T = UIBaseWindow>
T* FindWindow(std::string_view name) {
    UIMainController* windows = UIMainController::Instance();
    return windows ? windows->GetWindow<T>(name) : nullptr;
}
// The same by the name that its class says: `static constexpr const char* NAME = "MyWindow";`.
template <class T>
T* FindWindow() {
    return FindWindow<T>(T::NAME);
}
