#include "game/online/friends/SharingManager.h"

#include "engine/base/Describe.h"

DESCRIBE(SharingManager) { type.Base<Component>(); }
DESCRIBE(SharingSettings) {
    type.Base<Asset>();
    type.Field("fueName", &SharingSettings::fueName);
}
