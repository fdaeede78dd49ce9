#pragma once

#include <QString>

#include <compare>

// The key of a row: a number in most tables, a text in some.
struct RowKey {
    RowKey(int number) : number(number) {}
    RowKey(const QString &text) : text(text) {}

    bool isNew() const { return number == 0 && text.isEmpty(); }
    friend std::strong_ordering operator<=>(const RowKey &, const RowKey &) = default;

    int number = 0;
    QString text;
};
