// valueType<T>() returns the ValueType of any type that a field can have.
#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/ValueType.h"

#include <boost/json/value.hpp>

#include <memory>
#include <optional>
#include <utility>

// makeValueType() only takes the address of this function, so describing a record type doesn't yet
// describe its fields.
template<class T> const RecordType &recordType();

template<class T> constexpr bool isList = false;
template<class T> constexpr bool isList<QList<T>> = true;

// A null std::shared_ptr counts as a missing value, just like an empty std::optional.
template<class T> constexpr bool isOptional = false;
template<class T> constexpr bool isOptional<std::optional<T>> = true;
template<class T> constexpr bool isOptional<std::shared_ptr<T>> = true;

// OrderedMap and classes derived from it.
template<class T>
concept MapValue = requires { typename T::mapped_type; } &&
                   std::derived_from<T, OrderedMap<typename T::key_type, typename T::mapped_type>>;

template<class T>
concept RecordValue = requires { typename T::Self; };

// The types that get integer() and setInteger() in makeValueType(). Float and double stay out.
template<class T>
concept WholeNumber = std::is_enum_v<T> || std::is_same_v<T, bool> || std::is_same_v<T, quint8> ||
                      std::is_same_v<T, int> || std::is_same_v<T, unsigned> || std::is_same_v<T, qint64>;

// Declared ahead because makeValueType() calls it for the element type of a list, map or optional,
// while its own definition calls makeValueType().
template<class T> const ValueType &valueType();

// The types must match exactly, so a field of type short, for example, doesn't compile. The
// condition of the assertion depends on T, so it only fails when the last branch is instantiated.
template<class T> constexpr ValueType::Kind plainKind()
{
    if constexpr (std::is_enum_v<T>)
        return ValueType::Enum;
    else if constexpr (std::is_same_v<T, bool>)
        return ValueType::Bool;
    else if constexpr (std::is_same_v<T, quint8>)
        return ValueType::UInt8;
    else if constexpr (std::is_same_v<T, int>)
        return ValueType::Int;
    else if constexpr (std::is_same_v<T, unsigned>)
        return ValueType::UInt;
    else if constexpr (std::is_same_v<T, qint64>)
        return ValueType::Int64;
    else if constexpr (std::is_same_v<T, float>)
        return ValueType::Float;
    else if constexpr (std::is_same_v<T, double>)
        return ValueType::Double;
    else if constexpr (std::is_same_v<T, QString>)
        return ValueType::Text;
    else if constexpr (std::is_same_v<T, QByteArray>)
        return ValueType::Bytes;
    else if constexpr (std::is_same_v<T, DateTime>)
        return ValueType::Date;
    else if constexpr (std::is_same_v<T, boost::json::value>)
        return ValueType::Json;
    else
        static_assert(!sizeof(T), "No field can have this type");
}

// Returns false and leaves the value as it was if the number doesn't fit: 300 is refused for a
// quint8, and -1 for an unsigned. For a bool, every number except 0 means true.
template<class T> bool setWholeNumber(void *value, qint64 number)
{
    if constexpr (std::is_same_v<T, bool>) {
        *static_cast<bool *>(value) = number != 0;
    } else if constexpr (std::is_enum_v<T>) {
        std::underlying_type_t<T> whole;
        // The range checked is that of the underlying type. A number that fits but belongs to no
        // enumerator is accepted.
        if (!setWholeNumber<std::underlying_type_t<T>>(&whole, number))
            return false;
        *static_cast<T *>(value) = static_cast<T>(whole);
    } else {
        // std::in_range compares correctly across signed and unsigned types, but doesn't accept
        // bool, which therefore has its own branch above.
        if (!std::in_range<T>(number))
            return false;
        *static_cast<T *>(value) = static_cast<T>(number);
    }
    return true;
}

// The element is filled outside the list and appended only if that succeeds, so a failure leaves
// the list unchanged. A list has no use for the key.
template<class T> bool addToList(void *value, const QString &, const ValueType::Fill &fill)
{
    typename T::value_type held{};
    if (!fill(&held))
        return false;
    static_cast<T *>(value)->append(std::move(held));
    return true;
}

template<class T> void eachOfList(const void *value, const ValueType::Visit &visit)
{
    for (const auto &held : *static_cast<const T *>(value))
        visit({}, &held);
}

// Like addToList(), changes the container only after `fill` has succeeded. If the map's keys
// aren't texts, the key has to be a number: "12" is inserted as 12, while "x" fails before `fill`
// is called.
template<class T> bool addToMap(void *value, const QString &key, const ValueType::Fill &fill)
{
    typename T::mapped_type held{};
    if constexpr (std::is_same_v<typename T::key_type, QString>) {
        if (!fill(&held))
            return false;
        static_cast<T *>(value)->insert(key, std::move(held));
    } else {
        bool isNumber = false;
        // toInt() also reports failure for a number outside the range of int.
        const int number = key.toInt(&isNumber);
        if (!isNumber || !fill(&held))
            return false;
        static_cast<T *>(value)->insert(number, std::move(held));
    }
    return true;
}

// Passes numeric keys as decimal text, the form that addToMap() turns back into a number.
template<class T> void eachOfMap(const void *value, const ValueType::Visit &visit)
{
    for (const auto &[key, held] : *static_cast<const T *>(value)) {
        if constexpr (std::is_same_v<typename T::key_type, QString>)
            visit(key, &held);
        else
            visit(QString::number(key), &held);
    }
}

// An existing value is filled in place, so a failure may leave it partly changed, and other owners
// of a shared object see the changes. An empty one is only set after `fill` has succeeded, and
// otherwise stays empty.
template<class T> bool fillOptional(void *value, const QString &, const ValueType::Fill &fill)
{
    T &optional = *static_cast<T *>(value);
    if (optional)
        return fill(&*optional);
    T filled;
    // std::optional has emplace(), std::shared_ptr doesn't.
    if constexpr (requires { filled.emplace(); })
        filled.emplace();
    else
        filled = std::make_shared<typename T::element_type>();
    if (!fill(&*filled))
        return false;
    optional = std::move(filled);
    return true;
}

// Visits nothing if the optional is empty, otherwise its value once, with an empty key.
template<class T> void eachOfOptional(const void *value, const ValueType::Visit &visit)
{
    if (const T &optional = *static_cast<const T *>(value))
        visit({}, &*optional);
}

// Hides T behind functions that take void pointers. They cast without a check, so the caller must
// pass the address of a T, which cppType identifies.
template<class T> ValueType makeValueType()
{
    ValueType type;
    type.cppType = &typeid(T);
    type.reset = [](void *value) { *static_cast<T *>(value) = T{}; };
    if constexpr (isList<T>) {
        type.kind = ValueType::List;
        // The address stays valid because valueType() returns a static object.
        type.held = &valueType<typename T::value_type>();
        type.add = addToList<T>;
        type.each = eachOfList<T>;
    } else if constexpr (MapValue<T>) {
        type.kind = ValueType::Map;
        type.held = &valueType<typename T::mapped_type>();
        type.add = addToMap<T>;
        type.each = eachOfMap<T>;
    } else if constexpr (isOptional<T>) {
        type.kind = ValueType::Optional;
        // Dereferencing gives the held type for std::optional and std::shared_ptr alike.
        type.held = &valueType<std::remove_reference_t<decltype(*std::declval<T>())>>();
        type.add = fillOptional<T>;
        type.each = eachOfOptional<T>;
    } else if constexpr (RecordValue<T>) {
        type.kind = ValueType::Record;
        // The function is stored, not called. A record that contains a list of its own type would
        // otherwise need its description while that is still being made.
        type.record = recordType<T>;
    } else {
        type.kind = plainKind<T>();
        if constexpr (WholeNumber<T>) {
            type.integer = [](const void *value) {
                return static_cast<qint64>(*static_cast<const T *>(value));
            };
            type.setInteger = setWholeNumber<T>;
        }
    }
    return type;
}

// Built at the first call and then kept, so each T has one description, whose address can be
// stored. C++ makes this initialization safe across threads.
template<class T> const ValueType &valueType()
{
    static const ValueType type = makeValueType<T>();
    return type;
}
