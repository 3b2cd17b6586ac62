#pragma once

#include "engine/scene/Component.h"

class Transporter;

// The floor of a belt, with a rim all around the belt.
class TransporterBack : public Component {
 public:
    bool basedOnTransporterID = false;   // belts beside each other have rims of their own

    void DetectBorders(const Transporter& transporter);
};
