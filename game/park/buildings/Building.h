#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/economy/shop/ShopStatus.h"

// How a building changes its look before the player's eyes.
enum class BuildingTransitionType { None = 0, Progress = 1, FreeCustomization = 2, MakeCustomizable = 3, FromCustomize = 4, InCustomize = 5 };

// One look of one building.
struct BuildingSkinOption {
    std::string BuildingId;
    std::string Name;
    int BackofficeId = 0;
    int Price = 0;   // coins
    bool Purchased = false;
    std::string UISprite;
    std::string GameworldSprite;
    Shop::Status status = Shop::Status::unlocked;
};

// A building of the park that the story mends step by step, and that the player may dress as he likes in the end.
class Building {
 public:
    enum class State { Default = 0, Progress = 1, Building = 2, WaitingForButton = 3, Built = 4, Customizeable = 5 };

    explicit Building(std::string name) : buildingName(std::move(name)) {}

    std::string buildingName;
    std::vector<BuildingSkinOption> SkinOptions;   // that the player may choose from, the first one by default
    std::string LastSkin;

    State CurrentState() const { return state; }
    void SetInitialState(State value) { state = value; }
    bool IsCustomizable() const { return state == State::Customizeable; }
    bool InBuilding() const { return state == State::Building || state == State::WaitingForButton; }
    void Build() { state = State::Built; }
    void MakeCustomizeable() { state = State::Customizeable; }

    const std::string& CurrentSkin() const { return currentSkin; }
    void SetCurrentSkin(std::string name);
    BuildingSkinOption* FindSkinOption(std::string_view name);
    BuildingSkinOption* GetDefaultCustomizeSkin() { return SkinOptions.empty() ? nullptr : &SkinOptions.front(); }
    void ChangeCustomizeSkin(std::string_view skinName, BuildingTransitionType transition);   // when it has such a skin

 private:
    State state = State::Default;
    std::string currentSkin;
};
