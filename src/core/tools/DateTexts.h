#pragma once

#include "platform/data/DateTime.h"

// Date formats for lists and forms. Times are shown without a conversion between time zones.
namespace Tovrin::Utility {

inline QString ToVYFormat(const DateTime &time) { return time.toString(u"yyyy-MM-dd HH:mm:ss"); }
inline QString ToVYFormatDate(const DateTime &time) { return time.toString(u"yyyy-MM-dd"); }
inline QString ToVYFormat_HHmm(const DateTime &time) { return time.toString(u"yyyy-MM-dd HH:mm"); }

} // namespace Tovrin::Utility
