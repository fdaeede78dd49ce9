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
        for (const Entry &entry : entries)
            insert(entry.key, entry.value);
    }

    qsizetype size() const { return entries_.size(); }
    bool isEmpty() const { return entries_.isEmpty(); }
    bool contains(const Key &key) const { return places_.contains(key); }

    // The value, or null.
    const Value *find(const Key &key) const
    {
        const auto place = places_.constFind(key);
        return place == places_.cend() ? nullptr : &entries_.at(*place).value;
    }
    Value *find(const Key &key)
    {
        const auto place = places_.constFind(key);
        return place == places_.cend() ? nullptr : &entries_[*place].value;
    }
    Value value(const Key &key, const Value &missing = Value()) const
    {
        const Value *found = find(key);
        return found ? *found : missing;
    }

    // A new key gets an empty value at the end.
    Value &operator[](const Key &key)
    {
        qsizetype &place = places_[key];
        if (places_.size() > entries_.size()) {
            place = entries_.size();
            entries_.append(Entry{key, Value()});
        }
        return entries_[place].value;
    }
    // A key that is there keeps its place.
    void insert(const Key &key, Value value) { (*this)[key] = std::move(value); }

    bool remove(const Key &key)
    {
        const auto place = places_.constFind(key);
        if (place == places_.cend())
            return false;
        const qsizetype removed = *place;
        places_.erase(place);
        entries_.removeAt(removed);
        for (qsizetype i = removed; i < entries_.size(); ++i)
            places_[entries_.at(i).key] = i;
        return true;
    }
    void clear()
    {
        entries_.clear();
        places_.clear();
    }
    void reserve(qsizetype size)
    {
        entries_.reserve(size);
        places_.reserve(size);
    }

    QList<Key> keys() const
    {
        QList<Key> keys;
        keys.reserve(size());
        for (const Entry &entry : entries_)
            keys.append(entry.key);
        return keys;
    }

    const_iterator begin() const { return entries_.cbegin(); }
    const_iterator end() const { return entries_.cend(); }

private:
    QList<Entry> entries_;
    QHash<Key, qsizetype> places_;
};

template<class Value> using IntMap = OrderedMap<int, Value>;
template<class Value> using TextMap = OrderedMap<QString, Value>;
