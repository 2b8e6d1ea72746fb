#include "net/request.h"

const std::span<const Request> requests{};
