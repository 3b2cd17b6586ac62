/*
 * Turns scene changes into a chain of clips. Entering the park waits until the game is ready and
 * then starts playback; any other scene stops it. While the component is enabled, each frame tries
 * to switch, which has an effect only once the current clip's time has run out. Two sources change
 * roles at every switch, so a new clip does not replace the one on the other source.
 */
#include "game/content/sound/AmbientSoundPlayerController.h"

#include "engine/audio/Sounds.h"
#include "engine/base/Describe.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/content/sound/AudioManager.h"
#include "game/core/GameRun.h"
#include "game/core/GameScenes.h"

DESCRIBE(AmbientSoundPlayer) {
    type.Fields<&AmbientSoundPlayer::source, &AmbientSoundPlayer::snaphot>();
}
DESCRIBE(AmbientSoundPlayerController) {
    type.Base<Component>();
    type.Fields<&AmbientSoundPlayerController::player1, &AmbientSoundPlayerController::player2,
                &AmbientSoundPlayerController::transitionDuration>();
}

// The pointers must aim at this object's own two players; after a plain copy of the component they
// would still aim at those of its source.
void AmbientSoundPlayerController::InitPlayers() { _primaryPlayer = &player1, _waitingPlayer = &player2; }

void AmbientSoundPlayerController::WhenCreated() {
    InitPlayers();
    if (GameScenes* scenes = GameScenes::Instance()) scenes->OnSceneChanged.Add(this, &AmbientSoundPlayerController::OnSceneChanged);
}

void AmbientSoundPlayerController::OnSceneChanged(std::string, std::string current) {
    _activeSceneName = current;
    if (current == GameScenes::PARK) GameRun::OnGameReady(this, [this] { PlayAmbient(); });
    else StopAmbient();
}

void AmbientSoundPlayerController::PlayAmbient() {
    AudioManager* audio = AudioManager::Instance();
    if (!audio || !audio->IsSoundOn()) return;
    try {
        TrySwitchAmbient();
        // Enabled even if no clip could start, for instance because the audio bundle is not loaded
        // yet: EachFrame then repeats the try until one succeeds.
        SetEnabled(true);
    } catch (...) {
        StopAmbient();
        if (GameScenes* scenes = GameScenes::Instance()) scenes->OnSceneChanged.Remove(this, &AmbientSoundPlayerController::OnSceneChanged);
        throw;
    }
}

void AmbientSoundPlayerController::StopAmbient() {
    for (AmbientSoundPlayer* player : {&player1, &player2})
        if (player->source) player->source->Stop();
    _currentAmbientType = AmbientType::None;
    // Time 0 has already passed, so the next start in the park draws a clip at once instead of
    // waiting for the end of the stopped one.
    _nextSwapTime = 0;
    SetEnabled(false);
}

bool AmbientSoundPlayerController::ShouldSwitchClip() const { return _activeSceneName == GameScenes::PARK && GameTime() >= _nextSwapTime; }

AmbientSoundPlayerController::AmbientType AmbientSoundPlayerController::GetNewAmbientType() const {
    return _activeSceneName == GameScenes::PARK ? AmbientType::AmbientSound : AmbientType::None;
}

bool AmbientSoundPlayerController::TrySwitchAmbient() {
    if (!ShouldSwitchClip() || !GameRun::GameStarted()) return false;
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    if (!ambientSounds && loader && loader->IsAssetBundleLoaded("audio"))
        ambientSounds = loader->GetBundleAssetByName<AudioDataBase>("audio", AMBIENT_AUDIO_CONTAINER);
    if (!ambientSounds || ambientSounds->assetDatas.empty()) return false;
    auto& sounds = ambientSounds->assetDatas;
    SoundClip* clip = sounds[static_cast<size_t>(World::Current().random.Below(static_cast<int>(sounds.size())))].GetSource();
    if (!clip) return false;

    // Nothing has changed up to here, so a failed try leaves players and time alone and is simply
    // repeated. From here on the former waiting player is the primary one.
    SwapPlayers();
    _currentAmbientType = GetNewAmbientType();
    // A clip of 30 seconds begun at 100 makes the next switch due at 130.
    _nextSwapTime = GameTime() + clip->Length();
    _primaryPlayer->source->clip = clip;
    _primaryPlayer->source->Play();
    if (_primaryPlayer->snaphot) World::Current().Part<Sounds>().MoveTo(*_primaryPlayer->snaphot, transitionDuration);
    return true;
}
