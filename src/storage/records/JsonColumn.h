#pragma once

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/data/JsonWriter.h"

// Conversions of text columns that contain JSON. If it is missing or unreadable, the result is an empty list
// or a new record.
struct JsonColumn {
    template<class T> static T record(const QString &column)
    {
        if (column.isEmpty())
            return {};
        return J_ServerResponseBase_Convert::ToV2<T>(column).value_or(T());
    }
    template<class T> static QList<T> list(const QString &column)
    {
        if (column.isEmpty())
            return {};
        return J_ServerResponseBase_Convert::ToV2List<T>(column).value_or(QList<T>());
    }
    template<class T> static QString text(const T &value)
    {
        return QString::fromUtf8(JsonWriter::write(value, JsonWriter::KeepNulls));
    }
};
