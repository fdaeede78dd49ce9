#pragma once

#include "platform/data/JsonWriter.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sync/SyncNames.h"

#include <QCryptographicHash>
#include <QRegularExpression>

#include <functional>

// Records what the device's user and their colleague saved, and checks at the end that nothing was lost. Each
// saved text is unique, so that it can be found in any row.
class Ledger {
public:
    explicit Ledger(PracticeCompany &company) : m_company(company) {}

    // A test returns an error, or an empty text. expect() replaces an earlier test with the same name.
    using Test = std::function<QString()>;
    void expect(const QString &name, Test test) { m_tests[name] = std::move(test); }

    // Expects that a saved text is in a visible row on the server, or in a row that was deleted afterwards. A
    // text that is in neither must still be in the outbox, and the user must have been notified.
    void expectText(const QString &name, const QString &text)
    {
        expect(name, [=, this] {
            if (live().contains(text) || deleted.contains(text))
                return QString();
            const bool isKept = waiting.contains(text), isTold = told.contains(text);
            return isKept && isTold ? QString()
                   : isKept         ? text + " is waiting, and the user wasn't notified"
                   : isTold         ? text + " is lost, although a message says that it is kept"
                                    : text + " is lost";
        });
    }
    // Expects a saved photo, like expectText(): a row must contain the photo's name.
    void expectPhoto(const QString &name, const QByteArray &bytes)
    {
        const QString picture = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
        expect(name, [=, this] {
            if (live().contains(picture) || deleted.contains(picture))
                return QString();
            // The photo may have been uploaded already, while its record is still in the outbox.
            const bool isKept =
                waiting.contains(bytes.toBase64()) || photoFiles.contains(bytes) || waiting.contains(picture);
            return !isKept          ? bytes + " is lost"
                   : told.isEmpty() ? bytes + " is waiting, and the user wasn't notified"
                                    : QString();
        });
    }

    // Expects that this log entry of a colleague keeps its numbers.
    void expectBooking(int key)
    {
        const auto find = [=, this] { return m_company.tables().find<DB_Consumable_Inventory_Log>(key); };
        // If the response to a booking is lost, and others bring the stock back to its old number, the app
        // can't know that the booking was accepted.
        if (const auto before = m_stockBefore.find(find()->prod_id);
            before != m_stockBefore.end() && *before == find()->new_amount)
            wrongStocks.insert(find()->prod_id);
        expect("booking " + QString::number(key), [=, booked = *find()] {
            const auto *now = find();
            return now && now->original_amount == booked.original_amount &&
                           now->change_amount == booked.change_amount && now->new_amount == booked.new_amount
                       ? QString()
                       : "was changed";
        });
    }

    // Expects that a step of a process was performed, or that the user was notified.
    void expectStep(const QString &step)
    {
        expect("step " + step, [=, this] {
            return m_steps.contains(step) || told.contains("未送出")
                       ? QString()
                       : "wasn't performed, and the user wasn't notified";
        });
    }

    void dropStep(const QString &step) { m_tests.remove("step " + step); }

    // Called before a request takes effect. Checks that everything in it belongs to its community, and that
    // steps start from the right state, on a record that isn't deleted.
    void watch(const SeenRequest &request)
    {
        // The texts and photos that DeviceUser::text() and photo() create.
        static const QRegularExpression saved("(?:mine|photo)(\\d+)-");
        const QString community = request.field("comid");
        for (const auto &[name, value] : request.fields) {
            const auto text = saved.match(value);
            if (request.path.contains("upload") && ((text.hasMatch() && text.captured(1) != community) ||
                                                    (name.endsWith("comid") && value != community)))
                m_wrong << "sent to community " + community + ": " + name + ' ' + value;
        }
        if (const auto *consumable = rowOf<DB_Consumable>(request);
            consumable && consumable->inventory != sent<DB_Consumable>(request, "inventory"))
            m_stockBefore[consumable->id] = consumable->inventory;
        if (request.field("table") == SyncNames::server(recordType<DB_Consumable_Inventory_Log>()))
            m_stockBefore.remove(sent<DB_Consumable_Inventory_Log>(request, "prod_id"));
        using Post = DB_Rsc_Post;
        using Count = DB_Inventory_Check_Record;
        const auto note = [this](const QString &step, bool isAllowed) {
            if (isAllowed)
                m_steps.insert(step);
            else
                m_wrong << "step " + step + " was accepted, although it was no longer valid";
        };
        if (const Post *report = rowOf<Post>(request)) {
            const auto from = report->f_statusE(), to = Post::f_statusEnum(sent<Post>(request, "f_status"));
            if (from != to)
                note(stepOf(*report, to), isLive(*report) && (from == Post::f_statusEnum::新件 ||
                                                              (from != Post::f_statusEnum::結案 &&
                                                               to == Post::f_statusEnum::等待驗收)));
        }
        if (const auto *vendor = rowOf<DB_Rsc_Vendor_Mapping>(request)) {
            const int progress = sent<DB_Rsc_Vendor_Mapping>(request, "progress");
            const Post *report = m_company.tables().find<Post>(vendor->rsc_id);
            if (progress != vendor->progress)
                note(stepOf(*vendor, progress),
                     vendor->progress == int(Post::f_progressEnum::處理中) && report && isLive(*report));
        }
        if (const Count *count = rowOf<Count>(request)) {
            const auto from = count->equip_check_box().Enum,
                       to = Count::equip_check_Enum(sent<Count>(request, "equip_check"));
            if (from != to && to == Count::equip_check_Enum::已處分)
                note(stepOf(*count, to), isLive(*count) && from == Count::equip_check_Enum::盤點異常);
        }
    }
    template<class Record, class State> static QString stepOf(const Record &record, State state)
    {
        return recordType<Record>().name + ' ' +
               TableMapping::of(recordType<Record>()).key(&record).toString() + " to " +
               QString::number(int(state));
    }

    QStringList wrong()
    {
        m_live.clear();
        QStringList wrong = m_wrong;
        for (const auto &[name, test] : m_tests.asKeyValueRange()) {
            if (const QString fault = test(); !fault.isEmpty())
                wrong << name + ": " + fault;
        }
        return wrong;
    }

    DateTime since;               // start of the simulation
    QString deleted;              // the content of rows that were deleted
    QString waiting;              // the content of the outbox at the end, as JSON
    QList<QByteArray> photoFiles; // the photo files on the device at the end
    QString told;                 // all notifications that the user has received
    QSet<int> wrongStocks;        // consumables whose stock may lack a change until the next count

    static bool isLive(const DB_TableBase &record)
    {
        const RecordType &type = record.ownType();
        if (const FieldInfo *mark = type.field(u"is_del"); mark && mark->type->kind == ValueType::Text)
            return mark->value<QString>(&record) != "1";
        else if (mark)
            return mark->type->integer(mark->at(&record)) != 1;
        const FieldInfo *time = type.field(u"deleted_at");
        return !time || !time->value<DateTime>(&record).isSet();
    }

private:
    // The row that a request changes, or null.
    template<class Record> const Record *rowOf(const SeenRequest &request) const
    {
        const RecordType &type = recordType<Record>();
        if (!request.path.endsWith("api-upload") || request.field("table") != SyncNames::server(type))
            return nullptr;
        return m_company.tables().find<Record>(sent<Record>(request, TableMapping::of(type).PK->name));
    }
    template<class Record> static int sent(const SeenRequest &request, const QString &column)
    {
        return request.field(SyncNames::prefix(recordType<Record>()) + '[' + column + ']').toInt();
    }

    // The rows on the server that have changed since the start and aren't deleted, as JSON.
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
                    if (table->changed->value<DateTime>(row.get()) >= since && isLive(*row))
                        m_live += QString::fromUtf8(JsonWriter::write(*type, row.get()));
                }
            }
        }
        return m_live;
    }

    PracticeCompany &m_company;
    QMap<QString, Test> m_tests;
    QSet<QString> m_steps;        // steps that were performed
    QMap<int, int> m_stockBefore; // of consumables that the user has booked, until the log entry arrives
    QStringList m_wrong;
    QString m_live;
};
