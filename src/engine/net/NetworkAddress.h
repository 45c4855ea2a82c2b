#pragma once

#include <string_view>

struct sockaddr;

namespace engine {

/// Whether an address belongs to the open internet: not to this machine, a home or company network, a group
/// of receivers or a range kept for special use.
bool IsPublicAddress(const sockaddr& address);
/// The same for a written address. False when it is none.
bool IsPublicAddress(std::string_view numericAddress);

} // namespace engine
