#pragma once

// What nearly every source includes, compiled once (cmake/Parts.cmake). Nobody includes this header, nor relies on it:
// each source names what it uses, as tools/arrows.py sees to it.

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
