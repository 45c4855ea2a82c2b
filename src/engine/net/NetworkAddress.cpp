/*
 * Decides whether an IP address is on the open internet, given as a socket address or as text.
 * Both ways lead to one check for IPv4, which works in host byte order, and one for IPv6. Other
 * address families and unreadable text count as not public.
 */
#include "engine/net/NetworkAddress.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <string>

#include <arpa/inet.h>
#include <netinet/in.h>

namespace engine {
namespace {

// A block of addresses that share their top `bits` bits with `first`.
struct Range {
    std::uint32_t first;
    int bits;
};

// The lowest byte stays 0: `Ip(192, 168)` is 0xC0A80000.
constexpr std::uint32_t Ip(unsigned a, unsigned b, unsigned c = 0) {
    return a << 24 | b << 16 | c << 8;
}

constexpr Range kSpecialRanges[] = {
    {Ip(0, 0), 8},      {Ip(10, 0), 8},    {Ip(100, 64), 10},      {Ip(127, 0), 8},
    {Ip(169, 254), 16}, {Ip(172, 16), 12}, {Ip(192, 0, 0), 24},    {Ip(192, 0, 2), 24},
    {Ip(192, 168), 16}, {Ip(198, 18), 15}, {Ip(198, 51, 100), 24}, {Ip(203, 0, 113), 24},
    {Ip(224, 0), 4},    {Ip(240, 0), 4},
};

bool IsPublicV4(std::uint32_t address) {
    // The XOR leaves zeros where the bits agree, and the shift drops those behind the prefix. For
    // 0xAC100000 with 12 bits, 0xAC140001 leaves 0 and is inside, 0xAC200001 leaves 3 and is not.
    // `bits` must be 1 to 32, as a shift by 32 is undefined.
    return std::none_of(std::begin(kSpecialRanges), std::end(kSpecialRanges),
                        [address](Range range) { return (address ^ range.first) >> (32 - range.bits) == 0; });
}

bool IsPublicV6(const in6_addr& address) {
    std::uint32_t lastWord = 0;
    std::memcpy(&lastWord, address.s6_addr + 12, 4);
    constexpr unsigned char kTranslated[12] = {0, 0x64, 0xff, 0x9b};
    // Both forms carry an IPv4 address in their last four bytes, so that one is judged. The eight
    // bytes not listed in `kTranslated` are zero and must match too.
    if (IN6_IS_ADDR_V4MAPPED(&address) || std::memcmp(address.s6_addr, kTranslated, 12) == 0)
        return IsPublicV4(ntohl(lastWord));
    // Only 2000::/3 is given out; inside it, 2002::/16 and 2001::/32 carry older addresses that may be
    // private.
    const unsigned char* bytes = address.s6_addr;
    const bool isTunnel =
        bytes[0] == 0x20 && (bytes[1] == 0x02 || (bytes[1] == 0x01 && !bytes[2] && !bytes[3]));
    // The top three bits must be 001, so first bytes from 0x20 to 0x3F pass.
    return bytes[0] >> 5 == 1 && !isTunnel;
}

} // namespace

bool IsPublicAddress(const sockaddr& address) {
    if (address.sa_family == AF_INET)
        return IsPublicV4(ntohl(reinterpret_cast<const sockaddr_in&>(address).sin_addr.s_addr));
    return address.sa_family == AF_INET6 &&
           IsPublicV6(reinterpret_cast<const sockaddr_in6&>(address).sin6_addr);
}

bool IsPublicAddress(std::string_view numericAddress) {
    // `inet_pton` needs a terminating zero, which a view does not promise.
    const std::string text(numericAddress);
    in_addr v4{};
    in6_addr v6{};
    if (inet_pton(AF_INET, text.c_str(), &v4) == 1)
        return IsPublicV4(ntohl(v4.s_addr));
    return inet_pton(AF_INET6, text.c_str(), &v6) == 1 && IsPublicV6(v6);
}

} // namespace engine
