// A GStreamer plugin with simulated cameras. Each file in the folder $CAMERAS that begins with "video" is
// one. Deleting the file unplugs the camera, even while it is in use.
#include <gst/gst.h>

#include <filesystem>
#include <map>
#include <set>
#include <thread>

using Camera = GstDevice;
using CameraClass = GstDeviceClass;
// The type adds no fields to its parent, so the parent's structures serve under an alias. The
// macro generates camera_get_type() and expects camera_init() and camera_class_init(), which are
// at the end.
G_DEFINE_TYPE(Camera, camera, GST_TYPE_DEVICE)

using Cameras = GstDeviceProvider;
using CamerasClass = GstDeviceProviderClass;
G_DEFINE_TYPE(Cameras, cameras, GST_TYPE_DEVICE_PROVIDER)

namespace {

std::filesystem::path folder()
{
    const char *folder = g_getenv("CAMERAS");
    return folder ? folder : "";
}

std::set<std::string> plugged()
{
    std::set<std::string> names;
    // With an error code, a folder that can't be opened gives an empty set instead of an
    // exception.
    std::error_code missing;
    for (const auto &file : std::filesystem::directory_iterator(folder(), missing)) {
        if (const std::string name = file.path().filename(); name.starts_with("video"))
            names.insert(name);
    }
    return names;
}

// Runs for each buffer that leaves the source, so a deleted file ends a running stream with an
// error at the next frame.
GstPadProbeReturn failIfUnplugged(GstPad *pad, GstPadProbeInfo *, gpointer name)
{
    if (exists(folder() / static_cast<const char *>(name)))
        return GST_PAD_PROBE_OK;
    GstElement *source = gst_pad_get_parent_element(pad);
    GST_ELEMENT_ERROR(source, RESOURCE, READ, ("The camera was unplugged."), (nullptr));
    gst_object_unref(source);
    return GST_PAD_PROBE_DROP;
}

GstElement *createSource(GstDevice *camera, const gchar *name)
{
    GstElement *source = gst_element_factory_make("videotestsrc", name);
    g_object_set(source, "is-live", TRUE, nullptr);
    GstPad *pad = gst_element_get_static_pad(source, "src");
    // The name is a copy that belongs to the probe, which frees it with g_free when it is removed.
    gst_pad_add_probe(pad, GST_PAD_PROBE_TYPE_BUFFER, failIfUnplugged, gst_device_get_display_name(camera),
                      g_free);
    gst_object_unref(pad);
    return source;
}

GstDevice *createCamera(const std::string &name)
{
    GstCaps *caps = gst_caps_from_string("video/x-raw,format=YUY2,width=1280,height=720,framerate=30/1");
    gpointer camera = g_object_new(camera_get_type(), "display-name", name.c_str(), "device-class",
                                   "Video/Source", "caps", caps, nullptr);
    gst_caps_unref(caps);
    return GST_DEVICE(camera);
}

GList *probe(GstDeviceProvider *)
{
    GList *cameras = nullptr;
    // A new device has a floating reference; sinking it gives the list a real one, which passes to
    // the caller.
    for (const std::string &name : plugged())
        cameras = g_list_append(cameras, gst_object_ref_sink(createCamera(name)));
    return cameras;
}

std::jthread watching;

// Reports only what has changed since the last call. If video0 and video1 are known and the folder
// now has video1 and video2, erasing the known names leaves video2 in `added`, while video0 is
// removed.
void watch(GstDeviceProvider *provider, std::map<std::string, GstDevice *> &known)
{
    std::set<std::string> added = plugged();
    std::erase_if(known, [&](const auto &camera) {
        if (added.erase(camera.first))
            return false;
        gst_device_provider_device_remove(provider, camera.second);
        return true;
    });
    for (const std::string &name : added)
        gst_device_provider_device_add(provider, known[name] = createCamera(name));
}

gboolean start(GstDeviceProvider *provider)
{
    std::map<std::string, GstDevice *> known;
    watch(provider, known);
    // The first scan has already run, so present cameras are announced before start() returns. The
    // thread then continues with its own copy of the map, which needs no lock.
    watching = std::jthread([=](const std::stop_token &ended) mutable {
        while (!ended.stop_requested()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            watch(provider, known);
        }
    });
    return TRUE;
}

// Assigning an empty jthread requests the stop and joins, so the provider isn't used by the thread
// afterwards. This can take one sleep of 50 ms and a scan.
void stop(GstDeviceProvider *) { watching = {}; }

gboolean load(GstPlugin *plugin)
{
    return gst_device_provider_register(plugin, "cameras", GST_RANK_PRIMARY, cameras_get_type());
}

} // namespace

static void camera_init(Camera *) {}
static void camera_class_init(CameraClass *type) { type->create_element = createSource; }

static void cameras_init(Cameras *) {}
static void cameras_class_init(CamerasClass *type)
{
    type->probe = probe;
    type->start = start;
    type->stop = stop;
    gst_device_provider_class_set_static_metadata(type, "Cameras", "Source/Video", "Simulated cameras",
                                                  "Caretaker");
}

// GST_PLUGIN_DEFINE uses this macro, so it must be defined first.
#define PACKAGE "caretaker"
GST_PLUGIN_DEFINE(GST_VERSION_MAJOR, GST_VERSION_MINOR, cameras, "Simulated cameras", load, "1.0", "LGPL",
                  "Caretaker", "https://caretaker.example")
