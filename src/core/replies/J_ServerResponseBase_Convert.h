#pragma once

#include "platform/data/ValueTypes.h"

#include <QAnyStringView>

// Server replies as records. A member that can't be read is logged and skipped, null is skipped, and dates
// that begin with "0000" are unset.
class J_ServerResponseBase_Convert {
public:
    // Nothing if the text as a whole is no such record.
    template<class T> static std::optional<T> ToV2(QAnyStringView json)
    {
        std::optional<T> record(std::in_place);
        if (!populate(json, valueType<T>(), &*record))
            record.reset();
        return record;
    }

    template<class T> static std::optional<QList<T>> ToV2List(QAnyStringView json)
    {
        return ToV2<QList<T>>(json);
    }

private:
    static bool populate(QAnyStringView json, const ValueType &type, void *value);
};
