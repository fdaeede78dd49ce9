/*
 * Pairs a list of entries, which holds the order, with a hash that gives the index of each key in
 * that list. Lookups use the hash and iteration uses the list. Both must hold the same keys, and
 * whatever changes the list has to keep the indexes right.
 */
#pragma once

#include <QHash>
#include <QList>
#include <QString>

// A dictionary that keeps the order in which its keys were added.
//     for (const auto &[id, name] : companies) …
template<class Key, class Value> class OrderedMap {
public:
    struct Entry {
        Key key;
        Value value;
    };
    using key_type = Key;
    using mapped_type = Value;
    using const_iterator = typename QList<Entry>::const_iterator;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries)
    {
        // If a key occurs twice, the first position and the last value count.
        for (const Entry &entry : entries)
            insert(entry.key, entry.value);
    }

    qsizetype size() const { return m_entries.size(); }
    bool isEmpty() const { return m_entries.isEmpty(); }
    bool contains(const Key &key) const { return m_places.contains(key); }

    // The value, or null.
    const Value *find(const Key &key) const
    {
        const auto place = m_places.constFind(key);
        return place == m_places.cend() ? nullptr : &m_entries.at(*place).value;
    }
    // The pointer holds only until entries are added or removed, as the list may move them.
    Value *find(const Key &key)
    {
        const auto place = m_places.constFind(key);
        return place == m_places.cend() ? nullptr : &m_entries[*place].value;
    }
    Value value(const Key &key, const Value &missing = Value()) const
    {
        const Value *found = find(key);
        return found ? *found : missing;
    }

    // Appends an empty value if the key is new.
    Value &operator[](const Key &key)
    {
        // A new key gets index 0 here, which looks like the first entry. Only the grown hash tells
        // it apart: with two entries, a new key makes it 3 > 2, and the place becomes 2.
        qsizetype &place = m_places[key];
        if (m_places.size() > m_entries.size()) {
            place = m_entries.size();
            m_entries.append(Entry{key, Value()});
        }
        return m_entries[place].value;
    }
    // An existing key keeps its position.
    void insert(const Key &key, Value value) { (*this)[key] = std::move(value); }

    bool remove(const Key &key)
    {
        const auto place = m_places.constFind(key);
        if (place == m_places.cend())
            return false;
        // Copied first, because erasing invalidates the iterator.
        const qsizetype removed = *place;
        m_places.erase(place);
        m_entries.removeAt(removed);
        // The entries behind have moved down by one: after removing index 1 of 4, those from 2 and
        // 3 are renumbered to 1 and 2.
        for (qsizetype i = removed; i < m_entries.size(); ++i)
            m_places[m_entries.at(i).key] = i;
        return true;
    }
    void clear()
    {
        m_entries.clear();
        m_places.clear();
    }
    void reserve(qsizetype size)
    {
        m_entries.reserve(size);
        m_places.reserve(size);
    }

    QList<Key> keys() const
    {
        QList<Key> keys;
        keys.reserve(size());
        for (const Entry &entry : m_entries)
            keys.append(entry.key);
        return keys;
    }

    // Iteration is read-only, so a key can't be changed without the hash. Values are changed
    // through find() or [].
    const_iterator begin() const { return m_entries.cbegin(); }
    const_iterator end() const { return m_entries.cend(); }

private:
    QList<Entry> m_entries;
    QHash<Key, qsizetype> m_places;
};

template<class Value> using IntMap = OrderedMap<int, Value>;
template<class Value> using TextMap = OrderedMap<QString, Value>;
