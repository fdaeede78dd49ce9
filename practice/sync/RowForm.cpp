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
    return isText(column) || column.marker<TableMarkers::NoUpload>() ||
           (column.marker<TableMarkers::NoUploadOnEmpty>() && column.type->kind == ValueType::Int);
}

bool set(const FieldInfo &column, void *record, const QString &text)
{
    static const QRegularExpression date(R"(^\d{4}-\d\d-\d\d \d\d:\d\d:\d\dZ$)");
    void *value = column.at(record);
    bool good = false;
    switch (column.type->kind) {
    case ValueType::Text:
        if (column.marker<TableMarkers::UseUrlEncode>()) {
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

RowForm::RowForm(Visit &visit, const RecordType &type, QString prefix, size_t first)
    : m_visit(visit), m_type(type)
{
    prefix += '[';
    auto next = type.fields.begin();
    for (size_t i = first; i < visit.form.fields.size(); ++i) {
        if (!visit.form.fields[i].file.empty())
            continue;
        const QString name = QString::fromStdString(visit.form.fields[i].name);
        const QString value = QString::fromStdString(visit.form.fields[i].value);
        const auto named = [&](const FieldInfo &column) { return name == prefix + column.name + ']'; };
        const auto column = std::ranges::find_if(type.fields, named);
        if (column == type.fields.end()) {
            visit.notes << "there is no column for " + name;
            continue;
        }
        if (column < next)
            visit.notes << name + " comes too late";
        next = column + 1;
        if (column->marker<TableMarkers::NoUpload>())
            visit.notes << name + " is for the server to set";
        if (column->marker<TableMarkers::NoUploadOnEmpty>() && (value.isEmpty() || value == "0"))
            visit.notes << name + " comes without need";
        m_values.append({&*column, value});
    }
    checkMissing();
}

QString RowForm::uuid() const
{
    return m_values.isEmpty() || m_values.last().column->name != "UUID" ? QString() : m_values.last().text;
}

std::optional<int> RowForm::number(QStringView column) const
{
    for (const Value &value : m_values) {
        if (value.column->name == column)
            return value.text.toInt();
    }
    return {};
}

bool RowForm::fill(void *record) const
{
    bool good = true;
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
    if (!guid.match(uuid()).hasMatch())
        m_visit.notes << "no UUID at the end";
    for (const FieldInfo &column : m_type.fields) {
        const bool came =
            std::ranges::any_of(m_values, [&](const Value &value) { return value.column == &column; });
        if (!came && !mayMiss(column))
            m_visit.notes << column.name + " is missing";
    }
}
