#pragma once

#include "Dice.h"
#include "JointRows.h"
#include "Ledger.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/sync/SyncNames.h"

// Requests of colleagues that travel for up to 25 seconds. Their apps have downloaded a row directly before
// the device's user changes it. When their version arrives, it overwrites the user's work, which the device
// then has to send again.
class LateRequests {
public:
    // True if the device may send a row of this table next without noticing a change that is made now.
    using IsWatched = std::function<bool(const RecordType &table)>;

    LateRequests(ServerTables &tables, Ledger &ledger, IsWatched isWatched, int seed)
        : m_tables(tables), m_ledger(ledger), m_isWatched(std::move(isWatched)), m_dice(seed)
    {}

    // Called before a request of the device takes effect.
    void follow(const SeenRequest &request)
    {
        followRow<DB_Rsc_Equip>(request);
        followRow<DB_Rsc_Works_Report>(request);
        followRow<DB_Patrol_Check_Log>(request);
        followRow<DB_Inventory_Check_Record>(request);
        followRow<DB_Asset>(request);
        followStock(request);
        if (request.path.endsWith("api-upload-facility"))
            followPhoto(request);
    }

    // Lets the requests arrive that are due.
    void arrive()
    {
        for (const Late &late : std::exchange(m_late, {})) {
            if (late.arrival <= m_tables.now())
                late.arrive();
            else
                m_late << late;
        }
    }
    void arriveAll() // called while the device is offline
    {
        std::ranges::sort(m_late, {}, &Late::arrival);
        for (const Late &late : std::exchange(m_late, {})) {
            m_tables.fixClock(std::max(m_tables.now(), late.arrival));
            late.arrive();
        }
    }

    // True while such a request travels, and until the device has sent the overwritten work again. Others
    // leave the row alone meanwhile, because the device only restores what was overwritten recently.
    bool concern(const RecordType &type, const RowKey &key) const
    {
        return m_affected.contains(nameOf(type, key));
    }

    QStringList log;
    QString overwritten;           // the content of all overwritten rows
    QMap<int, QString> lostPhotos; // the pictures that were replaced, by facility

private:
    struct Late {
        DateTime arrival;
        std::function<void()> arrive;
    };
    void send(std::function<void()> arrive)
    {
        constexpr int longest = 25; // seconds; some arrive in the second of the device's request
        m_late << Late{m_tables.now().addSeconds(m_dice.roll(longest + 1)), std::move(arrive)};
    }

    static QString nameOf(const RecordType &type, const RowKey &key)
    {
        return type.name + ' ' + (key.text.isNull() ? QString::number(key.number) : key.text);
    }

    // The row that the request changes, or null.
    template<class Record> const Record *rowOf(const SeenRequest &request) const
    {
        const RecordType &type = recordType<Record>();
        const FieldInfo &column = m_tables.of(type).key;
        const QString key = request.field(SyncNames::prefix(type) + '[' + column.name + ']');
        if (!request.path.endsWith("api-upload") || request.field("table") != SyncNames::server(type))
            return nullptr;
        return column.type->kind == ValueType::Text ? m_tables.find<Record>(key)
                                                    : m_tables.find<Record>(key.toInt());
    }

    template<class Record> void followRow(const SeenRequest &request)
    {
        const Record *row = rowOf<Record>(request);
        if (!row || !Ledger::isLive(*row))
            return;
        const RecordType &type = recordType<Record>();
        const RowKey key = m_tables.of(type).keyOf(*row);
        const QString name = nameOf(type, key);
        if (const auto affected = m_affected.find(name); affected != m_affected.end()) {
            affected->isOverwritten = false; // the device sends its work again
            if (affected->travelling == 0)
                m_affected.erase(affected);
        } else if (m_dice.roll(2)) {
            for (int i = m_dice.roll(3); i >= 0; --i) {
                ++m_affected[name].travelling;
                send([=, this, before = *row] { overwrite(key, name, before); });
            }
        }
    }
    template<class Record> void overwrite(const RowKey &key, const QString &name, Record before)
    {
        const Record *now = m_tables.find<Record>(key);
        --m_affected[name].travelling;
        m_affected[name].isOverwritten = true;
        if (!now || !Ledger::isLive(*now))
            return;
        overwritten += QString::fromUtf8(JsonWriter::write(recordType<Record>(), now));
        if constexpr (std::is_same_v<Record, DB_Rsc_Equip>) { // the colleague has changed the condition
            const bool isWatched = m_isWatched(recordType<Record>());
            before.e_condition = isWatched ? now->e_condition : 1000 + ++m_count;
            m_ledger.expect("colleague's " + name + " e_condition", [=, this, value = before.e_condition] {
                const auto *line = m_tables.find<DB_Rsc_Equip>(key);
                return !line || line->e_condition == value ? QString() : "lost";
            });
        }
        log << "overwrites " + name + " of " + now->sync_time.toString(u"HH:mm:ss");
        m_tables.change<Record>(key, [&](Record &row) { row = before; });
        log.last() += " at " + m_tables.find<Record>(key)->sync_time.toString(u"HH:mm:ss");
    }

    // A colleague takes a photo for the same place of a facility. It happens once to each facility, because
    // the device only sends a photo again once before it has seen it on the server.
    void followPhoto(const SeenRequest &request)
    {
        const int facility = request.field("equips").toInt(), place = request.field("picnum").toInt();
        if (photoAt(facility, place) || m_photographed.contains(facility) || m_dice.roll(2))
            return;
        m_photographed.insert(facility);
        DB_Facility_Pic photo;
        photo.comid = request.field("comid").toInt();
        photo.equip_seq = facility;
        photo.pic_order = place;
        photo.pic_md5 =
            QCryptographicHash::hash("late" + QByteArray::number(++m_count), QCryptographicHash::Md5).toHex();
        photo.pic_ext = "png";
        photo.e_user = "colleague";
        photo.is_del = "0";
        send([=, this] {
            if (m_isWatched(recordType<DB_Facility_Pic>()))
                return; // the device would replace this photo, and the colleague's would have to send it
                        // again
            const auto *owner = m_tables.find<DB_Facility>(facility);
            if (!owner || !Ledger::isLive(*owner))
                return;
            const auto *there = photoAt(facility, place);
            lostPhotos[facility] += there ? there->pic_md5 : QString();
            DB_Facility_Pic arrived = photo;
            arrived.id = there ? there->id : 0;
            const int key = m_tables.add(arrived).id;
            log << QString("photographs facility %1, place %2").arg(facility).arg(place);
            m_ledger.expect("colleague's photo " + photo.pic_md5, [=, this] {
                const auto *row = m_tables.find<DB_Facility_Pic>(key);
                return row && row->pic_md5 == photo.pic_md5 ? QString() : "lost";
            });
        });
    }
    const DB_Facility_Pic *photoAt(int facility, int place) const
    {
        for (const auto &[key, record] : m_tables.of(recordType<DB_Facility_Pic>()).rows) {
            const auto *photo = static_cast<const DB_Facility_Pic *>(record.get());
            if (photo->equip_seq == facility && photo->pic_order == place && photo->IsShown())
                return photo;
        }
        return nullptr;
    }

    // A colleague books the same stock. The server then only has one of the changes, and the log has both.
    void followStock(const SeenRequest &request)
    {
        const auto *consumable = rowOf<DB_Consumable>(request);
        if (!consumable || m_dice.roll(4))
            return;
        send([=, this, key = consumable->id, stock = consumable->inventory] {
            m_ledger.expectBooking(JointRows::book(m_tables, key, -2, stock));
            m_ledger.wrongStocks.insert(key);
            log << "books the stock of consumable " + QString::number(key);
        });
    }

    struct Affected {
        int travelling = 0;
        bool isOverwritten = false;
    };

    ServerTables &m_tables;
    Ledger &m_ledger;
    const IsWatched m_isWatched;
    Dice m_dice;
    QList<Late> m_late;
    QMap<QString, Affected> m_affected; // by the name of the row
    QSet<int> m_photographed;           // facilities with a late photo
    int m_count = 0;
};
