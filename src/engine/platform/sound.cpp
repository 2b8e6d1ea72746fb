#include "engine/platform/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <dlfcn.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <filesystem>
#include <future>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "core/fault.h"
#include "core/log.h"
#include "core/number.h"
#include "engine/platform/clock.h"

namespace {

constexpr int most_sources = 4;

struct Clip {
  std::string name, file;
  Mix_Chunk* data = nullptr;
  std::future<Mix_Chunk*> reading;
};
std::vector<Clip> clips;

// What each source does is known here, so that the game goes on the same without a sound card.
struct Source {
  Sound sound;
  float volume = 1;
  bool goes_on = false;
  double ends = 0;     // of a single shot, in run time; the sound card knows better
  bool waits = false;  // for its clip to be read
  Mix_Music* stream = nullptr;
};
std::array<Source, most_sources> sources;
int used = 0;
std::uint32_t scene = 1;  // sources of an older one are dead

std::filesystem::path folder;
enum { closed, open, silent } card = silent;

void ignore(const char*, int, const char*, int, const char*, ...) {}

// ALSA, where SDL uses it, tells of a missing card in ten lines of its own.
void silence_alsa() {
  using SetHandler = int (*)(decltype(&ignore));
  if (const auto set = reinterpret_cast<SetHandler>(dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"))) set(ignore);
}

// The mixer begins and ends a sound between two buffers, wherever its wave stands just then: that clicks. So what is
// cut off fades away backwards, which nobody can tell in so short a time, and what begins comes out of silence.
class Seam {
 public:
  void cut() { cut_ = true; }
  void begin() { begun_ = true; }

  // On the mixer's thread, for all that it has mixed
  static void smooth(void* seam, Uint8* bytes, int length) {
    static_cast<Seam*>(seam)->smooth({reinterpret_cast<Sint16*>(bytes), std::size_t(length) / sizeof(Sint16)});
  }

 private:
  static constexpr int fall = 44100 * 2 / 25, rise = fall / 4;  // samples of both sides: 40 ms and 10 ms

  void smooth(std::span<Sint16> samples) {
    if (cut_.exchange(false)) {
      last_ = played_;
      falling_ = fall;
    }
    const bool is_heard = std::ranges::any_of(samples, [](Sint16 sample) { return sample != 0; });
    if (is_heard && begun_.exchange(false)) rising_ = rise;  // the first buffer may still be without it
    for (std::size_t i = 0; i < samples.size(); ++i) {
      int sample = samples[i];
      if (rising_ > 0) sample = sample * (rise - rising_--) / rise;
      if (falling_ > 0) {
        const std::size_t back = std::size_t(falling_ - 1) ^ 1;  // left stays left
        sample += last_[back] * falling_-- / fall;
      }
      samples[i] = Sint16(std::clamp(sample, -32768, 32767));
    }
    const std::size_t fresh = std::min(samples.size(), played_.size());
    std::shift_left(played_.begin(), played_.end(), std::ptrdiff_t(fresh));
    std::ranges::copy(samples.last(fresh), played_.end() - std::ptrdiff_t(fresh));
  }

  std::atomic<bool> cut_ = false, begun_ = false;
  std::array<Sint16, fall> played_{}, last_{};
  int falling_ = 0, rising_ = 0;
} seam;

// Only what has begun may be ended: SDL would else end its events, too, and no tap would come any more.
bool begin_card() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0) return true;
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return false;
}

// One may come later, so each scene tries.
void open_card() {
  if (card != closed) return;
  silence_alsa();
  if (!begin_card()) {
    static bool is_told = false;
    if (!std::exchange(is_told, true))
      log_line(std::string("No sound card can be used, so the game is silent: ") + SDL_GetError());
    return;
  }
  Mix_Init(MIX_INIT_OGG);
  Mix_AllocateChannels(most_sources);
  Mix_SetPostMix(Seam::smooth, &seam);
  card = open;
}

int level_of(float volume) { return to_int(volume * MIX_MAX_VOLUME); }

Mix_Chunk* read(const std::string& file) {
  Mix_Chunk* const data = Mix_LoadWAV(file.c_str());
  if (!data) log_line("The sound " + file + " cannot be read: " + SDL_GetError());
  SDL_TLSCleanup();
  return data;
}

// False while it is still being read.
bool has_come(Clip& clip, std::chrono::milliseconds patience) {
  if (!clip.reading.valid()) return true;
  if (clip.reading.wait_for(patience) != std::future_status::ready) return false;
  clip.data = clip.reading.get();
  return true;
}

// False while the clip is still being read.
bool begin_to_play(int channel) {
  const Source& source = sources[std::size_t(channel)];
  Clip& clip = clips[source.sound.id - 1];
  if (clip.file.empty()) return true;
  if (!clip.data && !clip.reading.valid()) clip.reading = std::async(std::launch::async, read, clip.file);
  if (!has_come(clip, std::chrono::milliseconds(2))) return false;
  if (clip.data)
    Mix_PlayChannel(channel, clip.data, source.goes_on ? -1 : 0);
  else
    clip.file.clear();  // it was damaged, and stays so
  return true;
}

bool music_plays() { return std::ranges::any_of(sources, &Source::stream); }

// A song takes 9 MB once it is decoded. The mixer can decode one sound while it plays it: the first that goes on.
bool begin_to_stream(Source& source) {
  if (!source.goes_on || music_plays()) return false;
  source.stream = Mix_LoadMUS(clips[source.sound.id - 1].file.c_str());
  if (!source.stream) return false;
  Mix_VolumeMusic(level_of(source.volume));
  seam.begin();
  Mix_PlayMusic(source.stream, -1);
  return true;
}

void halt(int channel) {
  Mix_Music* const stream = std::exchange(sources[std::size_t(channel)], {}).stream;
  // The seam holds all that was heard: music that goes on would be played backwards over itself.
  if (stream || (card == open && !music_plays() && Mix_Playing(channel))) seam.cut();
  if (stream) Mix_FreeMusic(stream);
  if (card == open) Mix_HaltChannel(channel);
}

void begin(int channel, Sound sound, float volume, bool goes_on) {
  constexpr double without_card = 1;  // seconds that a single shot then lasts
  halt(channel);
  Source& source = sources[std::size_t(channel)];
  source = {sound, volume, goes_on, Engine::run_time() + without_card};
  if (card != open || !sound || begin_to_stream(source)) return;
  Mix_Volume(channel, level_of(volume));
  source.waits = !begin_to_play(channel);
}

// Long clips belong to a scene, so they go with it. The short ones stay.
void release_long_clips() {
  constexpr std::uint32_t large = 500'000;  // bytes
  for (Clip& clip : clips) {
    if (!has_come(clip, {}) || !clip.data || clip.data->alen < large) continue;
    Mix_FreeChunk(clip.data);
    clip.data = nullptr;
  }
}

}  // namespace

Sound load_sound(std::string_view name) {
  const Sound sound = load_optional_sound(name);
  if (!sound) report_missing("sound", name);
  return sound;
}

Sound load_optional_sound(std::string_view name) {
  const auto known = std::ranges::find(clips, name, &Clip::name);
  if (known != clips.end()) return {std::uint32_t(known - clips.begin()) + 1};
  for (const char* const kind : {".ogg", ".wav"}) {
    const std::filesystem::path file = folder / (std::string(name) + kind);
    if (!std::filesystem::exists(file)) continue;
    clips.push_back({std::string(name), file.string(), nullptr, {}});
    return {std::uint32_t(clips.size())};
  }
  return {};
}

AudioSource add_audio_source() {
  AudioSource source;
  if (used == most_sources) return source;
  if (used == 0) open_card();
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
  if (source.stream) return Mix_PlayingMusic() != 0;
  if (card == open) return source.waits || Mix_Playing(channel_) != 0;
  return source.goes_on || Engine::run_time() < source.ends;
}

Sound AudioSource::sound() const { return playing() ? sources[std::size_t(channel_)].sound : Sound{}; }

void AudioSource::stop() {
  if (*this) halt(channel_);
}

void AudioSource::play(Sound sound, float volume) {
  if (*this) begin(channel_, sound, volume, true);
}

void AudioSource::play_once(Sound sound, float volume) {
  if (*this) begin(channel_, sound, volume, false);
}

void AudioSource::set_volume(float volume) {
  if (!*this) return;
  Source& source = sources[std::size_t(channel_)];
  source.volume = volume;
  if (card == open) source.stream ? Mix_VolumeMusic(level_of(volume)) : Mix_Volume(channel_, level_of(volume));
}

float AudioSource::volume() const { return *this ? sources[std::size_t(channel_)].volume : 0; }

void Sounds::start(std::string_view content_folder, bool wanted) {
  folder = std::filesystem::path(content_folder) / "sounds";
  card = wanted ? closed : silent;
}

void Sounds::update() {
  for (int channel = 0; channel < used; ++channel)
    if (bool& waits = sources[std::size_t(channel)].waits) waits = !begin_to_play(channel);
}

void Sounds::pause(bool on) {
  if (card != open) return;
  on ? seam.cut() : seam.begin();
  on ? Mix_Pause(-1) : Mix_Resume(-1);
  on ? Mix_PauseMusic() : Mix_ResumeMusic();
}

void Sounds::end_scene() {
  for (int channel = 0; channel < used; ++channel) halt(channel);
  if (card == open) release_long_clips();
  ++scene;
  used = 0;
}

void Sounds::stop() {
  end_scene();
  if (card == open) {
    for (Clip& clip : clips) {
      has_come(clip, std::chrono::hours(1));
      Mix_FreeChunk(clip.data);
    }
    Mix_CloseAudio();
    Mix_Quit();
  }
  card = silent;
  clips.clear();
}
