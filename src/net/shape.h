// Whether an accepted reply has all the fields that its row in net/requests.inc writes down.
#pragma once
#include <string_view>

#include "core/record.h"

bool has_fields(const Fields& reply, std::string_view shape);
