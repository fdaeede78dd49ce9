/*
 * Binds values to a prepared statement, runs it and converts its result columns. The order is
 * bind(), then step() until it returns false, with read() after each step that returned true. The
 * destructor makes the handle ready for its next use. Texts and bytes of a record are bound
 * without a copy by SQLite, so the record must stay unchanged until the statement is done.
 */
#include "storage/sqlite/SQLiteStatement.h"

#include "storage/sqlite/NotNullConstraintViolationException.h"
#include "storage/sqlite/StoredDate.h"

#include <QStringEncoder>

#include <cstring>
#include <sqlite3.h>

SQLiteStatement::~SQLiteStatement()
{
    // Ends a query that wasn't read to its end, which would otherwise keep its read lock.
    sqlite3_reset(m_handle);
    // A reset keeps the bindings. The next record's null texts, which bind() skips, would then get
    // the values of this one.
    sqlite3_clear_bindings(m_handle);
}

void SQLiteStatement::bind(const QList<SqlValue> &values)
{
    struct Binder {
        sqlite3_stmt *handle;
        int place;
        // The only way to bind null here: constData() never returns a null pointer, so empty texts
        // and bytes stay empty.
        void operator()(std::monostate) const { sqlite3_bind_null(handle, place); }
        void operator()(qint64 number) const { sqlite3_bind_int64(handle, place, number); }
        void operator()(double number) const { sqlite3_bind_double(handle, place, number); }
        void operator()(const QString &text) const
        {
            const QByteArray utf8 = text.toUtf8();
            // SQLite must copy the text, because utf8 is destroyed on return.
            sqlite3_bind_text(handle, place, utf8.constData(), int(utf8.size()), SQLITE_TRANSIENT);
        }
        void operator()(const QByteArray &bytes) const
        {
            sqlite3_bind_blob64(handle, place, bytes.constData(), quint64(bytes.size()), SQLITE_TRANSIENT);
        }
    };
    // SQLite counts places from 1, so values[0] belongs to place 1.
    for (int i = 0; i < values.size(); ++i)
        values[i].visit(Binder{m_handle, i + 1});
}

void SQLiteStatement::bind(const std::vector<const FieldInfo *> &fields, const void *record,
                           const FieldInfo *without)
{
    // Uses one buffer for all texts: if SQLite copied each text, that would take a quarter of an insert's
    // time.
    QStringEncoder encoder(QStringEncoder::Utf8, QStringEncoder::Flag::Stateless);
    // Counts the worst case of up to three bytes per UTF-16 unit: "Käse" reserves at least 12
    // bytes and uses 5.
    qsizetype space = 0;
    for (const FieldInfo *field : fields) {
        if (field->type->kind == ValueType::Text)
            space += encoder.requiredSpace(field->value<QString>(record).size());
        else if (field->type->kind == ValueType::Date)
            space += StoredDate::length;
    }
    // Allocated once in full size, because the bound pointers lead into it and it must not move.
    // As a member, it lives as long as the statement.
    m_texts = std::make_unique_for_overwrite<char[]>(size_t(space));
    char *end = m_texts.get();
    int place = 0;
    for (const FieldInfo *field : fields) {
        // Counts the omitted field, too: if the first is left out, the second still goes to place
        // 2.
        ++place;
        if (field == without)
            continue;
        const void *value = field->at(record);
        const char *begin = end;
        switch (field->type->kind) {
        case ValueType::Text:
            // A null text stays unbound, which SQLite treats as null. An empty one is bound with
            // length 0.
            if (const auto &text = *static_cast<const QString *>(value); !text.isNull()) {
                end = encoder.appendToBuffer(end, text);
                sqlite3_bind_text(m_handle, place, begin, int(end - begin), SQLITE_STATIC);
            }
            break;
        case ValueType::Date:
            StoredDate::write(*static_cast<const DateTime *>(value), end);
            end += StoredDate::length;
            sqlite3_bind_text(m_handle, place, begin, StoredDate::length, SQLITE_STATIC);
            break;
        case ValueType::Bytes:
            // Points directly into the record's own bytes.
            if (const auto &bytes = *static_cast<const QByteArray *>(value); !bytes.isNull())
                sqlite3_bind_blob64(m_handle, place, bytes.constData(), quint64(bytes.size()), SQLITE_STATIC);
            break;
        case ValueType::Float:
            sqlite3_bind_double(m_handle, place, double(*static_cast<const float *>(value)));
            break;
        case ValueType::Double:
            sqlite3_bind_double(m_handle, place, *static_cast<const double *>(value));
            break;
        default:
            // All other kinds, including Int, are bound as 64-bit integers.
            sqlite3_bind_int64(m_handle, place, field->type->integer(value));
        }
    }
}

// Returns false when there are no more rows; read() must not be called then.
bool SQLiteStatement::step()
{
    const int result = sqlite3_step(m_handle);
    if (result == SQLITE_ROW || result == SQLITE_DONE)
        return result == SQLITE_ROW;
    sqlite3 *database = sqlite3_db_handle(m_handle);
    const QString message = QString::fromUtf8(sqlite3_errmsg(database));
    // The result of sqlite3_step() may only be the general code for constraints, so the extended
    // code is needed to recognise null. InsertOrReplace() then adds the columns.
    if (sqlite3_extended_errcode(database) == SQLITE_CONSTRAINT_NOTNULL)
        throw NotNullConstraintViolationException(result, message);
    throw SQLiteException(result, message);
}

int SQLiteStatement::columns() const { return sqlite3_column_count(m_handle); }

// The name belongs to SQLite and may become invalid when the statement is compiled again, so it
// should be used at once.
std::string_view SQLiteStatement::columnName(int column) const
{
    return sqlite3_column_name(m_handle, column);
}

void SQLiteStatement::read(int column, const ValueType &type, void *value) const
{
    // The text must be requested before its size, because SQLite may first convert the value to
    // UTF-8.
    const auto text = [&] {
        const auto *begin = reinterpret_cast<const char *>(sqlite3_column_text(m_handle, column));
        return std::string_view(begin, size_t(sqlite3_column_bytes(m_handle, column)));
    };
    // Checked before reading, because a conversion can make the reported type meaningless. The
    // reset also replaces a value that was there before.
    if (sqlite3_column_type(m_handle, column) == SQLITE_NULL) {
        type.reset(value);
        return;
    }
    switch (type.kind) {
    case ValueType::Int:
        *static_cast<int *>(value) = sqlite3_column_int(m_handle, column);
        break;
    case ValueType::Float:
        *static_cast<float *>(value) = float(sqlite3_column_double(m_handle, column));
        break;
    case ValueType::Double:
        *static_cast<double *>(value) = sqlite3_column_double(m_handle, column);
        break;
    case ValueType::Text: {
        const std::string_view utf8 = text();
        *static_cast<QString *>(value) = QString::fromUtf8(utf8.data(), qsizetype(utf8.size()));
        break;
    }
    case ValueType::Bytes: {
        const void *begin = sqlite3_column_blob(m_handle, column);
        QByteArray bytes(sqlite3_column_bytes(m_handle, column), Qt::Uninitialized);
        // For an empty blob SQLite returns a null pointer, which memcpy() must not get.
        if (!bytes.isEmpty())
            std::memcpy(bytes.data(), begin, size_t(bytes.size()));
        *static_cast<QByteArray *>(value) = std::move(bytes);
        break;
    }
    case ValueType::Date:
        *static_cast<DateTime *>(value) = StoredDate::read(text());
        break;
    default:
        // The counterpart of integer() in bind(): the type converts the 64-bit number to that of
        // the field.
        type.setInteger(value, sqlite3_column_int64(m_handle, column));
    }
}
