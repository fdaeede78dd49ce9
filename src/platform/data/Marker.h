#pragma once

#include <typeinfo>
#include <utility>
#include <vector>

// Extra information about a field or a record class, defined by the room that needs it. Its value is never
// freed, like the descriptions of the record classes.
class Marker {
public:
    // Inlining it for a thousand fields would double the compile time.
    template<class T> [[gnu::noinline]] Marker(T value) : m_type(&typeid(T)), m_value(new T(std::move(value)))
    {}

    template<class T> const T *as() const
    {
        return *m_type == typeid(T) ? static_cast<const T *>(m_value) : nullptr;
    }

private:
    const std::type_info *m_type;
    const void *m_value;
};

using Markers = std::vector<Marker>;

// The marker of this type, or null.
template<class T> const T *findMarker(const Markers &markers)
{
    for (const Marker &marker : markers) {
        if (const T *found = marker.as<T>())
            return found;
    }
    return nullptr;
}
