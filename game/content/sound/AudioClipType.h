#pragma once

// The standard sounds of buttons, windows and things that appear in the park.
enum class AudioClipType {
    Custom = 0,              // whoever asks names its own clip
    DefaultButton = 1,
    DefaultClick = 2,
    DefaultCloseButton = 3,
    DefaultWindowOpen = 4,
    DefaultWindowClose = 5,
    None = 6,
    AppearObject = 7,
    AppearRoads = 8,
    ApprearPlants = 9,
};
