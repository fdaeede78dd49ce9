#pragma once

#include <QString>

#include <functional>
#include <typeinfo>

class RecordType;

// How values of one C++ type are used through a pointer.
struct ValueType {
    enum Kind {
        // whole numbers: integer(), setInteger()
        Bool,
        UInt8,
        Int,
        UInt,
        Int64,
        Enum,
        // used as what they are: *static_cast<const QString *>(value)
        Float,
        Double,
        Text,  // QString
        Bytes, // QByteArray
        Date,  // DateTime
        Json,  // boost::json::value
        // others
        Record,   // record()
        List,     // held, add(), each()
        Map,      // the same
        Optional, // the same, with none or one: std::optional, std::shared_ptr
    };
    using Fill = std::function<bool(void *held)>;
    using Visit = std::function<void(const QString &key, const void *held)>;

    Kind kind;
    const std::type_info *cppType;
    void (*reset)(void *value); // to what a new value of the type is: 0, null, empty

    qint64 (*integer)(const void *value) = nullptr;
    bool (*setInteger)(void *value, qint64 number) = nullptr; // false: the type can't hold the number

    const RecordType &(*record)() = nullptr;

    const ValueType *held = nullptr;
    // Appends to a list, sets a map's entry, or fills what an optional holds. Nothing is added when `fill`
    // returns false or the map has no such key; then the result is false.
    bool (*add)(void *value, const QString &key, const Fill &fill) = nullptr;
    void (*each)(const void *value, const Visit &visit) = nullptr;
};
