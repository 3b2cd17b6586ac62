#pragma once

#include <set>
#include <string>
#include <unordered_map>

#include "engine/audio/SoundSource.h"
#include "game/content/sound/AudioClipType.h"
#include "game/core/MonoSingleton.h"

class AmbientSoundPlayerController;
class AudioDataBase;
struct AssetBundleAudioClip;

// Plays the park's music, the sounds of windows and those of the park, and keeps the player's two switches for the whole
// game. In a level AudioAssistant plays.
class AudioManager : public MonoSingleton<AudioManager> {
 public:
    static constexpr const char* UI_AUDIO_CONTAINER = "UiAudioContainer";
    static constexpr const char* SCENE_AUDIO_CONTAINER = "SceneAudioContainer";   // what the park sounds like when it answers
    static constexpr const char* UI_BUTTON = "ui_button";
    static constexpr const char* UI_CLICK = "ui_click";
    static constexpr const char* UI_WINDOW_CLOSE = "ui_window_close";
    static constexpr const char* UI_WINDOW_IN = "ui_window_in";
    static constexpr const char* UI_WINDOW_OUT = "ui_window_out";
    static constexpr const char* APPEAR_OBJECTS = "appear_objects";
    static constexpr const char* APPEAR_ROADS = "appear_roads";
    static constexpr const char* APPEAR_PLANTS = "appear_plants";

    Ref<SoundSource> gameMusic, uiAudioSource, sceneAudioSource;
    Ref<AmbientSoundPlayerController> ambientPlayers;

    bool IsMusicOn() const { return m_musicOn; }
    bool IsSoundOn() const { return m_soundOn; }
    // Remembered at once. From a level the park's own sounds stay as they are.
    void SwitchMusic(bool value, bool fromMatch3);
    void SwitchSound(bool value, bool fromMatch3);

    void PlayDefaultUISound(AudioClipType type);
    void PlayDefaultUISound(const std::string& clipName) { PlayUISound(clipName); }
    void PlayUISound(const std::string& clipName);
    void PlayUISound(SoundClip* clip, float volumeScale);
    // In the park only.
    void PlaySceneSound(const std::string& audioContainerName, const std::string& clipName);
    void PlaySceneSound(const std::string& clipName) { PlaySceneSound(SCENE_AUDIO_CONTAINER, clipName); }
    void PlaySceneSound(SoundClip* clip, float volumeScale);

    void PlayMusic();
    void StopMusic();

    void UpdateAll();
    void UpdateMusicPlayers();
    void UpdateUISource();
    void UpdateSceneSource();
    void UpdateSoundSources();

    void Init() override { World::Current().scenes.KeepAcrossLoads(object); }
    void WhenStarted() override;

 private:
    void OnSceneChanged(std::string previous, std::string current);
    AudioDataBase* FindContainer(const std::string& name);
    AssetBundleAudioClip* FindSound(const std::string& audioContainerName, const std::string& clipName);

    bool m_musicOn = false, m_soundOn = false;
    bool m_scene = false;   // the player is in the park
    std::unordered_map<std::string, Ref<AudioDataBase>> audioContainers;
    std::set<std::string> missing;
};
