#pragma once

// How a building changes its look before the player's eyes.
enum class BuildingTransitionType { None = 0, Progress = 1, FreeCustomization = 2, MakeCustomizable = 3, FromCustomize = 4, InCustomize = 5 };
