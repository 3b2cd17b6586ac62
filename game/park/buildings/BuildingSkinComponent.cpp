#include "game/park/buildings/BuildingSkinComponent.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Clip.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/BoundEventCodec.h"

DESCRIBE(BuildingSkinComponent) {
    type.Base<Component>();
    type.Fields<&BuildingSkinComponent::revert, &BuildingSkinComponent::transitionType>();
}
DESCRIBE(BuildingLocationComponent) {
    type.Base<BuildingSkinComponent>();
    type.Fields<&BuildingLocationComponent::renderers, &BuildingLocationComponent::meshes,
                &BuildingLocationComponent::fromColor, &BuildingLocationComponent::toColor,
                &BuildingLocationComponent::fromMeshColor, &BuildingLocationComponent::toMeshColor,
                &BuildingLocationComponent::duration, &BuildingLocationComponent::delayDuration,
                &BuildingLocationComponent::ease>();
}
DESCRIBE(BuildingSkinFadeComponent) {
    type.Base<BuildingSkinComponent>();
    type.Fields<&BuildingSkinFadeComponent::renderers, &BuildingSkinFadeComponent::duration,
                &BuildingSkinFadeComponent::ease>();
}
DESCRIBE(BuildingSkinMeshMaterialComponent) {
    type.Base<BuildingSkinComponent>();
    type.Fields<&BuildingSkinMeshMaterialComponent::material,
                &BuildingSkinMeshMaterialComponent::targetSkinnedMeshRenderer>();
}
DESCRIBE(BuildingSkinPlayableComponent::MultipleClipData) {
    type.Fields<&BuildingSkinPlayableComponent::MultipleClipData::transitionType,
                &BuildingSkinPlayableComponent::MultipleClipData::clipData>();
}
DESCRIBE(BuildingSkinPlayableComponent::NamedEvent) {
    type.Fields<&BuildingSkinPlayableComponent::NamedEvent::name,
                &BuildingSkinPlayableComponent::NamedEvent::m_event>();
}
DESCRIBE(BuildingSkinPlayableComponent) {
    type.Base<BuildingSkinComponent>();
    type.Fields<&BuildingSkinPlayableComponent::onlyActivate, &BuildingSkinPlayableComponent::forceDisable,
                &BuildingSkinPlayableComponent::useSpeed, &BuildingSkinPlayableComponent::clipData,
                &BuildingSkinPlayableComponent::multipleClipData, &BuildingSkinPlayableComponent::events>();
    type.Operation("Event", &BuildingSkinPlayableComponent::Event);
}
DESCRIBE(BuildingSkinWithChildsComponent) {
    type.Base<BuildingSkinComponent>();
    type.Fields<&BuildingSkinWithChildsComponent::onlyActivate,
                &BuildingSkinWithChildsComponent::buildingSkinChildItems>();
}

void BuildingSkinComponent::ShowPlainly(bool value) {
    object->SetActive(value != revert);
    OnComplete();
}

bool BuildingSkinComponent::Has(const Transitions& all, BuildingTransitionType type) { return std::find(all.begin(), all.end(), type) != all.end(); }

// --- the light of the place

void BuildingLocationComponent::SetColor(Color color) {
    currentColor = color;
    for (auto& renderer : renderers)
        if (renderer) renderer->color = color;
}
void BuildingLocationComponent::SetMeshColor(Color color) {
    currentMeshColor = color;
    for (auto& mesh : meshes) {
        if (!mesh) continue;
        mesh->color = color;
        mesh->object->SetActive(color.a != 0);
    }
}

void BuildingLocationComponent::ForceSetSkin(bool value) {
    light.Kill(), meshLight.Kill();
    SetColor(value ? fromColor : toColor);
    SetMeshColor(value ? fromMeshColor : toMeshColor);
    object->SetActive(value);
}

void BuildingLocationComponent::SetSkin(bool value, BuildingTransitionType) {
    light.Kill(), meshLight.Kill();
    SetColor(value ? toColor : fromColor);
    SetMeshColor(value ? toMeshColor : fromMeshColor);
    light = Tween::Value(this, currentColor, toColor, duration, [this](Color color) { SetColor(color); }).Ease(ease).After(delayDuration);
    meshLight = Tween::Value(this, currentMeshColor, toMeshColor, duration, [this](Color color) { SetMeshColor(color); }).Ease(ease).After(delayDuration);
    object->SetActive(value);
}

// --- fading

void BuildingSkinFadeComponent::Appear(bool value) {
    _value = value;
    for (Fading& each : fading) {   // who comes again is seen again
        each.tween.Kill();
        if (each.renderer) each.renderer->color = each.before;
    }
    fading.clear();
    OnComplete();
}

void BuildingSkinFadeComponent::ForceSetSkin(bool value) { Appear(value); }

void BuildingSkinFadeComponent::SetSkin(bool value, BuildingTransitionType) {
    if (value) return Appear(true);
    _value = false;
    if (!fading.empty()) return;
    for (auto& renderer : renderers)
        if (renderer) fading.push_back({renderer, renderer->color, Tween::Tint(renderer.Get(), {1, 1, 1, 0}, duration).Ease(ease)});
    if (!fading.empty()) fading.front().tween.Then(this, [this] { OnComplete(); });
}

// --- materials

void BuildingSkinMeshMaterialComponent::ForceSetSkin(bool value) {
    if (value && targetSkinnedMeshRenderer) targetSkinnedMeshRenderer->material = material;
}
void BuildingSkinMeshMaterialComponent::SetSkin(bool value, BuildingTransitionType) {
    ForceSetSkin(value);
    ShowPlainly(value);
}

// --- clips

void BuildingSkinPlayableComponent::ForceSetSkin(bool value) {
    completion.Kill();
    m_Value = value;
    ShowPlainly(value);
}

float BuildingSkinPlayableComponent::Play(Ref<ClipPlayer>& player, Clip* clip, float speed) {
    if (!player) player = object->Add<ClipPlayer>();
    player->SetEnabled(true);
    return player->Play(clip, speed);
}

void BuildingSkinPlayableComponent::SetSkin(bool value, BuildingTransitionType type) {
    if (onlyActivate && !value) {
        if (forceDisable) ForceSetSkin(false);
        return;
    }
    completion.Kill();
    m_Value = value;
    object->SetActive(true);
    float longest = 0;
    if (Has(transitionType, type)) {
        Clip* clip = clipData.GetSource();
        if (!clip) return Log::Warning("Source null, {}", object->name);
        longest = Play(ownPlayer, clip, useSpeed && !value ? -1.f : 1.f);
    }
    for (MultipleClipData& further : multipleClipData) {
        if (!Has(further.transitionType, type)) continue;
        if (ownPlayer) ownPlayer->Stop();
        if (Clip* clip = further.clipData.GetSource()) longest = std::max(longest, Play(further.player, clip, 1));
        else Log::Warning("Source is null");
    }
    constexpr float kRest = 0.5f;
    if (longest <= 0) return OnComplete();
    completion = Sequence().Wait(longest + kRest).Then(this, [this] { OnComplete(); });
}

void BuildingSkinPlayableComponent::OnComplete() {
    object->SetActive(m_Value);
    if (ownPlayer) ownPlayer->SetEnabled(false);
    for (MultipleClipData& further : multipleClipData)
        if (further.player) further.player->SetEnabled(false);
}

void BuildingSkinPlayableComponent::Event(const std::string& name) {
    auto found = std::find_if(events.begin(), events.end(), [&](auto& event) { return event.name == name; });
    if (found != events.end()) found->m_event();
}

// --- parts

void BuildingSkinWithChildsComponent::ForceSetSkin(bool value) {
    _value = value;
    OnComplete();
}

void BuildingSkinWithChildsComponent::SetSkin(bool value, BuildingTransitionType type) {
    if (onlyActivate && !value) return;
    _value = value;
    object->SetActive(true);
    for (auto& part : buildingSkinChildItems)
        if (part) part->SetSkin(value, type);
}
