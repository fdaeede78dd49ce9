// Where the table of a record class is made: REFLECT(J_Token) in one source file. See Record.h.
#pragma once

#include "platform/data/Record.h"
#include "platform/data/RecordBuilder.h"

// Stands for every line from First on, to ask whether fields are left there.
template<int First> struct RecordLinesFrom {
    template<int Number>
        requires(Number >= First)
    operator RecordLine<Number>() const;
};

// One field makes the call return void, several make it ambiguous.
template<class T, int First>
constexpr bool noFieldFrom = requires(RecordBuilder &builder) {
    requires std::is_same_v<decltype(T::reflect(builder, RecordLinesFrom<First>{})), NoRecordLine>;
};

template<class T, int First, int... Lines>
void addFields(RecordBuilder &builder, std::integer_sequence<int, Lines...> block)
{
    (T::reflect(builder, RecordLine<First + Lines>{}), ...);
    constexpr int next = First + int(sizeof...(Lines));
    if constexpr (!noFieldFrom<T, next>)
        addFields<T, next>(builder, block);
}

template<class T> RecordType makeRecordType()
{
    RecordBuilder builder(T::selfName, [] { return std::static_pointer_cast<void>(std::make_shared<T>()); });
    addFields<T, T::selfLine>(builder, std::make_integer_sequence<int, 32>());
    if constexpr (!std::is_void_v<typename T::SelfBase>) {
        const T record;
        const typename T::SelfBase *base = &record;
        builder.addBase(recordType<typename T::SelfBase>(),
                        reinterpret_cast<const char *>(base) - reinterpret_cast<const char *>(&record));
    }
    return builder.finish();
}

// The table is never destroyed: records may be in use until the very end.
#define REFLECT(Class)                                                                                       \
    const RecordType &Class::selfType()                                                                      \
    {                                                                                                        \
        static const RecordType &type = *new RecordType(makeRecordType<Class>());                            \
        return type;                                                                                         \
    }
