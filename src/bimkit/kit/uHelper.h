#pragma once

#include <QStringList>

#include <optional>

class uHelper {
public:
    // The parameters that somebody asks for first, as "group|parameter", in Chinese and then in English; null
    // for a category without a choice of its own.
    static std::optional<QStringList> GetDefaultColumn(const QString &CategoryValue);
};
