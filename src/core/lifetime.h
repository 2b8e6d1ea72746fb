// How long a shared field lives. Each says it where it is declared, and begins anew when that time is over. A season is
// over when home has entered the next one, some time after the clock says so.
//
//   inline int &gURG_Horse = of_region, &gURG_MaxHorse = of_region;  // 0 again in the next region
//   inline std::int64_t& gBuyHorse_TotalPoint = of_region(-1);       // or -1
//   inline Rows gRanch{of_region};                                   // empty; its columns live with it
//
//   namespace PubF::inline of_run {  // plain fields, as long as the program
//   inline int gLang = 0;
//   }
#pragma once
#include <utility>

class Lifetime {
 public:
  constexpr explicit Lifetime(Lifetime* shorter = nullptr) : shorter_(shorter) {}
  Lifetime(const Lifetime&) = delete;

  static bool begins();
  void end();
  void add(void (*begin_anew)(void*), void* field);

  // Hundreds of headers' fields pass here in every file that includes them: what it makes of each type stays small.
  template <class T>
  T& field(T first = {}) {
    struct Kept {
      T now, first;
    };
    auto* const kept = new Kept{first, first};  // as long as the program
    add([](void* it) { static_cast<Kept*>(it)->now = static_cast<Kept*>(it)->first; }, kept);
    return kept->now;
  }

  template <class T>
  operator T&() {
    return field<T>();
  }
  template <class T>
  operator T() = delete;  // a field without its &

  template <class First>
  struct Beginning {
    Lifetime& lifetime;
    First first;
    template <class T>
    operator T&() const {
      return lifetime.field<T>(T(first));
    }
    template <class T>
    operator T() const = delete;
  };
  template <class First>
  Beginning<First> operator()(First first) {
    return {*this, std::move(first)};
  }

 private:
  Lifetime* shorter_;
  struct Field;
  Field* fields_ = nullptr;
};

// Each ends with all that follow it.
inline constinit Lifetime of_season;              // of the racing calendar: until home has entered the next one
inline constinit Lifetime of_region{&of_season};  // where the player is
inline constinit Lifetime of_login{&of_region};

// When it optimises, clang works out a file's tables ahead of time and takes these fields for null there, unless
// something in the file has to be asked first.
[[maybe_unused]] static const bool fields_are_made_first = Lifetime::begins();
