#pragma once

#include <QPointer>

// A weak handle to a node or component. It becomes null when the object is destroyed, even if its memory is
// freed later. Use it instead of a pointer across a wait and in callbacks.
template<class T> class Ref {
public:
    Ref(T *object = nullptr) : m_object(object) {}

    T *get() const { return m_object && !m_object->destroyed() ? m_object.data() : nullptr; }
    T *operator->() const { return get(); }
    T &operator*() const { return *get(); }
    explicit operator bool() const { return get(); }
    friend bool operator==(const Ref &a, const Ref &b) { return a.get() == b.get(); }
    friend bool operator==(const Ref &a, const T *b) { return a.get() == b; }

private:
    QPointer<T> m_object;
};
