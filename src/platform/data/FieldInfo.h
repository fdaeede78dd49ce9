#pragma once

#include "platform/data/Marker.h"
#include "platform/data/ValueType.h"

#include <string>

// One field of a record class.
struct FieldInfo {
    QString name;
    std::string jsonName;
    size_t offset;
    const ValueType *type;
    Markers markers;

    // The marker of this type, or null.
    template<class T> const T *marker() const { return findMarker<T>(markers); }

    void *at(void *record) const { return static_cast<char *>(record) + offset; }
    const void *at(const void *record) const { return static_cast<const char *>(record) + offset; }

    // T must be the field's own type.
    template<class T> T &value(void *record) const
    {
        Q_ASSERT(*type->cppType == typeid(T));
        return *static_cast<T *>(at(record));
    }
    template<class T> const T &value(const void *record) const
    {
        Q_ASSERT(*type->cppType == typeid(T));
        return *static_cast<const T *>(at(record));
    }
};

// A read-only value that a record computes.
struct ComputedInfo {
    std::string jsonName;
    size_t offset; // of the class that declares it
    const ValueType *type;
    void (*get)(const void *owner, const std::function<void(const void *value)> &use);
};
