/*
 * Translates C++ types and member functions into the untyped descriptions that RecordType stores.
 * The templates find the ValueType at compile time and pass it on to plain functions, which
 * collect everything in m_type until finish() moves it out.
 */
#pragma once

#include "platform/data/RecordType.h"
#include "platform/data/ValueTypes.h"

// Collects the fields, computed values and markers of a record class.
class RecordBuilder {
public:
    RecordBuilder(const char *name, std::shared_ptr<void> (*create)());

    template<class T> void add(const char *name, size_t offset, std::initializer_list<Marker> markers)
    {
        addField(name, offset, valueType<T>(), markers);
    }

    template<auto Method> void addComputed(const char *name)
    {
        addComputed(name, Getter<Method>::type(), Getter<Method>::get);
    }

    void mark(std::initializer_list<Marker> markers);
    void addBase(const RecordType &base, size_t offset);
    RecordType finish();

private:
    template<auto Method> struct Getter;

    // Takes the method pointer's type apart to learn the class and the result type. `record` must
    // point to the part of that class, which is why computed values carry an offset.
    template<class Record, class Value, Value (Record::*Method)() const> struct Getter<Method> {
        static const ValueType &type() { return valueType<Value>(); }
        static void get(const void *record, const std::function<void(const void *)> &use)
        {
            // The result is a local variable, so `use` must not keep the pointer.
            const Value value = (static_cast<const Record *>(record)->*Method)();
            use(&value);
        }
    };

    void addField(const char *name, size_t offset, const ValueType &type,
                  std::initializer_list<Marker> markers);
    void addComputed(const char *name, const ValueType &type, decltype(ComputedInfo::get) get);

    RecordType m_type;
};
