#include "game/story/dialogue/UIBubbles.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/MainCharacterAI.h"

using CharacterSystem::BaseCharacter;

DESCRIBE(UIDialogueBubbleCharacterPoints) {
    type.Base<UIMapAttachedElement>();
    type.Field<&UIDialogueBubbleCharacterPoints::Spots>();
}
DESCRIBE(UIBubble) {
    type.Base<UIMapAttachedElement>();
    type.Fields<&UIBubble::bubbleSpots, &UIBubble::distToSpots, &UIBubble::staysInside>();
}
DESCRIBE(UIDialogueBubble) {
    type.Base<UIBubble>();
    type.Field<&UIDialogueBubble::dialogueTextElement>();
}
DESCRIBE(UIIconsBubble) {
    type.Base<UIBubble>();
    type.Field<&UIIconsBubble::icons>();
}
DESCRIBE(UIBubbles) {
    type.Base<Component>();
    type.Fields<&UIBubbles::parent, &UIBubbles::dialogueBubble, &UIBubbles::iconsBubble, &UIBubbles::bubbleSpots>();
}

void UIDialogueBubbleCharacterPoints::Show(BaseCharacter* character) {
    _character = character;
    if (character) SetTarget(character->object, character->dialogueOffset);
    object->SetActive(character != nullptr);
}
void UIDialogueBubbleCharacterPoints::Hide() {
    _character = nullptr;
    object->SetActive(false);
}
void UIDialogueBubbleCharacterPoints::EnableSpots(bool enable) {
    if (Spots && Spots->IsActive() != enable) Spots->SetActive(enable);
}

// What he carries or has on his head is not hidden by his words.
static Vec3 OverHead(const BaseCharacter& speaker) {
    constexpr float kGap = 0.1f;
    Vec3 offset = speaker.dialogueOffset;
    for (const BaseCharacter* each : speaker.object->GetAllBelow<BaseCharacter>()) {   // himself, and whom he carries
        if (!each->drawing) continue;
        for (const SpriteRenderer* part : each->drawing->GetAllBelow<SpriteRenderer>())
            if (part->sprite) offset.y = std::max(offset.y, part->Bounds().Top() - speaker.object->Position().y + kGap);
    }
    return offset;
}

void UIBubble::Show(BaseCharacter* character, const std::string& text) {
    const bool isMain = character && character->CharacterAI && character->CharacterAI->MainCharacter;
    _useBordersRect = isMain || staysInside;
    _characterTransform = character ? character->object : nullptr;
    if (character) SetTarget(character->object, OverHead(*character));
    SetData(text);
    if (bubbleSpots) bubbleSpots->Show(character);
    object->SetActive(true);
}

void UIBubble::Hide() {
    _characterTransform = nullptr;
    if (bubbleSpots) bubbleSpots->Hide();
    object->SetActive(false);
    object->SetPosition({-1000, -1000, 0});
}

void UIBubble::UpdateState() {
    UpdatePosition();
    if (!bubbleSpots || !Camera()) return;
    bubbleSpots->EnableSpots(Distance(Get<UIRect>()->AnchoredPosition(), GetScreenPlace()) <= distToSpots);
}

// Short words need no second line.
void UIDialogueBubble::SetData(const std::string& text) {
    constexpr size_t kShort = 23;
    dialogueTextElement->text = text;
    const auto letters = static_cast<size_t>(std::count_if(text.begin(), text.end(), [](char byte) { return (byte & 0xC0) != 0x80; }));
    if (auto* element = dialogueTextElement->Get<UILayoutElement>()) element->preferredWidth = letters < kShort ? -1.f : 400.f;
}

void UIIconsBubble::SetData(const std::string& text) {
    std::vector<std::string> names{""};
    for (char letter : text) {
        if (std::string_view(",.!?;: ").find(letter) == std::string_view::npos) names.back() += letter;
        else if (!names.back().empty()) names.emplace_back();
    }
    for (size_t i = 0; i < icons.size(); ++i) {
        const bool isNamed = i < names.size() && !names[i].empty();
        icons[i]->sprite =
            isNamed ? AssetBundlesLoader::Instance()->GetResourceAsset<Sprite>("commonresources", "UI/BubbleIcons", names[i], "png", true)
                    : nullptr;
        icons[i]->object->SetActive(icons[i]->sprite);
    }
}

UIBubble* UIBubbles::Show(Pool& pool, UIBubble* original, BaseCharacter* character, const std::string& text) {
    if (pool.empty()) pool.push_back(original);
    auto free = std::find_if(pool.begin(), pool.end(), [](auto& bubble) { return bubble && !bubble->object->IsActive(); });
    UIBubble* bubble = free == pool.end() ? nullptr : free->Get();
    if (!bubble) {
        bubble = Clone(original, parent.Get());
        pool.push_back(bubble);
        if (bubbleSpots) bubble->bubbleSpots = Clone(bubbleSpots.Get(), parent.Get());
        bubble->object->SetLocalScale({1, 1, 1});
    }
    bubble->Show(character, text);
    return bubble;
}
