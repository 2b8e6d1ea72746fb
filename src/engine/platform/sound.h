// Sounds by name, played on the sources of the scene's object "AudioChannel". They end with the scene.
#pragma once
#include <cstdint>
#include <string_view>

struct Sound {
  std::uint32_t id = 0;  // 0: none, which plays nothing
  explicit operator bool() const { return id != 0; }
  bool operator==(const Sound&) const = default;
};
Sound load_sound(std::string_view name);  // one that is missing is a fault
Sound load_optional_sound(std::string_view name);

class AudioSource {
 public:
  explicit operator bool() const;  // false for none, and when its scene has ended
  bool playing() const;
  Sound sound() const;  // what plays, or none
  void stop();
  void play(Sound sound, float volume);  // goes on until it is stopped
  void play_once(Sound sound, float volume);
  void set_volume(float volume);
  float volume() const;

 private:
  friend AudioSource add_audio_source();
  std::uint32_t scene_ = 0;
  int channel_ = 0;
};

AudioSource add_audio_source();  // to the scene that is shown; up to four, none after that

// For the frame
namespace Sounds {
void start(std::string_view folder, bool wanted);
void update();  // starts the clips that have been read meanwhile
void pause(bool on);
void end_scene();
void stop();
}  // namespace Sounds
