#pragma once

#include "platform/data/JsonWriter.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"

#include <QCryptographicHash>

#include <functional>

// What two people saved, and what must have become of it in the end. Everybody writes texts that nobody else
// writes, so each is found wherever it went.
class Ledger {
public:
    explicit Ledger(PracticeCompany &company) : m_company(company) {}

    // Empty, or what is wrong. A later expectation of the same name replaces it.
    using Test = std::function<QString()>;
    void expect(const QString &name, Test test) { m_tests[name] = std::move(test); }
    void drop(const QString &name) { m_tests.remove(name); }

    // A text that the user saved. It is in a row that pages show, or was there when others deleted that. Else
    // the device still has it, and its user knows.
    void expectText(const QString &name, const QString &text)
    {
        expect(name, [=, this] {
            if (live().contains(text) || deleted.contains(text))
                return QString();
            const bool isKept = waiting.contains(text), isTold = told.contains(text);
            return isKept && isTold ? QString()
                   : isKept         ? text + " waits, and nobody was told"
                   : isTold         ? text + " was told to be kept, and is gone"
                                    : text + " is lost";
        });
    }
    // The same for a photo: a row names it.
    void expectPhoto(const QString &name, const QByteArray &bytes)
    {
        const QString picture = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
        expect(name, [=, this] {
            if (live().contains(picture) || deleted.contains(picture))
                return QString();
            const bool isKept = waiting.contains(bytes.toBase64()) || photoFiles.contains(bytes);
            return !isKept          ? bytes + " is in no place"
                   : told.isEmpty() ? bytes + " waits, and nobody was told"
                                    : QString();
        });
    }

    QStringList wrong()
    {
        m_live.clear();
        QStringList wrong;
        for (const auto &[name, test] : m_tests.asKeyValueRange()) {
            if (const QString fault = test(); !fault.isEmpty())
                wrong << name + ": " + fault;
        }
        return wrong;
    }

    DateTime since;               // when this began
    QString deleted;              // rows as they were when the colleague deleted them, as JSON
    QString waiting;              // in the outbox at the end, as JSON
    QList<QByteArray> photoFiles; // on the device at the end
    QString told;                 // to the user

    static bool isLive(const RecordType &type, const void *record)
    {
        if (const FieldInfo *mark = type.field(u"is_del"); mark && mark->type->kind == ValueType::Text)
            return mark->value<QString>(record) != "1";
        else if (mark)
            return mark->type->integer(mark->at(record)) != 1;
        const FieldInfo *time = type.field(u"deleted_at");
        return !time || !time->value<DateTime>(record).isSet();
    }

private:
    // The rows that changed in this run, as JSON.
    const QString &live()
    {
        if (!m_live.isEmpty())
            return m_live;
        for (const auto *schemes : {&DB_TableBase_rsc::Schemes(), &DB_TableBase_ast::Schemes()}) {
            for (const RecordType *type : *schemes) {
                const ServerTable *table = m_company.tables().find(*type);
                if (!table || !table->changed)
                    continue;
                for (const auto &[key, row] : table->rows) {
                    if (table->changed->value<DateTime>(row.get()) >= since && isLive(*type, row.get()))
                        m_live += QString::fromUtf8(JsonWriter::write(*type, row.get()));
                }
            }
        }
        return m_live;
    }

    PracticeCompany &m_company;
    QMap<QString, Test> m_tests;
    QString m_live;
};
