// REFLECT(J_Token) in one source file builds the description of a record class. See Record.h.
#pragma once

#include "platform/data/Record.h"
#include "platform/data/RecordBuilder.h"

// Matches every line from First on. It shows whether any field follows.
template<int First> struct RecordLinesFrom {
    template<int Number>
        requires(Number >= First)
    operator RecordLine<Number>() const;
};

// With one field the call returns void, with several it is ambiguous.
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

// Never destroyed: records may be used until the program ends.
#define REFLECT(Class)                                                                                       \
    const RecordType &Class::selfType()                                                                      \
    {                                                                                                        \
        static const RecordType &type = *new RecordType(makeRecordType<Class>());                            \
        return type;                                                                                         \
    }
