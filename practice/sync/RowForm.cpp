/*
 * Turns the fields of a sent form into the columns of one record and notes in the visit whatever
 * doesn't fit the record type. The constructor collects the values and does the checks that need
 * no conversion; fill() converts the texts later, through set(). Problems are gathered in
 * visit.notes, so one pass can report several. The values point into the fields of the type, and
 * the visit is kept by reference, so both must outlive the form.
 */
#include "practice/sync/RowForm.h"

#include "platform/data/ValueTypes.h"
#include "storage/schema/TableMarkers.h"

#include <QRegularExpression>
#include <QUrl>

namespace {

bool isText(const FieldInfo &column) { return column.type->kind == ValueType::Text; }

// Forms leave out empty texts, but always have dates and fractions.
bool mayMiss(const FieldInfo &column)
{
    // An integer with NoUploadOnEmpty may be absent, as its zero isn't sent; other integers must
    // come even as 0.
    return isText(column) || column.marker<TableMarkers::NoUpload>() ||
           (column.marker<TableMarkers::NoUploadOnEmpty>() && column.type->kind == ValueType::Int);
}

bool set(const FieldInfo &column, DB_TableBase &record, const QString &text)
{
    // Checked besides DateTime::parse(), which gets the text without its Z: "2026-05-03 08:30:00"
    // is refused for lack of the Z even if it parses.
    static const QRegularExpression date(R"(^\d{4}-\d\d-\d\d \d\d:\d\d:\d\dZ$)");
    void *value = column.at(&record);
    bool good = false;
    switch (column.type->kind) {
    case ValueType::Text:
        if (column.marker<TableMarkers::UseUrlEncode>()) {
            // Finds characters that should have been escaped, and a % without two upper-case hex
            // digits: "a%2Fb" passes, "a/b" and "a%2fb" don't.
            static const QRegularExpression unescaped("[^A-Za-z0-9._~%-]|%(?![0-9A-F]{2})");
            *static_cast<QString *>(value) = QUrl::fromPercentEncoding(text.toUtf8());
            return !text.contains(unescaped);
        }
        *static_cast<QString *>(value) = text;
        return true;
    case ValueType::Date:
        if (const auto time = DateTime::parse(text.chopped(text.endsWith('Z')))) {
            *static_cast<DateTime *>(value) = *time;
            return date.match(text).hasMatch();
        }
        return false;
    case ValueType::Double:
        *static_cast<double *>(value) = text.toDouble(&good);
        return good;
    default: {
        const qint64 number = text.toLongLong(&good);
        return good && column.type->setInteger(value, number);
    }
    }
}

} // namespace

RowForm::RowForm(Visit &visit, const RecordType &type, QString prefix, const QStringList &others)
    : m_visit(visit), m_type(type)
{
    prefix += '[';
    for (const SentForm::Field &field : visit.form.fields) {
        const QString name = QString::fromStdString(field.name);
        const QString value = QString::fromStdString(field.value);
        if (!field.file.empty() || others.contains(name))
            continue;
        const auto named = [&](const FieldInfo &column) { return name == prefix + column.name + ']'; };
        const auto column = std::ranges::find_if(type.fields, named);
        if (column == type.fields.end()) {
            visit.notes << "there is no column for " + name;
            continue;
        }
        // A repeated field is noted and still added; find() then returns the first, while fill()
        // ends with the last.
        if (find(column->name))
            visit.notes << name + " comes twice";
        if (column->marker<TableMarkers::NoUpload>())
            visit.notes << name + " is for the server to set";
        if (column->marker<TableMarkers::NoUploadOnEmpty>() && (value.isEmpty() || value == "0"))
            visit.notes << name + " comes without need";
        m_values.append({&*column, value});
    }
    checkMissing();
}

const RowForm::Value *RowForm::find(QStringView column) const
{
    const auto value =
        std::ranges::find_if(m_values, [&](const Value &each) { return each.column->name == column; });
    return value == m_values.end() ? nullptr : &*value;
}

QString RowForm::uuid() const
{
    const Value *value = find(u"UUID");
    return value ? value->text : QString();
}

bool RowForm::fill(DB_TableBase &record) const
{
    bool good = true;
    // Goes on after a bad value, so that each unreadable column gets its note. UUID is skipped, as
    // it is read through uuid().
    for (const Value &value : m_values) {
        if (value.column->name == "UUID" || set(*value.column, record, value.text))
            continue;
        m_visit.notes << "unreadable: " + value.column->name;
        good = false;
    }
    return good;
}

void RowForm::checkMissing() const
{
    static const QRegularExpression guid("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$");
    // A missing UUID gives an empty text here, which doesn't match either.
    if (!guid.match(uuid()).hasMatch())
        m_visit.notes << "no valid UUID";
    for (const FieldInfo &column : m_type.fields) {
        if (!find(column.name) && !mayMiss(column))
            m_visit.notes << column.name + " is missing";
    }
}
