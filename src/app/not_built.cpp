// Hooks whose screens are not built yet. The definitions are weak: the real one takes over as soon as it exists, and
// whoever builds it takes its line out here.
#include "core/log.h"
#include "engine/pictures/resources.h"
#include "stable/part.h"
#include "ui/base/hooks.h"
#include "ui/popup.h"

#define NOT_BUILT(hook, ...) \
  [[gnu::weak]] void hook(__VA_ARGS__) { log_line(#hook " is not built yet"); }

// For what is asked on every pass: it says nothing, and gives back an empty value.
#define EMPTY(Result, hook, ...) \
  [[gnu::weak]] Result hook(__VA_ARGS__) { return Result(); }

#define NO_POPUP(Module) EMPTY(std::unique_ptr<Popup>, Module::make_popup)
#define NO_PART(make) EMPTY(std::unique_ptr<HomePart>, MainScrF::make)

// The lessons of the stable
NO_PART(make_tutorial)
