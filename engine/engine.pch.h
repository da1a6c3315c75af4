#pragma once

// What nearly every file includes and few people change.
#include "base/Value.h"
#include "files/Json.h"
#include "stage/Stage.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <ranges>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>
