#include "song.h"

#include <map>
#include <sstream>
#include <stdexcept>

namespace {

// "c4" is 60, "f#3" is 54, "bb4" is 70
int pitch_of(const std::string& note) {
  static const std::map<char, int> steps{{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5}, {'g', 7}, {'a', 9}, {'b', 11}};
  const auto step = steps.find(note[0]);
  if (step == steps.end()) throw std::runtime_error("no note " + note);
  int pitch = step->second;
  if (note.size() > 2) pitch += note[1] == '#' ? 1 : -1;
  return pitch + 12 * (note.back() - '0' + 1);
}

// The root and the chord's tones above it: "G", "Em", "D7", "F#m", "Bb"
std::vector<int> tones_of(const std::string& chord) {
  std::string root(1, char(std::tolower(chord[0])));
  std::size_t at = 1;
  if (at < chord.size() && (chord[at] == '#' || chord[at] == 'b')) root += chord[at++];
  const std::string kind = chord.substr(at);
  const int low = pitch_of(root + '3');
  std::vector<int> tones{low, low + (kind.starts_with("m") ? 3 : kind == "sus" ? 5 : 4), low + 7};
  if (kind.ends_with("7")) tones.push_back(low + 10);
  return tones;
}

class Player {
 public:
  explicit Player(std::istream& song) {
    std::string line;
    while (std::getline(song, line)) {
      std::istringstream words(line);
      std::string first;
      if (!(words >> first) || first[0] == '#') continue;
      if (first == "tempo") {
        words >> tempo_;
      } else if (first == "beats") {
        words >> beats_;
      } else if (first == "peak") {
        words >> peak_;
      } else if (first == "press") {
        words >> press_;
      } else if (first == "once") {
        tail_ = 2;
      } else if (first == "chords") {
        for (std::string chord; words >> chord;)
          if (chord != "|") chords_.push_back(tones_of(chord));
        clip_ = Clip(double(chords_.size()) * beats_ * 60 / tempo_ + tail_);
      } else if (first == "tune") {
        tune(words);
      } else {
        part(first, words);
      }
    }
    add_room(clip_, 0.22, 1.3);
    cut_rumble(clip_, 50);
    set_peak(clip_, peak_, press_);
  }

  Clip take() { return std::move(clip_); }

 private:
  double time(double beat) const { return beat * 60 / tempo_; }

  void tune(std::istringstream& words) {
    std::string instrument, note;
    double volume = 0, pan = 0, beat = 0, length = 0;
    words >> instrument >> volume >> pan;
    while (words >> note >> length) {
      if (note != "-") {
        const double human = dice_.within(0, 0.008);
        play(clip_, instrument, time(beat) + human, time(length) * 0.92, pitch_of(note), volume, pan, dice_);
      }
      beat += length;
    }
    const double whole = double(chords_.size()) * beats_;
    if (beat > whole + 0.01)
      throw std::runtime_error("the tune is " + std::to_string(beat) + " beats long, not " + std::to_string(whole));
  }

  void part(const std::string& name, std::istringstream& words) {
    double volume = 0, pan = 0;
    std::string way;
    words >> volume >> pan >> way;
    for (std::size_t bar = 0; bar < chords_.size(); ++bar) {
      const double start = double(bar) * beats_;
      if (way.find_first_not_of("xo.") == std::string::npos)
        strokes(name, volume, pan, way, start);
      else
        accompany(name, volume, pan, way, start, chords_[bar]);
    }
  }

  void strokes(const std::string& drum, double volume, double pan, const std::string& way, double start) {
    for (std::size_t i = 0; i < way.size(); ++i) {
      if (way[i] == '.') continue;
      const double side = drum == "clop" ? (i % 2 ? 0.35 : -0.35) : pan;
      beat(clip_, drum, time(start + double(i) * beats_ / double(way.size())), volume * (way[i] == 'x' ? 1 : 0.45),
           side, dice_);
    }
  }

  void accompany(const std::string& name, double volume, double pan, const std::string& way, double start,
                 const std::vector<int>& tones) {
    const auto note = [&](double beat, double length, int pitch, double loud) {
      play(clip_, name, time(start + beat) + dice_.within(0, 0.006), time(length), pitch, volume * loud, pan, dice_);
    };
    if (way == "roots") {
      note(0, beats_ * 0.45, tones[0] - 12, 1);
      note(beats_ / 2.0, beats_ * 0.45, beats_ == 3 ? tones[2] - 12 : tones[2] - 24, 0.85);
    } else if (way == "held") {
      for (const int tone : tones) note(0, beats_ * 0.97, tone + 12, 1);
    } else if (way == "picked") {
      const std::vector<int> order{tones[0],      tones[2],      tones[0] + 12, tones[1] + 12,
                                   tones[2] + 12, tones[1] + 12, tones[0] + 12, tones[2]};
      for (int i = 0; i < beats_ * 2; ++i) note(i / 2.0, 0.9, order[std::size_t(i) % order.size()], i % 2 ? 0.7 : 1);
    } else if (way == "strummed") {
      for (double beat = 1; beat < beats_; beat += beats_ == 3 ? 1 : 2)
        for (std::size_t i = 0; i < tones.size(); ++i) note(beat + double(i) * 0.03, 0.8, tones[i] + 12, 0.8);
    } else if (way == "gallop") {  // one long and two short, as hooves go
      for (int beat = 0; beat < beats_; ++beat) {
        const int low = tones[beat % 2 ? 2 : 0];
        note(beat, 0.42, low, 1);
        note(beat + 0.5, 0.2, low + (beat % 2 ? 0 : 12), 0.6);
        note(beat + 0.75, 0.2, low + (beat % 2 ? 0 : 12), 0.75);
      }
    } else {
      throw std::runtime_error("no way to accompany: " + way);
    }
  }

  int beats_ = 4;
  double tempo_ = 100, peak_ = 0.75, press_ = 0.9, tail_ = 0;
  std::vector<std::vector<int>> chords_;
  Clip clip_;
  Dice dice_{7};
};

}  // namespace

Clip play_song(std::istream& song) { return Player(song).take(); }
