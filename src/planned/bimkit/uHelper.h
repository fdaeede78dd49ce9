#pragma once

#include <QStringList>

#include <optional>

class uHelper {
public:
    // The most important parameters of a category as "group|parameter", first in Chinese, then in English.
    // Nullopt if none are defined for the category.
    static std::optional<QStringList> GetDefaultColumn(const QString &CategoryValue);
};
