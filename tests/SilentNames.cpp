// A program that preloads this library gets no response when it looks up the name "silent.test", as where
// name servers can't be reached.
#include <cstdio>
#include <cstring>
#include <dlfcn.h>
#include <netdb.h>
#include <unistd.h>

extern "C" int getaddrinfo(const char *name, const char *service, const addrinfo *hints, addrinfo **result)
{
    static const auto next = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!name || strcmp(name, "silent.test") != 0)
        return next(name, service, hints, result);
    fputs("silent.test is looked up\n", stderr);
    while (true)
        pause();
}
