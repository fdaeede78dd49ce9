// A program that preloads this library finds a driver without desktop OpenGL.
#include <EGL/egl.h>
#include <dlfcn.h>

extern "C" EGLBoolean eglBindAPI(EGLenum api)
{
    // RTLD_NEXT finds the driver library's own function behind this one, and the static keeps it
    // after the first call.
    static const auto next = reinterpret_cast<decltype(&eglBindAPI)>(dlsym(RTLD_NEXT, "eglBindAPI"));
    return api == EGL_OPENGL_API ? EGL_FALSE : next(api);
}

extern "C" EGLBoolean eglChooseConfig(EGLDisplay display, const EGLint *wanted, EGLConfig *configs,
                                      EGLint size, EGLint *count)
{
    static const auto next =
        reinterpret_cast<decltype(&eglChooseConfig)>(dlsym(RTLD_NEXT, "eglChooseConfig"));
    // The list holds pairs of attribute and value up to EGL_NONE; null means no wishes.
    for (const EGLint *entry = wanted; entry && *entry != EGL_NONE; entry += 2) {
        if (entry[0] == EGL_RENDERABLE_TYPE && entry[1] & EGL_OPENGL_BIT) {
            *count = 0;
            // EGL reports "nothing matches" as success with zero configurations.
            return EGL_TRUE;
        }
    }
    return next(display, wanted, configs, size, count);
}
