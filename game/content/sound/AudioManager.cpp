/*
 * Routes music, window sounds and park sounds to three sources and decides by two switches and the
 * scene which of them are enabled. Playing by name looks up the container, then the clip in it,
 * and ends at a source that plays only if it is enabled, so muting needs no check in the callers.
 * At the start the stored switches are applied first; from then on scene changes and the player's
 * choices update the sources.
 */
#include "game/content/sound/AudioManager.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Preferences.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/content/sound/AmbientSoundPlayerController.h"
#include "game/core/Constants.h"
#include "game/core/GameScenes.h"

static constexpr float kMusicFade = 0.8f;   // seconds

DESCRIBE(AudioClipType) {
    type.Value("Custom", AudioClipType::Custom);
    type.Value("DefaultButton", AudioClipType::DefaultButton);
    type.Value("DefaultClick", AudioClipType::DefaultClick);
    type.Value("DefaultCloseButton", AudioClipType::DefaultCloseButton);
    type.Value("DefaultWindowOpen", AudioClipType::DefaultWindowOpen);
    type.Value("DefaultWindowClose", AudioClipType::DefaultWindowClose);
    type.Value("None", AudioClipType::None);
    type.Value("AppearObject", AudioClipType::AppearObject);
    type.Value("AppearRoads", AudioClipType::AppearRoads);
    type.Value("ApprearPlants", AudioClipType::ApprearPlants);
}
DESCRIBE(AudioManager) {
    type.Base<Component>();
    type.Fields<&AudioManager::gameMusic, &AudioManager::uiAudioSource, &AudioManager::sceneAudioSource,
                &AudioManager::ambientPlayers>();
    type.Operation("PlayMusic", &AudioManager::PlayMusic);
}

void AudioManager::WhenStarted() {
    UpdateAll();
    if (GameScenes* scenes = GameScenes::Instance()) scenes->OnSceneChanged.Add(this, &AudioManager::OnSceneChanged);
}

void AudioManager::OnSceneChanged(std::string, std::string current) {
    bool isPark = current == GameScenes::PARK, isLevel = current == GameScenes::LEVEL;
    // Any other scene leaves the music, the scene source and m_scene as they were.
    if (!isPark && !isLevel) return;
    m_scene = isPark;
    // This also catches up on a music switch made in a level, which was stored but not yet applied
    // to the source.
    if (isPark) UpdateMusicPlayers();
    else if (gameMusic) gameMusic->Pause(kMusicFade);   // and goes on from there
    UpdateSceneSource();
}

// --- the player's switches

static bool IsMuted(const char* key) { return World::Current().Part<Preferences>().GetInt(key) != 0; }
static void Remember(const char* key, bool isOn) {
    Preferences& preferences = World::Current().Part<Preferences>();
    // The stored number means muted, so it is the opposite of the switch. With 0 stored and the
    // music coming on at the start, both agree and nothing is saved; a key that does not exist yet
    // is written in any case.
    if (preferences.Has(key) && IsMuted(key) == !isOn) return;   // at each start
    preferences.SetInt(key, isOn ? 0 : 1);
    preferences.Save();
}

void AudioManager::SwitchMusic(bool value, bool fromMatch3) {
    if (value == m_musicOn) return;
    m_musicOn = value;
    Remember(Constants::PLAYER_PREFS_MUTE_MUSIC, value);
    // In a level the choice is kept, but the park's music must not start there; the return to the
    // park applies it.
    if (!fromMatch3) UpdateMusicPlayers();
}

void AudioManager::SwitchSound(bool value, bool fromMatch3) {
    if (value == m_soundOn) return;
    m_soundOn = value;
    Remember(Constants::PLAYER_PREFS_MUTE_SOUND, value);
    UpdateUISource();
    UpdateSceneSource();
    // The sources for windows and scene follow at once. The ambient sounds are left alone in a
    // level, since the ambient player asks IsSoundOn itself when the park is entered again.
    if (!fromMatch3) UpdateSoundSources();
}

void AudioManager::UpdateAll() {
    SwitchMusic(!IsMuted(Constants::PLAYER_PREFS_MUTE_MUSIC), false);
    // Needed although SwitchMusic ends with the same call: both switches begin as off, so a stored
    // mute counts as no change and returns before the source is touched. The sound updates below
    // are repeated for the same reason.
    UpdateMusicPlayers();
    SwitchSound(!IsMuted(Constants::PLAYER_PREFS_MUTE_SOUND), false);
    UpdateUISource();
    UpdateSoundSources();
    StopMusic();   // it begins at the gate, behind the first pictures
}

void AudioManager::UpdateMusicPlayers() {
    if (!gameMusic) return;
    // Comes before PlayMusic, which refuses to start a source that is not enabled.
    gameMusic->SetEnabled(m_musicOn);
    if (m_musicOn) PlayMusic();
    else StopMusic();
}
void AudioManager::UpdateUISource() {
    if (uiAudioSource) uiAudioSource->SetEnabled(m_soundOn);
}
void AudioManager::UpdateSceneSource() {
    // This is what confines scene sounds to the park: PlaySceneSound only asks whether the source
    // is enabled. Until the park is first reported, m_scene is false and they stay silent.
    if (sceneAudioSource) sceneAudioSource->SetEnabled(m_soundOn && m_scene);
}
void AudioManager::UpdateSoundSources() {
    if (!ambientPlayers) return;
    if (m_soundOn) ambientPlayers->PlayAmbient();
    else ambientPlayers->StopAmbient();
}

// --- music

void AudioManager::PlayMusic() {
    // Music that is already running is left to run, so repeated calls do not begin it anew.
    if (gameMusic && gameMusic->IsEnabled() && !gameMusic->IsPlaying()) gameMusic->Play(kMusicFade);
}
void AudioManager::StopMusic() {
    if (gameMusic) gameMusic->Stop(kMusicFade);
}

// --- sounds

void AudioManager::PlayDefaultUISound(AudioClipType type) {
    using enum AudioClipType;
    // Custom and None have no row here, so asking for them plays nothing.
    static constexpr std::pair<AudioClipType, const char*> clips[] = {
        {DefaultButton, UI_BUTTON},
        {DefaultClick, UI_CLICK},
        {DefaultCloseButton, UI_WINDOW_CLOSE},
        {DefaultWindowOpen, UI_WINDOW_IN},
        {DefaultWindowClose, UI_WINDOW_OUT},
        {AppearObject, APPEAR_OBJECTS},
        {AppearRoads, APPEAR_ROADS},
        {ApprearPlants, APPEAR_PLANTS},
    };
    for (auto [which, clip] : clips)
        if (which == type) PlayUISound(clip);
}

AudioDataBase* AudioManager::FindContainer(const std::string& name) {
    // Only containers that were found are remembered. One asked for before the bundle was loaded
    // is therefore looked up again next time, and so is one whose reference has become empty.
    if (auto found = audioContainers.find(name); found != audioContainers.end() && found->second) return found->second;
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    if (!loader || !loader->IsAssetBundleLoaded(Constants::AUDIO_BUNDLE_NAME)) return nullptr;
    auto* container = loader->GetBundleAssetByName<AudioDataBase>(Constants::AUDIO_BUNDLE_NAME, name);
    if (container) audioContainers[name] = container;
    return container;
}

// What is missing stays silent and is told once.
AssetBundleAudioClip* AudioManager::FindSound(const std::string& audioContainerName, const std::string& clipName) {
    if (audioContainerName.empty() || clipName.empty()) return nullptr;
    AudioDataBase* container = FindContainer(audioContainerName);
    AssetBundleAudioClip* sound = container ? container->Find(clipName) : nullptr;
    // Without a container nothing is reported, because its bundle may still be on the way.
    // Otherwise the pair, such as "UiAudioContainer/ui_click", goes into the set, and only its
    // first insertion leads to a warning.
    if (container && !sound && missing.insert(audioContainerName + "/" + clipName).second)
        Log::Warning("There is no sound '{}' in '{}'", clipName, audioContainerName);
    return sound;
}

void AudioManager::PlayUISound(const std::string& clipName) {
    if (AssetBundleAudioClip* sound = FindSound(UI_AUDIO_CONTAINER, clipName)) PlayUISound(sound->GetSource(), sound->volumeScale);
}
// The scale comes from the clip's entry in its container, or is 1 when an AudioEmitter brings its
// own clip.
void AudioManager::PlayUISound(SoundClip* clip, float volumeScale) {
    if (uiAudioSource && uiAudioSource->IsEnabled()) uiAudioSource->PlayOnce(clip, volumeScale);
}

void AudioManager::PlaySceneSound(const std::string& audioContainerName, const std::string& clipName) {
    if (AssetBundleAudioClip* sound = FindSound(audioContainerName, clipName)) PlaySceneSound(sound->GetSource(), sound->volumeScale);
}
void AudioManager::PlaySceneSound(SoundClip* clip, float volumeScale) {
    if (sceneAudioSource && sceneAudioSource->IsEnabled()) sceneAudioSource->PlayOnce(clip, volumeScale);
}
