#pragma once

#include <cstddef>
#include <functional>

namespace art {

/// Calls `work` once for each number below `count`, on all cores. Throws the first exception of any call.
void InParallel(std::size_t count, const std::function<void(std::size_t)>& work);

} // namespace art
