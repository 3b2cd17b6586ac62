#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/GenericConstant.h"
#include "game/economy/products/UIPrice.h"
#include "game/park/buildings/Building.h"
#include "game/ui/lists/IPoolableObject.h"
#include "game/ui/lists/UIAdvancedLayoutGroup.h"
#include "game/ui/lists/UIPool.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// A look as the wardrobe shows it.
class UICustomizeBuildingElement : public Component, public IPoolableObject {
 public:
    Ref<UIImage> mainSprite;
    Ref<UIButton> button;
    Ref<SceneObject> goSelected, goPurchased;    // a frame around the chosen one, a tick on what is the player's
    std::string skinName;

    void SetSkin(const BuildingSkinOption& option);
    void SetSelected(bool value);
    void Reset() override {}
    void InitPool() override {}
};

// What the chosen look is called, and what it costs.
class UICustomizeBuildingHint : public Component {
 public:
    bool useTitle = true;
    Ref<UIText> titleTextElement, priceTextElement;
    Ref<SceneObject> goAlreadyPurchased, goPrice;
    Ref<UIRect> tail;                            // points at the look ...
    float room = 10000;                          // ... also when the rest stays so near the middle: the cross is beside it

    void ShowHint(const UICustomizeBuildingElement& element, const BuildingSkinOption& option, bool free);
    void HideHint();

 private:
    void ShowPrice(bool value);
};

// The wardrobe of a building. The building itself is the mirror: a look that is tapped is tried on at once. The first
// choice is free and must be made, so whoever leaves takes the first look; later ones cost coins, and leaving undoes them.
// Whichever way the window closes, somebody waits for it: the park's screen, and perhaps the story.
class UICustomizeBuildingWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_CUSTOMIZE_BUILDING;

    using Callback = std::function<void(PopupCallbackParameters)>;

    Ref<UICustomizeBuildingElement> customizeBuildingTemplate;
    Ref<SceneObject> customizeBuildingsRoot, elementsPoolContainer;
    Ref<UIAdvancedLayoutGroup> advancedLayoutGroup;
    Ref<UICustomizeBuildingHint> hintElement;
    Ref<SceneObject> declineButton;              // not for the first choice
    bool includeLockedSkins = false;
    IntConstant buySourceTypeId, buySourceId;    // how the bank calls what is bought from here

    void OpenCustomizeBuildingWindow(Building* building, Callback callback, bool freeCustomization);
    void SelectBuildingSkin(int index);          // as if it was tapped
    void OnAcceptButtonClick();
    void OnDeclineButtonClick();

    void CreateWindow() override;
    void OpenWindow() override;
    void CloseWindow() override;
    void HideWindowImmediately() override;
    void TryCloseWindowByEscapeButton() override { OnDeclineButtonClick(); }

 private:
    Building* Target() const;
    void Fill(Building& building);
    void FitShelf();
    void OnScreenResized();
    Routine ComeNearAgain();
    void OnElementClick(UICustomizeBuildingElement& element);
    void ShowSelection();
    void TakeOrBuy(Building& building);
    void TakeBack();
    void ComeNear(Building& building);
    void StepBack();
    void CloseCustomizeBuildingWindow();
    void Report();

    Callback _callback;
    std::string _targetBuilding, _selectedSkin;  // by name: the game's state is sometimes built anew
    bool _freeCustomization = false;
    struct View {
        float zoom;
        bool isFreezed;
    };
    std::optional<View> viewBefore;              // of the park's camera, while it is near
    std::vector<Ref<UICustomizeBuildingElement>> _list;
    UIPool<UICustomizeBuildingElement> _elementsPool;
};

// Yes or no to a look from the park's shop that the building already wears.
class UICustomizeBuildingShopWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_CUSTOMIZE_BUILDING_SHOP;

    Ref<UIPrice> price;                          // of yes
    std::function<void(PopupCallbackType)> m_Callback;
    Event<PopupCallbackType> OnChoise;

    void OpenBuildingShopWindow(std::function<void(PopupCallbackType)> callback) { m_Callback = std::move(callback); }   // spare
    void OnAcceptButtonClick() { Choose(PopupCallbackType::Accepted); }
    void OnDeclineButtonClick() { Choose(PopupCallbackType::Denied); }
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override { OnDeclineButtonClick(); }

 private:
    void Choose(PopupCallbackType choice);
    void Answer(PopupCallbackType choice);
};
