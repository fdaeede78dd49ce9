#pragma once

#include <QString>

#include <functional>
#include <typeinfo>

class RecordType;

// Functions to use a value of a C++ type through a void pointer.
struct ValueType {
    enum Kind {
        // whole numbers: integer(), setInteger()
        Bool,
        UInt8,
        Int,
        UInt,
        Int64,
        Enum,
        // accessed by a cast: *static_cast<const QString *>(value)
        Float,
        Double,
        Text,  // QString
        Bytes, // QByteArray
        Date,  // DateTime
        Json,  // boost::json::value
        // others
        Record,   // record()
        List,     // held, add(), each()
        Map,      // as List
        Optional, // as List, but with at most one value: std::optional, std::shared_ptr
    };
    using Fill = std::function<bool(void *held)>;
    using Visit = std::function<void(const QString &key, const void *held)>;

    Kind kind;
    const std::type_info *cppType;
    void (*reset)(void *value); // to the type's initial value: 0, null or empty

    qint64 (*integer)(const void *value) = nullptr;
    bool (*setInteger)(void *value, qint64 number) = nullptr; // false if the number is out of range

    const RecordType &(*record)() = nullptr;

    const ValueType *held = nullptr;
    // Appends to a list, sets an entry of a map, or sets an optional. Returns false, without adding anything,
    // if `fill` does or if the text is no valid key of the map.
    bool (*add)(void *value, const QString &key, const Fill &fill) = nullptr;
    void (*each)(const void *value, const Visit &visit) = nullptr;
};
