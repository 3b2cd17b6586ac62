#include "game/core/SceneLoader.h"

#include "engine/base/Describe.h"

DESCRIBE(SceneLoader) { type.Base<Component>(); }

void SceneLoader::Init() { World::Current().scenes.KeepAcrossLoads(object); }
void SceneLoader::LoadMainScene() { Run(Load("BrambuScene")); }

Routine SceneLoader::Load(std::string name) {
    LastSceneName = std::exchange(CurrentSceneName, name);
    auto load = World::Current().scenes.LoadInBackground(name);
    co_await Until([load] { return load->isDone; });
    OnSceneChanged(LastSceneName, CurrentSceneName);
}
