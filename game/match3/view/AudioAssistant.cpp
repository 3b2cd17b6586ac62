/*
 * Turns the name of a sound group into one played clip, and runs the music beside it. A shot goes
 * through Draw, which finds the clips with ClipsOf, turns down groups that have just sounded and
 * picks one at random; PlayAmongOthers then sets its loudness. Fanfares skip that last step and
 * fade the music instead. The static calls reach the component through main, which WhenCreated
 * sets together with the sources and the table of groups, so before that they play nothing.
 */
#include "game/match3/view/AudioAssistant.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/match3/levels/LevelPlaces.h"

// The groups of sounds: as callers name them, and as the level's scene lists their clips.
struct SoundGroup {
    const char *name, *field;
    AudioAssistant::Clips AudioAssistant::*clips;
};
// WhenCreated and the description at the end both walk this table, so a new group needs a member
// and one row here. The name is what callers pass and can differ from the field: "click_ice" plays
// snowflakeClickSound.
static constexpr SoundGroup kGroups[] = {
    {"CoinsAdd", "coinsAdd", &AudioAssistant::coinsAdd},
    {"RainbowCrush", "rainbowCrush", &AudioAssistant::rainbowCrush},
    {"JamBottom", "jamBottom", &AudioAssistant::jamBottom},
    {"ChipHit", "chipHit", &AudioAssistant::chipHit},
    {"ChipCrush", "chipCrush", &AudioAssistant::chipCrush},
    {"BlockCrush", "blockCrush", &AudioAssistant::blockCrush},
    {"IceCrush", "iceCrush", &AudioAssistant::iceCrush},
    {"RopeCrush", "ropeCrush", &AudioAssistant::ropeCrush},
    {"GrassCrush", "grassCrush", &AudioAssistant::grassCrush},
    {"TileCharge", "tileCharge", &AudioAssistant::tileCharge},
    {"Bomb0Crush", "bomb0Crush", &AudioAssistant::bomb0Crush},
    {"Bomb1Crush", "bomb1Crush", &AudioAssistant::bomb1Crush},
    {"Bomb2Crush", "bomb2Crush", &AudioAssistant::bomb2Crush},
    {"Bomb3Crush", "bomb3Crush", &AudioAssistant::bomb3Crush},
    {"SwapSuccess", "swapSuccess", &AudioAssistant::swapSuccess},
    {"SwapFailed", "swapFailed", &AudioAssistant::swapFailed},
    {"CreateBomb", "createBomb", &AudioAssistant::createBomb},
    {"CreateRainbow", "createRainbow", &AudioAssistant::createRainbow},
    {"GetCoin", "getCoin", &AudioAssistant::getCoin},
    {"MatchFly", "matchFly", &AudioAssistant::matchFly},
    {"TimeWarning", "timeWarrning", &AudioAssistant::timeWarrning},
    {"YouWin", "youWin", &AudioAssistant::youWin},
    {"YouLose", "youLose", &AudioAssistant::youLose},
    {"LevelStart", "levelStart", &AudioAssistant::levelStart},
    {"GoalDone", "goalDone", &AudioAssistant::goalDone},
    {"MovesLow", "movesLow", &AudioAssistant::movesLow},
    {"StarGet", "starGet", &AudioAssistant::starGet},
    {"Buy", "buy", &AudioAssistant::buy},
    {"FlaskFill", "flaskFill", &AudioAssistant::flaskFill},
    {"TapTiles", "tapTiles", &AudioAssistant::tapTiles},
    {"TapFreezedTiles", "tapFreezedTiles", &AudioAssistant::tapFreezedTiles},
    {"TapJellyTiles", "tapJellyTiles", &AudioAssistant::tapJellyTiles},
    {"TapStoneTiles", "tapStoneTiles", &AudioAssistant::tapStoneTiles},
    {"TapTiedTiles", "tapTiedTiles", &AudioAssistant::tapTiedTiles},
    {"RocketFly", "rocketFly", &AudioAssistant::rocketFly},
    {"UniqueObjectAppearSound", "uniqueObjectAppear", &AudioAssistant::uniqueObjectAppear},
    {"fakeMoveSound", "fakeMoveSound", &AudioAssistant::fakeMoveSound},
    {"click_ice", "snowflakeClickSound", &AudioAssistant::snowflakeClickSound},
    {"Launch3", "dragonRocketFlySound", &AudioAssistant::dragonRocketFlySound},
};

void AudioAssistant::WhenCreated() {
    main = this;
    auto sources = object->GetAll<SoundSource>();
    // The order of the sources on the object matters: the first is for music, the second for
    // effects.
    if (sources.size() > 0) music = sources[0];
    if (sources.size() > 1) sfx = sources[1];
    // The table is static and also holds groups that ClipsOf added, so it is emptied before this
    // component's lists go in.
    data->clear();
    // Groups with an empty list are entered too. ClipsOf then finds them known and does not search
    // the bundle, so they stay silent without an error.
    for (const SoundGroup& group : kGroups) data.Get()[group.name] = this->*group.clips;
    Run(ClearMixBuffer());
}

// --- effects

Routine AudioAssistant::ClearMixBuffer() {
    for (;;) {
        // The buffer is emptied on a fixed beat, not some time after each sound. A group that
        // sounds 0.04 seconds into a beat of 0.05 is free again 0.01 seconds later.
        co_await Seconds(mixBufferClearDelay);
        mixBuffer->clear();
    }
}

// A sound that the scene does not list is its own group, with its variants Name_1, Name_2 ... when it has some.
const AudioAssistant::Clips& AudioAssistant::ClipsOf(std::string_view group) {
    // The entry is made before the search and stays even if nothing is found, so a name is
    // searched and its error logged only once.
    auto [found, isNew] = data->try_emplace(std::string(group));
    Clips& clips = found->second;
    if (!isNew) return clips;
    auto& assets = World::Current().Part<Assets>();
    auto add = [&](const std::string& name) {
        auto* clip = assets.IsLoaded(kBundle) ? assets.Get<SoundClip>(kBundle, name) : nullptr;
        if (clip) clips.push_back(clip);
        return clip != nullptr;
    };
    // A clip with the plain name wins, and variants are not looked for.
    if (add(found->first)) return clips;
    // Counting stops at the first gap: with Name_1, Name_2 and Name_4 only two clips are taken.
    for (int variant = 1; add(fmt::format("{}_{}", group, variant));) ++variant;
    if (clips.empty() && assets.IsLoaded(kBundle)) Log::Error("There is no sound named {}", group);
    return clips;
}

// One clip of the group; none when it cannot be played now.
SoundClip* AudioAssistant::Draw(std::string_view group, Mixing mixing) {
    // Callers use main without a test once they have a clip, so both main and sfx are checked
    // here.
    if (!main || !main->sfx || main->sfx->volume == 0) return nullptr;
    const Clips& clips = ClipsOf(group);
    if (clips.empty()) return nullptr;
    std::vector<std::string>& buffer = mixBuffer.Get();
    if (mixing == Mixing::OncePerWhile && std::find(buffer.begin(), buffer.end(), group) != buffer.end()) return nullptr;
    // Forced sounds are noted as well, so they hold back an ordinary Shot of the same group that
    // follows closely.
    buffer.emplace_back(group);
    return clips[static_cast<size_t>(World::Current().random.Below(static_cast<int>(clips.size())))];
}

// What sounds together adds up. So each is the softer the more of its kind still sound: a row of bombs is hardly louder
// than the first. Bombs of all sizes are of one kind, "Bomb0Crush_3" and "Bomb2Crush".
void AudioAssistant::PlayAmongOthers(SoundClip& clip) {
    constexpr float kBody = 0.4f;   // seconds; what follows is an echo
    Crowd& crowd = crowds[clip.name.substr(0, clip.name.find_first_of("_0123456789"))];
    const double now = GameTime();
    // Reads the time of the previous sound and stores the new one in one step.
    const float since = static_cast<float>(now - std::exchange(crowd.lastJoined, now));
    // The crowd fades evenly to nothing within the body of the clip. For a clip of one second, the
    // first sound makes size 1, and a second one 0.1 seconds later makes 1 + 1 * 0.75 = 1.75.
    // After 0.4 quiet seconds it starts at 1 again.
    crowd.size = 1 + crowd.size * std::max(0.f, 1 - since / std::min(clip.Length(), kBody));
    // Loudness falls with the root of the size: 1.75 plays at about 0.76, and 4 at 0.5.
    sfx->PlayOnce(&clip, 1 / std::sqrt(crowd.size));
}

void AudioAssistant::Shot(std::string_view clip) {
    if (SoundClip* drawn = Draw(clip, Mixing::OncePerWhile)) main->PlayAmongOthers(*drawn);
}
void AudioAssistant::Shot(std::string_view clip, float delay) {
    // The clip is drawn and its group noted now, not when it sounds; the loudness is worked out
    // only after the delay.
    if (SoundClip* drawn = Draw(clip, Mixing::OncePerWhile)) main->Run(main->PlayDelayed(drawn, delay));
}
void AudioAssistant::ShotForced(std::string_view clip, float delay) {
    if (SoundClip* drawn = Draw(clip, Mixing::Always)) main->Run(main->PlayDelayed(drawn, delay));
}
void AudioAssistant::ShotWithFadeMusic(std::string_view clip, float muteSpeed, float unmuteSpeed, float unmuteDelay) {
    SoundClip* drawn = Draw(clip, Mixing::OncePerWhile);
    if (!drawn) return;
    main->sfx->clip = drawn;   // as the source's own it never makes room for newer ones
    main->sfx->Play();
    FadeMusic(drawn->Length(), muteSpeed, unmuteSpeed, unmuteDelay);
}

Routine AudioAssistant::PlayDelayed(Ref<SoundClip> clip, float delay) {
    co_await Seconds(delay);
    // Tested again, because the source or the clip may have gone during the wait.
    if (sfx && clip) PlayAmongOthers(*clip);
}

void AudioAssistant::SwitchSound(bool enable) {
    if (main && main->sfx) main->sfx->muted = !enable;
}

// --- music

Ref<SoundClip> AudioAssistant::MusicOfPlace() const {
    const std::string own = LevelPlaces::CurrentMusic();
    // Both branches yield a value, so a known list is copied here, and the reference keeps that
    // copy alive to the end of the function.
    const Clips& clips = own.empty() ? Clips{} : ClipsOf(own);
    return clips.empty() ? fieldMusic : clips.front();
}

void AudioAssistant::PlayMusic(std::string_view track) {
    if (!music) return;
    // Any other track name leaves the source without a clip.
    music->clip = track == "Menu" ? menuMusic : track == "Field" ? MusicOfPlace()
                                                                 : nullptr;
    music->Play(kMusicFade);
    // While muted, the new track is set but held, and SwitchMusic(true) starts it later.
    if (music->muted) music->Pause();
}

void AudioAssistant::SwitchMusic(bool enable) {
    if (!main || !main->music) return;
    SoundSource& music = *main->music;
    music.muted = !enable;
    if (!enable) music.Pause();
    else if (!music.IsPlaying()) music.Play();
}

void AudioAssistant::FadeMusic(float muteDuration, float muteSpeed, float unmuteSpeed, float unmuteDelay) {
    // Muted music is left alone, as there is nothing to lower.
    if (main && main->music && !main->music->muted)
        main->Run(main->FadeMusicRoutine(muteDuration, muteSpeed, unmuteSpeed, unmuteDelay));
}

Routine AudioAssistant::FadeMusicRoutine(float muteDuration, float muteSpeed, float unmuteSpeed, float unmuteDelay) {
    // The volume to come back to; it has to be read before the loop lowers it.
    const float volume = music->volume;
    while (music->volume > 0) {
        // The speeds are seconds for a full change between 0 and 1, so a larger one is slower:
        // from volume 0.8 with 0.5 it takes 0.4 seconds.
        music->volume -= FrameSeconds() / muteSpeed;
        co_await NextFrame{};
    }
    // The last frame's step can go below 0, so the exact value is set; the same is done at the end
    // of the rise.
    music->volume = 0;
    // The quiet time starts only when the music is fully down.
    co_await Seconds(muteDuration + unmuteDelay);
    while (music->volume < volume) {
        music->volume += FrameSeconds() / unmuteSpeed;
        co_await NextFrame{};
    }
    music->volume = volume;
}

DESCRIBE(AudioAssistant) {
    type.Base<Component>();
    type.Fields<&AudioAssistant::menuMusic, &AudioAssistant::fieldMusic>();
    // The scene's field names come from the same table, so each group's list is filled under the
    // name in its row.
    for (const SoundGroup& group : kGroups) type.Field(group.field, group.clips);
}
