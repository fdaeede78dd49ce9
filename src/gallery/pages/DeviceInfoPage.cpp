/*
 * Shows the DeviceInfo template as loaded, without setting anything on it.
 */
#include "gallery/frame/Exhibit.h"

EXHIBIT(DeviceInfo) { page.add(Templates::load("gallery/DeviceInfo")); }
