#include "game/story/people/SeenOnce.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/parts/UISeenWhole.h"

DESCRIBE(SeenOnce) { type.Base<Component>(); }

void SeenOnce::EachFrame() {
    if (isElsewhere == UISeenWhole::IsSomewhere()) return;
    isElsewhere = !isElsewhere;
    for (Renderer* part : object->GetAllBelow<Renderer>(Inactive::Included)) part->SetEnabled(!isElsewhere);
}
