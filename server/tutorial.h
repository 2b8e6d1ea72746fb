// The steps of the tutorial that the server keeps. The first entry in a race ends it.
#pragma once

namespace server::Tutorial {
enum : int { over, signed_up = 101, bought_ten, stabled = 105, trained = 200, fed = 210, named = 400 };
}
