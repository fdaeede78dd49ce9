#pragma once

#include <QStringList>

#include <functional>

// What a list is sorted by, and the bar below it in which that is chosen.
class SortBar {
public:
    using Keys = QList<std::pair<QString, QStringList>>; // "[[系統類別]]", with its columns
    static Keys OfFacilities();

    explicit SortBar(const Keys &Keys, int First = 0, bool Ascending = false)
        : m_keys(Keys), m_first(First, Ascending)
    {}

    void Reset() { m_now = m_first; }
    void Show(const std::function<void()> &OnChanged); // in the shown region
    QStringList SORTs() const;                         // "name DESC"

private:
    Keys m_keys;
    std::pair<int, bool> m_first; // a key, and whether it ascends
    std::pair<int, bool> m_now = m_first;
};
