#pragma once

#include "engine/assets/Asset.h"

// Which booster helps out after several lost tries of a level. No level offers any yet.
class LevelBoostersSettingsPack : public Asset {};
