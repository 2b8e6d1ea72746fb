// How long a shared field lives. Each says it where it is declared, and begins anew by itself when that time is over:
//
//   inline int &gURG_Horse = of_region, &gURG_MaxHorse = of_region;  // 0 again in the next region
//   inline std::int64_t& gBuyHorse_TotalPoint = of_region(-1);       // or -1
//   inline Rows gRanch{of_region};                                   // empty; its columns live with it
//
//   namespace PubF::inline of_run {  // plain fields, as long as the program
//   inline int gLang = 0;
//   }
#pragma once
#include <functional>
#include <utility>
#include <vector>

class Lifetime {
 public:
  constexpr explicit Lifetime(Lifetime* shorter = nullptr) : shorter_(shorter) {}
  Lifetime(const Lifetime&) = delete;

  void end() {
    if (shorter_) shorter_->end();
    if (!fields_) return;
    for (const auto& begin_anew : *fields_) begin_anew();
  }

  void add(std::function<void()> begin_anew) {
    if (!fields_) fields_ = new std::vector<std::function<void()>>;  // as long as the program
    fields_->push_back(std::move(begin_anew));
  }

  template <class T>
  T& field(T first = {}) {
    T* const made = new T(first);
    add([made, first = std::move(first)] { *made = first; });
    return *made;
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
  std::vector<std::function<void()>>* fields_ = nullptr;
};

// Each ends with all that follow it.
inline constinit Lifetime of_season;              // of the racing calendar, four hours
inline constinit Lifetime of_region{&of_season};  // where the player is
inline constinit Lifetime of_login{&of_region};
