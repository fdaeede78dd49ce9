#pragma once

#include <QStringList>

#include <functional>

// The sort order of a list, and the bar to change it.
class SortBar {
public:
    using Keys = QList<std::pair<QString, QStringList>>; // "[[系統類別]]", with its columns
    static Keys OfFacilities();

    explicit SortBar(const Keys &Keys, int First = 0, bool Ascending = false)
        : m_keys(Keys), m_first(First, Ascending)
    {}

    void Reset() { m_now = m_first; }
    void Show(const std::function<void()> &OnChanged); // adds the bar to the current region
    QStringList SORTs() const;                         // "name DESC"

private:
    Keys m_keys;
    std::pair<int, bool> m_first; // index of the key, and true for ascending
    std::pair<int, bool> m_now = m_first;
};
