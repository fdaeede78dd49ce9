#pragma once

#include "Dice.h"
#include "LateRequests.h"

// Another user who changes the shared rows on the server, also while this device synchronises. The device
// downloads changes directly before it sends a row. This class makes no changes between these two requests,
// because the device couldn't notice them.
class Colleague {
public:
    Colleague(PracticeCompany &company, Ledger &ledger, const JointRows &rows, const QSet<QString> &kinds,
              int seed)
        : late(
              company.tables(), ledger, [this](const RecordType &table) { return isWatched(table); },
              seed + 1),
          m_tables(company.tables()), m_ledger(ledger), m_rows(rows), m_dice(seed), m_kinds(kinds)
    {}

    // Makes random changes while the device is offline.
    void work()
    {
        m_isOffline = true;
        m_looked.clear();
        m_counted.clear();
        late.arriveAll();
        for (int i = m_dice.roll(20); i > 0; --i)
            act();
        m_isOffline = false;
    }

    // Called before the server processes a request. Makes random changes at that moment.
    void act(const SeenRequest &request)
    {
        m_ledger.watch(request);
        late.arrive();
        if (m_kinds.contains("late"))
            late.follow(request);
        m_tables.fixClock(m_tables.now().addSeconds(m_dice.roll(3)));
        const QString table = request.field("table");
        const bool isLook = request.path.endsWith("api-download");
        if (isLook && m_looked[table].contains(request.field("limit")))
            m_looked.remove(table); // a new download has started
        // Makes more changes before uploads, because most other requests don't concern the shared rows.
        for (int i = request.path.contains("upload") ? m_dice.roll(20) : m_dice.roll(2); i > 0; --i)
            act();
        if (isLook)
            m_looked[table].insert(request.field("limit"));
        if (request.path.endsWith("api-get-keys"))
            m_counted.insert(table);
        const auto isCounted = [](const auto &field) { return field.first == "tables[]"; };
        if (std::ranges::count_if(request.fields, isCounted) == 1)
            m_counted.insert(request.field("tables[]"));
        // After the user has opened the other module, both may be synchronised at the same time.
        const bool isRepair = request.path.startsWith("rsc/");
        const auto forget = [&](auto &tables) { // those of the request's module
            for (const RecordType *type :
                 isRepair ? DB_TableBase_rsc::Schemes() : DB_TableBase_ast::Schemes())
                tables.remove(SyncNames::server(*type));
        };
        if (request.path.contains("upload") || request.path.endsWith("api-create-rsc-post"))
            forget(m_counted);
        if (request.path.contains("v1/image/") || request.path.endsWith("api-create-rsc-post"))
            // After these requests, the device has to download changes again before it sends a row.
            forget(m_looked);
    }

    QStringList log; // all changes, to find the cause of a failure
    LateRequests late;

private:
    // Chooses a kind of change, and makes the change if the kind is enabled.
    void act()
    {
        static constexpr std::pair<const char *, void (Colleague::*)()> acts[]{
            {"offline", &Colleague::edit},    {"offline", &Colleague::photograph},
            {"edits", &Colleague::edit},      {"photos", &Colleague::photograph},
            {"full", &Colleague::fillPlaces}, {"removals", &Colleague::remove},
            {"marks", &Colleague::mark},      {"parents", &Colleague::deleteReport},
            {"steps", &Colleague::advance},   {"twins", &Colleague::add},
            {"stock", &Colleague::book},      {"stock", &Colleague::correct}};
        const auto &[kind, act] = m_dice.pick(acts);
        if (m_kinds.contains(kind) && (m_isOffline || kind != std::string_view("offline")))
            (this->*act)();
    }

    // True if the device may send a row of this table next, without noticing a change that is made now.
    bool isWatched(const RecordType &table) const { return m_looked.contains(SyncNames::server(table)); }
    template<class Record> bool isWatched() const { return isWatched(recordType<Record>()); }

    // The row, or null if it can't be changed now.
    template<class Record> const Record *find(const RowKey &key) const
    {
        const Record *row = m_tables.find<Record>(key);
        const bool isFree = !isWatched<Record>() && !late.concern(recordType<Record>(), key);
        return row && Ledger::isLive(*row) && isFree ? row : nullptr;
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
        log << "sets " + nameOf<Record>(key) + ' ' + name;
        expect(key, column, name, value);
    }
    template<class Record, class Value>
    void expect(const RowKey &key, Value Record::*column, const char *name, const Value &value)
    {
        m_ledger.expect("colleague's " + nameOf<Record>(key) + ' ' + name, [=, this] {
            const Record *row = m_tables.find<Record>(key);
            return !row || row->*column == value ? QString() : "lost";
        });
    }

    void edit()
    {
        const int number = ++m_count;
        const QString text = "others" + QString::number(number) + '.';
        switch (m_dice.roll(11)) {
        case 9:
            return write(m_rows.lines, &DB_Rsc_Equip::e_desc, text);
        case 10:
            return write(m_rows.journals, &DB_Rsc_Works_Report::log, text);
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

    // Adds a line to a text.
    template<class Record> void write(const QList<int> &keys, QString Record::*column, const QString &added)
    {
        const int key = m_dice.pick(keys);
        const Record *row = find<Record>(key);
        if (!row)
            return;
        QStringList lines = (row->*column).split('\n');
        lines.insert(m_dice.roll(int(lines.size()) + 1), added);
        m_tables.change<Record>(key, [&](Record &row) { row.*column = lines.join('\n'); });
        log << "writes " + added + " in " + nameOf<Record>(key);
        m_ledger.expectText("colleague's " + added, added);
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
            // The colleague fills at most one of the three photo places, which leaves room for the user's
            // photo.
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

    // A facility has five photo places. The colleague only uses the first two, which leaves room for the
    // user's photos.
    void photographFacility(const QString &name)
    {
        const int facility = m_dice.pick(m_rows.facilities);
        if (!find<DB_Facility>(facility) || isWatched<DB_Facility_Pic>())
            return;
        QSet<int> taken;
        for (const auto &photo : m_tables.all<DB_Facility_Pic>(m_rows.community)) {
            if (photo.equip_seq == facility && photo.IsShown())
                taken.insert(photo.pic_order);
        }
        int place = 1;
        while (taken.contains(place))
            ++place;
        if (place > 2)
            return;
        DB_Facility_Pic photo;
        photo.comid = m_rows.community;
        photo.equip_seq = facility;
        photo.pic_order = place;
        photo.pic_md5 = QCryptographicHash::hash(name.toUtf8(), QCryptographicHash::Md5).toHex();
        photo.pic_ext = "png";
        photo.e_user = "colleague";
        photo.is_del = "0";
        const int key = m_tables.add(photo).id;
        log << "photographs " + nameOf<DB_Facility>(facility) + ", place " + QString::number(place);
        m_ledger.expect("colleague's photo " + name, [=, this, md5 = photo.pic_md5] {
            const auto *row = m_tables.find<DB_Facility_Pic>(key);
            return row && row->pic_md5 == md5 ? QString() : "lost from " + nameOf<DB_Facility>(facility);
        });
    }

    // A known gap: during a synchronisation, the device may send a step for a closed report that is deleted.
    template<class Record> bool mayDelete(const RowKey &key) const
    {
        const Record *row = find<Record>(key);
        if constexpr (std::is_same_v<Record, DB_Rsc_Post>)
            return row && (m_isOffline || row->f_statusE() != DB_Rsc_Post::f_statusEnum::結案);
        return row;
    }

    template<class Record, class Key> void removeOne(const QList<Key> &keys)
    {
        const Key key = m_dice.pick(keys);
        if (!mayDelete<Record>(key) || m_counted.contains(SyncNames::server(recordType<Record>())))
            return;
        keepTexts<Record>(key);
        m_tables.remove<Record>(key);
        log << "removes " + nameOf<Record>(key);
        m_ledger.expect("colleague removed " + nameOf<Record>(key),
                        [=, this] { return m_tables.find<Record>(key) ? "it is back" : QString(); });
    }
    template<class Record> void keepTexts(const RowKey &key)
    {
        if (&recordType<Record>() == &recordType<DB_Facility>())
            m_ledger.deleted += late.lostPhotos[key.number];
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
            return removeOne<DB_Inventory_Check_Record>(m_rows.odd);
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
        if (!mayDelete<Record>(key))
            return;
        keepTexts<Record>(key);
        m_tables.change<Record>(key, [&](Record &row) { row.*column = value; });
        log << "marks " + nameOf<Record>(key);
        m_ledger.expect("colleague deleted " + nameOf<Record>(key), [=, this] {
            const Record *row = m_tables.find<Record>(key);
            return row && Ledger::isLive(*row) ? "it is back" : QString();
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
            return markOne(m_rows.odd, &DB_Inventory_Check_Record::is_del, QString("1"));
        case 4:
            return markOne(m_rows.maintenance, &DB_Maintenance_Record::is_del, QString("1"));
        case 5:
            return markOne(m_rows.facilities, &DB_Facility::is_del, QString("1"));
        }
    }

    // Deletes a report. Unsent changes of its equipment lines, journals and replies can't be sent any more,
    // so all texts in these tables count as deleted.
    void deleteReport()
    {
        m_ledger.deleted += late.overwritten;
        for (const RecordType *type :
             {&recordType<DB_Rsc_Equip>(), &recordType<DB_Rsc_Works_Report>(), &recordType<DB_Rsc_Post>()}) {
            for (const auto &[key, row] : m_tables.of(*type).rows)
                m_ledger.deleted += QString::fromUtf8(JsonWriter::write(*type, row.get()));
        }
        if (m_dice.roll(2))
            removeOne<DB_Rsc_Post>(m_rows.reports);
        else
            markOne(m_rows.reports, &DB_Rsc_Post::is_del, 1);
    }

    void fillPlaces()
    {
        const int key = m_dice.pick(m_rows.lines);
        const auto *line = find<DB_Rsc_Equip>(key);
        if (!line || !line->e_pics.contains(R"("")"))
            return;
        QString places = line->e_pics;
        for (qsizetype free = 0; (free = places.indexOf(R"("")")) >= 0;)
            places.insert(free + 1, "others" + QString::number(++m_count) + ".png");
        m_tables.change<DB_Rsc_Equip>(key, [&](auto &row) { row.e_pics = places; });
        log << "fills the places of " + nameOf<DB_Rsc_Equip>(key);
    }

    // Performs a step of a process that the user may perform at the same time.
    void advance()
    {
        using Progress = DB_Rsc_Post::f_progressEnum;
        using State = DB_Inventory_Check_Record::equip_check_Enum;
        switch (m_dice.roll(4)) {
        case 0: {
            const int key = m_dice.pick(m_rows.reports);
            const auto *report = find<DB_Rsc_Post>(key);
            if (!report || report->f_statusE() == DB_Rsc_Post::f_statusEnum::結案)
                return;
            return set(QList{key}, &DB_Rsc_Post::f_status, "f_status", int(DB_Rsc_Post::f_statusEnum::結案));
        }
        case 1: {
            const int key = m_dice.pick(m_rows.vendors);
            const auto *vendor = find<DB_Rsc_Vendor_Mapping>(key);
            if (vendor && vendor->progress == int(Progress::處理中))
                set(QList{key}, &DB_Rsc_Vendor_Mapping::progress, "progress", int(Progress::驗收通過));
            return;
        }
        case 2: {
            const int key = m_dice.pick(m_rows.odd);
            const auto *count = find<DB_Inventory_Check_Record>(key);
            if (count && count->equip_check_box().Enum == State::盤點異常)
                set(QList{key}, &DB_Inventory_Check_Record::equip_check, "equip_check",
                    QString::number(int(State::已送修繕)));
            return;
        }
        case 3:
            return markOne(m_rows.reports, &DB_Rsc_Post::is_del, 1);
        }
    }

    // Adds an equipment line or a journal that the user may add at the same time. The app prevents duplicates
    // of rows that it knows.
    void add()
    {
        const QString text = "others" + QString::number(++m_count) + '.';
        if (m_dice.roll(2)) {
            DB_Rsc_Equip line;
            line.rsc_id = m_dice.pick(m_rows.reports);
            line.comid = m_rows.community;
            line.e_seq = m_dice.pick(m_rows.facilities);
            const auto isSame = [&](const DB_Rsc_Equip &each) {
                return each.rsc_id == line.rsc_id && each.e_seq == line.e_seq && each.is_del != 1;
            };
            if (isWatched<DB_Rsc_Equip>() ||
                std::ranges::any_of(m_tables.all<DB_Rsc_Equip>(m_rows.community), isSame))
                return;
            line.e_desc = text;
            log << "adds " + nameOf<DB_Rsc_Equip>(m_tables.add(line).id) + ' ' + text;
        } else {
            DB_Rsc_Works_Report journal;
            journal.wid = m_dice.pick(m_rows.works);
            journal.date = TestDevice::freeDay;
            const auto isSame = [&](const DB_Rsc_Works_Report &each) {
                return each.wid == journal.wid && each.date == journal.date;
            };
            if (isWatched<DB_Rsc_Works_Report>() ||
                std::ranges::any_of(m_tables.all<DB_Rsc_Works_Report>(m_rows.community), isSame))
                return;
            journal.log = text;
            journal.pics = "[]";
            log << "adds " + nameOf<DB_Rsc_Works_Report>(m_tables.add(journal).id) + ' ' + text;
        }
        m_ledger.expectText("colleague's " + text, text);
    }

    void book()
    {
        const int key = m_dice.pick(m_rows.consumables);
        const auto *consumable = find<DB_Consumable>(key);
        if (!consumable || isWatched<DB_Consumable_Inventory_Log>())
            return;
        const int pieces = consumable->inventory < 5 ? 20 : -1 - m_dice.roll(3);
        log << QString("adds %1 to %2 of ").arg(pieces).arg(consumable->inventory) +
                   nameOf<DB_Consumable>(key);
        m_ledger.expectBooking(JointRows::book(m_tables, key, pieces));
    }
    // Corrects an earlier log entry, which doesn't change the stock.
    void correct()
    {
        const int key = m_dice.pick(m_rows.consumables);
        auto changes = m_tables.all<DB_Consumable_Inventory_Log>(m_rows.community);
        changes.removeIf(
            [&](const auto &change) { return change.prod_id != key || change.remark.startsWith("mine"); });
        if (isWatched<DB_Consumable_Inventory_Log>())
            return;
        const int corrected = m_dice.pick(changes).log_id;
        set(QList{corrected}, &DB_Consumable_Inventory_Log::remark, "remark",
            "others" + QString::number(++m_count) + '.');
    }
    ServerTables &m_tables;
    Ledger &m_ledger;
    const JointRows &m_rows;
    Dice m_dice;
    const QSet<QString> m_kinds;
    // Tables whose changes the device has downloaded, with the `limit` of each request (0 if it only counts
    // rows).
    QMap<QString, QSet<QString>> m_looked;
    // Tables whose keys or number of rows the device has requested since its last upload. It requests them at
    // the same time as the changes, and may not notice rows that are removed in between.
    QSet<QString> m_counted;
    bool m_isOffline = false;
    int m_count = 0;
};
