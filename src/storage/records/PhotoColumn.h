#pragma once

#include <boost/json/value.hpp>

#include <QStringList>

#include <functional>

// The names of photos in a column of a record: a JSON list or object of names, or a list of objects with a
// "name" each. Other content is preserved.
class PhotoColumn {
public:
    // With `member`, the names are in this member of the column's JSON object.
    explicit PhotoColumn(const QString &column, const char *member = nullptr);

    QStringList names() const;
    void rename(const QString &from, const QString &to); // an empty `to` removes the photo
    QString text() const;

private:
    using Visit = std::function<void(boost::json::value &name)>;
    void each(const Visit &visit) const;

    mutable boost::json::value m_json;
    const char *const m_member;
};
