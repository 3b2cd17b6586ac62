#include "game/events/parts/ParkParts.h"

#include "engine/base/Describe.h"
#include "game/events/SpecialEventItem.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/MainCharacterAI.h"
#include "game/story/people/ParkCast.h"

DESCRIBE(CharacterIdlePart) {
    type.Base<EventPart>();
    type.Field<&CharacterIdlePart::characterDatas>();
}
DESCRIBE(CharacterIdlePart::CharacterIdlesData) {
    type.Fields<&CharacterIdlePart::CharacterIdlesData::name, &CharacterIdlePart::CharacterIdlesData::idleChapter>();
}
DESCRIBE(PopupPart) {
    type.Base<EventPart>();
    type.Field<&PopupPart::shopPopupAtStartGame>();
}

void CharacterIdlePart::SetIdles(bool ofEvent) {
    for (auto& data : characterDatas) {
        auto* character = ParkCast::Instance()->GetCharacterByName(data.name, true);
        if (!character || !character->CharacterAI) continue;
        character->CharacterAI->idleChapter = ofEvent ? data.idleChapter : "";
        character->CharacterAI->LoadStartGameActions();
    }
}

// On the morning on which it begins, the guests may be giving a cup away.
void PopupPart::StartEvent() {
    if (shopPopupAtStartGame) Owner().ShowPopupAfterScene();
}
