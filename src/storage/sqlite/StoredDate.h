#pragma once

#include "platform/data/DateTime.h"

#include <string_view>

// The format of dates in the database: "yyyy-MM-dd HH:mm:ss", without fraction and time zone.
class StoredDate {
public:
    static constexpr int length = 19;

    static void write(const DateTime &date, char *text);
    static DateTime read(std::string_view text); // unset if it is invalid
};
