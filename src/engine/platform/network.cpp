/*
 * Looks for a network interface that is running, has an IPv4 or IPv6 address and isn't the
 * loopback; one is enough.
 */
#include "engine/platform/application.h"
#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>

namespace engine {

bool Network::Reachable() {
    if (pretended)
        return *pretended;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all))
        return false;
    bool reachable = false;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        // ifa_addr is null for an interface without an address, so it is tested first.
        bool hasAddress =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        reachable |= hasAddress && one->ifa_flags & IFF_RUNNING && !(one->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return reachable;
}

} // namespace engine
