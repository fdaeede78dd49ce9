// The driver of simulated cameras. Each is a pipe, into which a byte is written for each picture. Newer
// versions of Qt use cameras directly, and this file replaces the function of the C library that they call
// for it.
#include <cerrno>
#include <chrono>
#include <cstdarg>
#include <cstring>
#include <filesystem>
#include <map>
#include <mutex>
#include <queue>
#include <thread>

#include <linux/videodev2.h>
#include <sys/ioctl.h>
#include <sys/syscall.h>
#include <unistd.h>

namespace {

constexpr unsigned width = 1280, height = 720, bytesPerPixel = 2, picturesPerSecond = 30;

// Held by the thread of takePictures() and by the threads that call ioctl().
std::mutex mutex; // protects the next variable
// Buffers of each camera, keyed by its file descriptor, in the order in which VIDIOC_QBUF handed
// them over. takePictures() writes to the cameras that have an entry here, until VIDIOC_STREAMOFF
// erases it.
std::map<int, std::queue<v4l2_buffer>> running;

std::filesystem::path pathOf(int camera)
{
    // With an error code, a failure gives an empty path instead of an exception, which must not
    // leave the noexcept ioctl(). For a deleted file, Linux adds " (deleted)" to the link, so
    // exists() tells that a camera was unplugged.
    std::error_code unknown;
    return std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(camera), unknown);
}

void takePictures(const std::stop_token &ended)
{
    while (!ended.stop_requested()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1000 / picturesPerSecond));
        const std::lock_guard lock(mutex);
        for (const auto &[camera, buffers] : running) {
            int waiting = 0;
            // FIONREAD gives the number of unread bytes. A camera gets a new byte only when none
            // is left, so the pipe can't fill up and block write() while the mutex is held.
            syscall(SYS_ioctl, camera, FIONREAD, &waiting);
            if (!buffers.empty() && waiting == 0)
                (void)!write(camera, "", 1);
        }
    }
}

int fail(int error)
{
    errno = error;
    return -1;
}

// Describes the only entry of a list.
template<class Entry, class Describe> int describe(void *data, Describe fill)
{
    auto *entry = static_cast<Entry *>(data);
    // Index 0 is described, and EINVAL for index 1 ends the enumeration.
    if (entry->index > 0)
        return fail(EINVAL);
    fill(*entry);
    return 0;
}

int givePicture(int camera, v4l2_buffer &filled)
{
    char byte = 0;
    // Reads before it locks the mutex: a read that waits with the mutex held would keep
    // takePictures() from writing the byte.
    if (read(camera, &byte, 1) != 1 || !exists(pathOf(camera)))
        return fail(ENODEV);
    const std::lock_guard lock(mutex);
    filled = running[camera].front();
    running[camera].pop();
    // In YUYV, 128 for brightness and both colours is a medium grey.
    std::memset(reinterpret_cast<void *>(filled.m.userptr), 128, filled.length);
    return 0;
}

int command(int camera, unsigned long request, void *data)
{
    switch (request) {
    case VIDIOC_QUERYCAP: {
        // Clearing the structure first also terminates the name, since at most sizeof(card) - 1
        // bytes are copied.
        auto &about = *static_cast<v4l2_capability *>(data) = {};
        pathOf(camera).filename().string().copy(reinterpret_cast<char *>(about.card), sizeof(about.card) - 1);
        about.capabilities = about.device_caps = V4L2_CAP_VIDEO_CAPTURE | V4L2_CAP_STREAMING;
        return 0;
    }
    case VIDIOC_ENUM_FMT:
        return describe<v4l2_fmtdesc>(data, [](auto &format) { format.pixelformat = V4L2_PIX_FMT_YUYV; });
    case VIDIOC_ENUM_FRAMESIZES:
        return describe<v4l2_frmsizeenum>(data, [](auto &size) {
            size.type = V4L2_FRMSIZE_TYPE_DISCRETE;
            size.discrete = {width, height};
        });
    case VIDIOC_ENUM_FRAMEINTERVALS:
        return describe<v4l2_frmivalenum>(data, [](auto &interval) {
            interval.type = V4L2_FRMIVAL_TYPE_DISCRETE;
            interval.discrete = {1, picturesPerSecond};
        });
    case VIDIOC_S_FMT: {
        auto &picture = static_cast<v4l2_format *>(data)->fmt.pix;
        // 1280 * 2 = 2560 bytes per line, and 2560 * 720 = 1843200 per picture.
        picture.bytesperline = width * bytesPerPixel;
        picture.sizeimage = picture.bytesperline * height;
        return 0;
    }
    case VIDIOC_S_PARM:
    case VIDIOC_REQBUFS:
        return 0;
    case VIDIOC_QBUF: {
        const std::lock_guard lock(mutex);
        running[camera].push(*static_cast<v4l2_buffer *>(data));
        return 0;
    }
    case VIDIOC_STREAMON: {
        // Started by the first camera and shared by later ones. At exit, the destructor of the
        // jthread requests the stop and joins.
        static const std::jthread pictures(takePictures);
        return 0;
    }
    case VIDIOC_DQBUF:
        return givePicture(camera, *static_cast<v4l2_buffer *>(data));
    case VIDIOC_STREAMOFF: {
        const std::lock_guard lock(mutex);
        running.erase(camera);
        return exists(pathOf(camera)) ? 0 : fail(ENODEV);
    }
    default:
        return fail(EINVAL);
    }
}

} // namespace

extern "C" int ioctl(int file, unsigned long request, ...) noexcept
{
    va_list arguments;
    va_start(arguments, request);
    void *data = va_arg(arguments, void *);
    va_end(arguments);
    // Extended to 64 bits, 0x80685600 would become 0xffffffff80685600 and match no case of
    // command(). The cast keeps the lower 32 bits.
    const auto code = static_cast<unsigned>(request); // Qt passes a negative number
    if (_IOC_TYPE(code) == 'V' && pathOf(file).filename().string().starts_with("video"))
        return command(file, code, data);
    // Goes to the kernel directly, because a call of ioctl() would end up here again.
    return int(syscall(SYS_ioctl, file, request, data));
}
