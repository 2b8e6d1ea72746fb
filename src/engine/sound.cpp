/*
 * Plays sounds through SDL_mixer, one channel for each source, and records what every source does
 * beside it. A handle carries the number of the scene it was made in; Sounds::end_scene raises
 * that number, after which calls on older handles do nothing. Sounds::start has to come before
 * load_sound, for it sets the folder. The card is opened with the first source, and a clip is read
 * when it is first played.
 */
#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <string>
#include <vector>

#include "core/log.h"
#include "core/number.h"
#include "engine/engine.h"
#include "engine/frame.h"

namespace {

constexpr int most_sources = 4;

struct Clip {
  std::string name, file;
  Mix_Chunk* data = nullptr;  // read when it is first played
};
// A sound's id is its index here plus one, so clips are only appended until Sounds::stop drops
// them all.
std::vector<Clip> clips;

// What each source does is known here, so that the game goes on the same without a sound card.
struct Source {
  Sound sound;
  float volume = 1;
  bool goes_on = false;
  double ends = 0;  // of a single shot, in run time; the sound card knows better
};
std::array<Source, most_sources> sources;
int used = 0;
std::uint32_t scene = 1;  // sources of an older one are dead

std::filesystem::path folder;
// closed: wanted but not tried yet; silent: not wanted, failed or stopped.
enum { closed, open, silent } card = silent;

void open_card() {
  if (card != closed) return;
  // Set before the attempt, so that a failure stays and is not tried again for every source.
  card = silent;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0)
    return log(std::string("No sound: ") + SDL_GetError());
  Mix_AllocateChannels(most_sources);
  card = open;
}

Mix_Chunk* data_of(Sound sound) {
  Clip& clip = clips[sound.id - 1];
  if (!clip.data) clip.data = Mix_LoadWAV(clip.file.c_str());
  if (!clip.data) log("The sound " + clip.name + " cannot be read: " + SDL_GetError());
  return clip.data;
}

void begin(int channel, Sound sound, float volume, bool goes_on) {
  constexpr double without_card = 1;  // seconds that a single shot then lasts
  // Recorded before the card is looked at, since playing() and volume() answer from it.
  sources[std::size_t(channel)] = {sound, volume, goes_on, Engine::run_time() + without_card};
  if (card != open) return;
  // Halted before the data is fetched, so an empty or unreadable sound still ends the one before.
  Mix_HaltChannel(channel);
  Mix_Chunk* const data = sound ? data_of(sound) : nullptr;
  if (!data) return;
  Mix_Volume(channel, to_int(volume * MIX_MAX_VOLUME));
  Mix_PlayChannel(channel, data, goes_on ? -1 : 0);
}

}  // namespace

Sound load_sound(std::string_view name) {
  const auto known = std::ranges::find(clips, name, &Clip::name);
  if (known != clips.end()) return {std::uint32_t(known - clips.begin()) + 1};
  // An .ogg wins over a .wav of the same name. A name without a file is not remembered, so it is
  // looked up again each time.
  for (const char* const kind : {".ogg", ".wav"}) {
    const std::filesystem::path file = folder / (std::string(name) + kind);
    if (!std::filesystem::exists(file)) continue;
    clips.push_back({std::string(name), file.string()});
    return {std::uint32_t(clips.size())};
  }
  note_missing(name);
  return {};
}

AudioSource add_audio_source() {
  AudioSource source;
  // Channels are not given back singly: a stopped source keeps its own until end_scene sets `used`
  // to 0.
  if (used == most_sources) return source;
  open_card();
  source.scene_ = scene;
  source.channel_ = used++;
  sources[std::size_t(source.channel_)] = {};
  return source;
}

AudioSource::operator bool() const { return scene_ == scene; }

bool AudioSource::playing() const {
  if (!*this) return false;
  const Source& source = sources[std::size_t(channel_)];
  if (!source.sound) return false;
  // Without a card a looping sound plays until it is stopped, and a single shot begun at 10.0 ends
  // at 11.0.
  return card == open ? Mix_Playing(channel_) != 0 : source.goes_on || Engine::run_time() < source.ends;
}

Sound AudioSource::sound() const { return playing() ? sources[std::size_t(channel_)].sound : Sound{}; }

void AudioSource::stop() {
  if (!*this) return;
  sources[std::size_t(channel_)].sound = {};
  if (card == open) Mix_HaltChannel(channel_);
}

void AudioSource::play(Sound sound, float volume) {
  if (*this) begin(channel_, sound, volume, true);
}

void AudioSource::play_once(Sound sound, float volume) {
  if (*this) begin(channel_, sound, volume, false);
}

// Holds until the next play or play_once, which brings its own volume.
void AudioSource::set_volume(float volume) {
  if (!*this) return;
  sources[std::size_t(channel_)].volume = volume;
  if (card == open) Mix_Volume(channel_, to_int(volume * MIX_MAX_VOLUME));
}

float AudioSource::volume() const { return *this ? sources[std::size_t(channel_)].volume : 0; }

void Sounds::start(std::string_view content_folder, bool wanted) {
  folder = std::filesystem::path(content_folder) / "sounds";
  card = wanted ? closed : silent;
}

void Sounds::pause(bool on) {
  if (card == open) on ? Mix_Pause(-1) : Mix_Resume(-1);
}

void Sounds::end_scene() {
  if (card == open) Mix_HaltChannel(-1);
  ++scene;
  used = 0;
}

void Sounds::stop() {
  end_scene();
  if (card == open) {
    // Clips are read only while the card is open, so there is nothing to free otherwise. end_scene
    // has halted the channels, so none still plays from this memory.
    for (const Clip& clip : clips) Mix_FreeChunk(clip.data);
    Mix_CloseAudio();
    Mix_Quit();
  }
  card = silent;
  clips.clear();
}
