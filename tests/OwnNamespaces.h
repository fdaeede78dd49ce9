#pragma once

#include <fstream>

#include <sched.h>
#include <sys/mount.h>
#include <unistd.h>

// Gives this process mounts of its own, which don't affect the machine, and further namespaces such as
// CLONE_NEWNET. Returns false if the system doesn't allow that, or the process has several threads.
inline bool enterOwnNamespaces(int others = 0)
{
    const uid_t user = getuid();
    if (unshare(CLONE_NEWUSER | CLONE_NEWNS | others) != 0)
        return false;
    std::ofstream("/proc/self/uid_map") << "0 " << user << " 1";
    // Some systems allow namespaces, but no mounts in them.
    return mount(nullptr, "/", nullptr, MS_REC | MS_PRIVATE, nullptr) == 0;
}
