#pragma once

#include "Dice.h"
#include "Ledger.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/sync/SyncNames.h"

// The rows on which both people work.
struct JointRows {
    QList<int> reports, vendors, lines, works, journals, maintenance, counts, facilities; // repairs
    QStringList rounds;
    QList<int> assets, consumables; // asset management

    static constexpr int community = 27;
};

// Somebody else who changes the shared rows at the server, also while this device synchronises. Whoever sends
// a row looks at it directly before: between the two nobody can notice a change, so none is made there.
class Colleague {
public:
    Colleague(PracticeCompany &company, Ledger &ledger, const JointRows &rows, const QSet<QString> &kinds,
              int seed)
        : m_tables(company.tables()), m_ledger(ledger), m_rows(rows), m_dice(seed), m_kinds(kinds)
    {}

    // While the device is offline.
    void work()
    {
        m_isOffline = true;
        m_looked.clear();
        m_askedKeys.clear();
        for (int i = m_dice.roll(20); i > 0; --i)
            act();
        m_isOffline = false;
    }

    // Before the answer to this request.
    void act(const SeenRequest &request)
    {
        const QString table = request.field("table");
        const bool isLook = request.path.endsWith("api-download");
        if (isLook && m_looked[table].contains(request.field("limit")))
            m_looked.remove(table); // it looks anew
        // What is sent is of these rows, most of what is asked isn't.
        for (int i = request.path.contains("upload") ? m_dice.roll(20) : m_dice.roll(2); i > 0; --i)
            act();
        if (isLook)
            m_looked[table].insert(request.field("limit"));
        if (request.path.endsWith("api-get-keys"))
            m_askedKeys.insert(table);
        if (request.path.contains("v1/image/") || request.path.endsWith("api-create-rsc-post"))
            m_looked.clear(); // then it has to look again
    }

    QStringList log; // what was done, for whoever looks for the cause of a failure

private:
    // Only what is switched on.
    void act()
    {
        static constexpr std::pair<const char *, void (Colleague::*)()> acts[]{
            {"offline", &Colleague::edit},    {"offline", &Colleague::photograph},
            {"edits", &Colleague::edit},      {"photos", &Colleague::photograph},
            {"removals", &Colleague::remove}, {"marks", &Colleague::mark}};
        const auto &[kind, act] = m_dice.pick(acts);
        if (m_kinds.contains(kind) && (m_isOffline || kind != std::string_view("offline")))
            (this->*act)();
    }

    // No device notices a change of this table now before it sends one of its rows.
    template<class Record> bool isWatched() const
    {
        return m_looked.contains(SyncNames::server(recordType<Record>()));
    }
    template<class Record> const Record *find(const RowKey &key) const
    {
        const Record *row = m_tables.find<Record>(key);
        return row && !isWatched<Record>() && Ledger::isLive(recordType<Record>(), row) ? row : nullptr;
    }
    template<class Record> static QString nameOf(const RowKey &key)
    {
        return recordType<Record>().name + ' ' + (key.text.isNull() ? QString::number(key.number) : key.text);
    }

    template<class Record, class Value, class Key>
    void set(const QList<Key> &keys, Value Record::*column, const char *name, const Value &value)
    {
        const Key key = m_dice.pick(keys);
        if (!find<Record>(key))
            return;
        m_tables.change<Record>(key, [&](Record &row) { row.*column = value; });
        const QString what = nameOf<Record>(key) + ' ' + name;
        log << "sets " + what;
        m_ledger.expect("colleague's " + what, [=, this] {
            const Record *row = m_tables.find<Record>(key);
            return !row || row->*column == value ? QString() : "lost";
        });
    }

    void edit()
    {
        const int number = ++m_count;
        const QString text = "others" + QString::number(number) + '.';
        switch (m_dice.roll(9)) {
        case 0:
            return set(m_rows.reports, &DB_Rsc_Post::contact_user, "contact_user", text);
        case 1:
            return set(m_rows.vendors, &DB_Rsc_Vendor_Mapping::can_view, "can_view", number);
        case 2:
        case 3:
            return set(m_rows.lines, &DB_Rsc_Equip::e_condition, "e_condition", number);
        case 4:
            return set(m_rows.maintenance, &DB_Maintenance_Record::remark, "remark", text);
        case 5:
            return set(m_rows.facilities, &DB_Facility::spec, "spec", text);
        case 6:
            return set(m_rows.rounds, &DB_Patrol_Check_Log::repair_status, "repair_status", number);
        case 7:
            return set(m_rows.assets, &DB_Asset::remark, "remark", text);
        case 8:
            return set(m_rows.consumables, &DB_Consumable::remark, "remark", text);
        }
    }

    void photograph()
    {
        const QString name = "others" + QString::number(++m_count) + ".png";
        switch (m_dice.roll(3)) {
        case 0: {
            const int key = m_dice.pick(m_rows.lines);
            const auto *line = find<DB_Rsc_Equip>(key);
            if (!line)
                return;
            const qsizetype free = line->e_pics.indexOf(R"("")");
            // The user takes one of the three as well.
            if (free < 0 || line->e_pics.contains("others"))
                return;
            const QString places = QString(line->e_pics).insert(free + 1, name);
            m_tables.change<DB_Rsc_Equip>(key, [&](auto &row) { row.e_pics = places; });
            return expectName(&DB_Rsc_Equip::e_pics, key, name);
        }
        case 1: {
            const int key = m_dice.pick(m_rows.journals);
            const auto *journal = find<DB_Rsc_Works_Report>(key);
            if (!journal)
                return;
            const QString names = journal->pics.size() > 2 ? journal->pics.chopped(1) + ",\"" : "[\"";
            m_tables.change<DB_Rsc_Works_Report>(key, [&](auto &row) { row.pics = names + name + "\"]"; });
            return expectName(&DB_Rsc_Works_Report::pics, key, name);
        }
        case 2:
            return photographFacility(name);
        }
    }
    template<class Record> void expectName(QString Record::*column, int key, const QString &name)
    {
        log << "photographs " + nameOf<Record>(key);
        m_ledger.expect("colleague's photo " + name, [=, this] {
            const Record *row = m_tables.find<Record>(key);
            return !row || (row->*column).contains(name) ? QString() : "lost from " + nameOf<Record>(key);
        });
    }

    // There are five places. Both people take few of them.
    void photographFacility(const QString &name)
    {
        const int facility = m_dice.pick(m_rows.facilities);
        if (!find<DB_Facility>(facility) || isWatched<DB_Facility_Pic>())
            return;
        QSet<int> taken;
        for (const auto &photo : m_tables.all<DB_Facility_Pic>(JointRows::community)) {
            if (photo.equip_seq == facility && photo.IsShown())
                taken.insert(photo.pic_order);
        }
        int place = 1;
        while (taken.contains(place))
            ++place;
        if (place > 2)
            return;
        DB_Facility_Pic photo;
        photo.comid = JointRows::community;
        photo.equip_seq = facility;
        photo.pic_order = place;
        photo.pic_md5 = QCryptographicHash::hash(name.toUtf8(), QCryptographicHash::Md5).toHex();
        photo.pic_ext = "png";
        photo.is_del = "0";
        const int key = m_tables.add(photo).id;
        log << "photographs " + nameOf<DB_Facility>(facility) + ", place " + QString::number(place);
        m_ledger.expect("colleague's photo " + name, [=, this, md5 = photo.pic_md5] {
            const auto *row = m_tables.find<DB_Facility_Pic>(key);
            return row && row->pic_md5 == md5 ? QString() : "lost from " + nameOf<DB_Facility>(facility);
        });
    }

    template<class Record, class Key> void removeOne(const QList<Key> &keys)
    {
        const Key key = m_dice.pick(keys);
        if (!find<Record>(key) || m_askedKeys.contains(SyncNames::server(recordType<Record>())))
            return;
        keepTexts<Record>(key);
        m_tables.remove<Record>(key);
        log << "removes " + nameOf<Record>(key);
        m_ledger.expect("colleague removed " + nameOf<Record>(key),
                        [=, this] { return m_tables.find<Record>(key) ? "it is back" : QString(); });
    }
    template<class Record> void keepTexts(const RowKey &key)
    {
        m_ledger.deleted +=
            QString::fromUtf8(JsonWriter::write(recordType<Record>(), m_tables.find<Record>(key)));
    }
    void remove()
    {
        switch (m_dice.roll(8)) {
        case 0:
            return removeOne<DB_Rsc_Equip>(m_rows.lines);
        case 1:
            return removeOne<DB_Patrol_Check_Log>(m_rows.rounds);
        case 2:
            return removeOne<DB_Inventory_Check_Record>(m_rows.counts);
        case 3:
            return removeOne<DB_Rsc_Works_Report>(m_rows.journals);
        case 4:
            return removeOne<DB_Rsc_Post>(m_rows.reports);
        case 5:
            return removeOne<DB_Maintenance_Record>(m_rows.maintenance);
        case 6:
            return removeOne<DB_Facility>(m_rows.facilities);
        case 7:
            return removeOne<DB_Asset>(m_rows.assets);
        }
    }

    template<class Record, class Key, class Value>
    void markOne(const QList<Key> &keys, Value Record::*column, const Value &value)
    {
        const Key key = m_dice.pick(keys);
        if (!find<Record>(key))
            return;
        keepTexts<Record>(key);
        m_tables.change<Record>(key, [&](Record &row) { row.*column = value; });
        log << "marks " + nameOf<Record>(key);
        m_ledger.expect("colleague deleted " + nameOf<Record>(key), [=, this] {
            const Record *row = m_tables.find<Record>(key);
            return row && Ledger::isLive(recordType<Record>(), row) ? "it is back" : QString();
        });
    }
    void mark()
    {
        switch (m_dice.roll(6)) {
        case 0:
            return markOne(m_rows.lines, &DB_Rsc_Equip::is_del, 1);
        case 1:
            return markOne(m_rows.rounds, &DB_Patrol_Check_Log::deleted_at, m_tables.now());
        case 2:
            return markOne(m_rows.counts, &DB_Inventory_Check_Record::is_del, QString("1"));
        case 3:
            return markOne(m_rows.reports, &DB_Rsc_Post::is_del, 1);
        case 4:
            return markOne(m_rows.maintenance, &DB_Maintenance_Record::is_del, QString("1"));
        case 5:
            return markOne(m_rows.facilities, &DB_Facility::is_del, QString("1"));
        }
    }

    ServerTables &m_tables;
    Ledger &m_ledger;
    const JointRows &m_rows;
    Dice m_dice;
    const QSet<QString> m_kinds;
    QMap<QString, QSet<QString>> m_looked; // tables, by which kinds of request
    QSet<QString> m_askedKeys;             // of tables, in this run
    bool m_isOffline = false;
    int m_count = 0;
};
