#pragma once

#include "engine/scene/Component.h"

// What the badges count. Menus add up what is below them.
class UINotificationNames : public Component {
 public:
    enum class Names {
        MainJournal = 0,
        JournalMenu = 1, JournalNode = 2,
        BusinessMenu = 3, BusinessNode = 4,
        AreasMenu = 5, AreasNode = 6,
        PhotosMenu = 7, PhotosNode = 8,
    };
};
