// Reflection for record classes. Each field is declared on a line of its own, with its markers.
//
//     struct J_Token {
//         RECORD(J_Token)
//         FIELD(QString, token_type);
//         FIELD(QString, class_, JsonName{"class"}, DisplayName{"[[類別]]", 2});
//         FIELD_SET(float, SoundVolume, 1);      // with a default; other fields start as 0, null or empty
//         COMPUTED(int, token_State);            // a const method; written to JSON behind the fields
//     };
//     struct DB_Facility : DB_TableBase {
//         RECORD(DB_Facility, DB_TableBase)      // its own fields come first, then those of the base
//         MARKERS(TableName{"equip\\Equip"});    // of the class; derived classes don't inherit them
//         FIELD(int, seq, PrimaryKey{});
//     };
//
// and in one source file, which includes "data/Reflect.h":  REFLECT(J_Token)
//
// A marker can be a value of any type and is read by its type: field.marker<DisplayName>(). JsonName{"…"} and
// NeverFromJson{} are defined here, others in the rooms that use them.
// Field types: bool, quint8, int, unsigned, qint64, float, double, enums, QString, QByteArray, DateTime,
// boost::json::value, records, and QList<T>, OrderedMap<K, V>, std::optional<T>, std::shared_ptr<T> of these.
// A type with a comma needs an alias: IntMap<V> and TextMap<V> exist.
//
// recordType<J_Token>() is the class's RecordType, as is ownType() of each record. It gives access to records
// through a void *:
//
//     const RecordType &type = recordType<DB_Facility>();
//     for (const FieldInfo &field : type.fields)
//         if (field.type->kind == ValueType::Text)
//             bind(field.name, field.value<QString>(record));
#pragma once

#include "platform/data/JsonMarkers.h"
#include "platform/data/RecordType.h"

#include <cstddef>
#include <type_traits>

// Fields are identified by their line number, so two fields of a class can't be on the same line.
template<int Number> struct RecordLine {};

struct NoRecordLine {};

template<class Base = void> struct RecordBase {
    using Type = Base;
};

#define RECORD(Class, ...)                                                                                   \
    RECORD_CLASS(Class, __VA_ARGS__)                                                                         \
    const RecordType &ownType() const { return selfType(); }

// The same without ownType(). For a base class that declares it as virtual, so that its records know their
// class.
#define RECORD_CLASS(Class, ...)                                                                             \
    using Self = Class;                                                                                      \
    using SelfBase = RecordBase<__VA_ARGS__>::Type;                                                          \
    static constexpr const char *selfName = #Class;                                                          \
    static constexpr int selfLine = __LINE__;                                                                \
    static const RecordType &selfType();                                                                     \
    template<class Builder> static NoRecordLine reflect(Builder &, ...) { return {}; }

#define MARKERS(...) RECORD_LINE(builder.mark({__VA_ARGS__})) static_assert(true)

#define FIELD(Type, Name, ...)                                                                               \
    RECORD_LINE(builder.template add<Type>(#Name, offsetof(Self, Name), {__VA_ARGS__}))                      \
    Type Name {}

#define FIELD_SET(Type, Name, Default, ...)                                                                  \
    RECORD_LINE(builder.template add<Type>(#Name, offsetof(Self, Name), {__VA_ARGS__}))                      \
    Type Name = Default

#define COMPUTED(Type, Name)                                                                                 \
    RECORD_LINE(builder.template addComputed<&Self::Name>(#Name))                                            \
    Type Name() const

#define RECORD_LINE(Statement)                                                                               \
    template<class Builder> static void reflect(Builder &builder, RecordLine<__LINE__>) { Statement; }

template<class T> const RecordType &recordType()
{
    static_assert(std::is_same_v<typename T::Self, T>, "The class lacks a RECORD of its own");
    return T::selfType();
}
