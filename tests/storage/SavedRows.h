#pragma once

#include "TestDevice.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"

#include <QCryptographicHash>
#include <QRegularExpression>

// What the device's user has saved, column by column. If nobody else works meanwhile, the server must have
// exactly these values afterwards, and must have received no other rows.
class SavedRows {
public:
    explicit SavedRows(PracticeCompany &company) : m_tables(company.tables()) {}

    // Adds a saved record. `shown` is the version that the user has changed; null if the record is new.
    template<class Record> void add(const Record &record, const Record *shown = nullptr)
    {
        const RecordType &type = recordType<Record>();
        Save save{.type = &type, .UUID = record.UUID, .values = valuesOf(record)};
        if (shown)
            save.shown = valuesOf(*shown);
        if (const ServerTable *table = m_tables.find(type)) {
            save.key = table->keyOf(record);
            if (const auto row = table->rows.find(save.key); row != table->rows.end())
                save.row = valuesOf(*row->second);
        }
        m_saves << save;
    }
    // Adds a photo of a facility, or its deletion if `photo` is empty.
    void addPhoto(int facility, int place, const QByteArray &photo)
    {
        const QByteArray added = m_tables.habits().encodesPhotos ? Habits::newEncoding : "";
        m_photos[{facility, place}] = photo.isEmpty() ? QString() : pictureOf(photo + added);
    }
    void clear() // forgets what was saved before others have worked
    {
        m_saves.clear();
        m_photos.clear();
    }
    // Adds a photo file whose path is in saved records.
    void addFile(const QString &path, const QByteArray &photo) { m_files[path] = pictureOf(photo); }

    // Compares the saved rows with the server's, and finds other rows that have changed there since this
    // time.
    QStringList wrong(const DateTime &since) const
    {
        QStringList wrong;
        const Rows rows = serverRows(&wrong);
        for (const auto &[row, values] : rows) {
            const auto &there = m_tables.of(*row.first).rows;
            const auto found = there.find(row.second);
            if (found == there.end())
                wrong << nameOf(row) + " is missing";
            else
                wrong << differences(row, values, valuesOf(*found->second));
        }
        QStringList countPhotos;
        for (const auto &[row, record] : changedSince(since)) {
            if (const auto *photo = dynamic_cast<const DB_Inventory_Check_Pic *>(record))
                countPhotos << nameOf(*photo);
            else if (const auto *place = dynamic_cast<const DB_Facility_Pic *>(record);
                     !rows.contains(row) &&
                     !(place && m_photos.contains({place->equip_seq, place->pic_order})))
                wrong << nameOf(row) + " was sent, although nobody has saved it";
        }
        return wrong + wrongPhotos() + wrongCountPhotos(countPhotos);
    }

private:
    using Values = QMap<QString, QString>; // by column
    using Row = std::pair<const RecordType *, RowKey>;
    using Rows = std::map<Row, Values>;

    struct Save {
        const RecordType *type;
        QString UUID;
        RowKey key = 0; // new if the record has no key yet
        Values values;
        std::optional<Values> shown = {};
        Values row = {}; // the server's row at that time
    };

    static QString nameOf(const Row &row)
    {
        const auto &[type, key] = row;
        return type->name + ' ' + (key.text.isNull() ? QString::number(key.number) : key.text);
    }
    static QString pictureOf(const QByteArray &photo)
    {
        return QCryptographicHash::hash(photo, QCryptographicHash::Md5).toHex();
    }
    static Values valuesOf(const DB_TableBase &record)
    {
        Values values;
        for (const FieldInfo &field : record.ownType().fields) {
            if (field.name != "UUID" && !field.marker<TableMarkers::NoUpload>())
                values[field.name] = TestDevice::textOf(field, record);
        }
        if (&record.ownType() == &recordType<DB_Rsc_Post>()) { // columns of new reports
            const auto extra = JsonColumn::record<Rsc_Post_Extra>(values["extra"]);
            values["f_content"] = extra.f_content;
            values["f_place"] = extra.f_place;
            values["pics"] = JsonColumn::text(extra.f_pics);
        }
        return values;
    }

    RowKey keyOf(const Save &save) const
    {
        const auto &uploaded = m_tables.of(*save.type).uploaded;
        const auto known = uploaded.find(save.UUID);
        return save.key.isNew() && known != uploaded.end() ? known->second : save.key;
    }

    // The server's rows as they should be. Adds new records that haven't arrived to `missing`.
    Rows serverRows(QStringList *missing) const
    {
        Rows rows;
        for (Save save : std::as_const(m_saves)) {
            if (save.type == &recordType<DB_Rsc_Post_NewPost>()) {
                save.type = &recordType<DB_Rsc_Post>();
                const Values columns = valuesOf(DB_Rsc_Post());
                save.values.removeIf([&](const auto &value) { return !columns.contains(value.key()); });
            }
            const RowKey key = keyOf(save);
            if (key.isNew()) {
                *missing << save.type->name + " never arrived: " + save.values.values().join('|');
                continue;
            }
            Values &row = rows.try_emplace({save.type, key}, save.row).first->second;
            for (const auto &[column, value] : save.values.asKeyValueRange()) {
                if (column != m_tables.of(*save.type).key.name &&
                    (!save.shown || save.shown->value(column) != value))
                    row[column] = value;
            }
        }
        return rows;
    }

    QStringList differences(const Row &row, const Values &saved, const Values &there) const
    {
        QStringList differences;
        for (const auto &[column, value] : saved.asKeyValueRange()) {
            if (column == "udate" && m_tables.habits().setsUdate)
                continue;
            if (m_tables.stored(withPictures(there[column])) != m_tables.stored(withPictures(value)))
                differences << QString("%1 %2 is \"%3\" instead of \"%4\"")
                                   .arg(nameOf(row), column, there[column], value);
        }
        return differences;
    }
    // Replaces the names of photos by the hash of their content, which is the same for the local file and for
    // the server's.
    QString withPictures(QString text) const
    {
        for (const auto &[path, picture] : m_files.asKeyValueRange())
            text.replace(path, picture + ".png");
        static const QRegularExpression name(R"((\d+/)?([0-9a-f]{32})\.\w+)");
        return text.replace(name, "\\2");
    }

    std::map<Row, const DB_TableBase *> changedSince(const DateTime &since) const
    {
        std::map<Row, const DB_TableBase *> changed;
        for (const auto *schemes : {&DB_TableBase_rsc::Schemes(), &DB_TableBase_ast::Schemes()}) {
            for (const RecordType *type : *schemes) {
                const ServerTable *table = m_tables.find(*type);
                if (!table || !table->changed)
                    continue;
                for (const auto &[key, record] : table->rows) {
                    if (table->changed->value<DateTime>(record.get()) >= since)
                        changed[{type, key}] = record.get();
                }
            }
        }
        return changed;
    }

    QStringList wrongPhotos() const
    {
        QMap<std::pair<int, int>, QString> there;
        for (const auto &[key, record] : m_tables.of(recordType<DB_Facility_Pic>()).rows) {
            if (const auto &photo = *static_cast<const DB_Facility_Pic *>(record.get()); photo.IsShown())
                there[{photo.equip_seq, photo.pic_order}] = photo.pic_md5;
        }
        QStringList wrong;
        for (const auto &[place, picture] : m_photos.asKeyValueRange()) {
            if (there.value(place) != picture)
                wrong << QString("photo %1 of facility %2 is \"%3\" instead of \"%4\"")
                             .arg(place.second)
                             .arg(place.first)
                             .arg(there.value(place), picture);
        }
        return wrong;
    }

    // The photos of a count have their own rows, which the app adds after the count.
    static QString nameOf(const DB_Inventory_Check_Pic &photo)
    {
        return QString("photo %1 with the note \"%2\" of count %3 (%4) of facility %5 in community %6")
            .arg(photo.file_md5, photo.remarks)
            .arg(photo.check_seq)
            .arg(photo.stock_code)
            .arg(photo.equip_seq)
            .arg(photo.comid);
    }
    QStringList wrongCountPhotos(QStringList there) const
    {
        QStringList wrong;
        for (const Save &save : m_saves) {
            const QString photos = save.values["piclink"];
            if (save.type != &recordType<DB_Inventory_Check_Record>() ||
                (save.shown && save.shown->value("piclink") == photos))
                continue;
            DB_Inventory_Check_Pic photo;
            photo.check_seq = keyOf(save).number;
            photo.stock_code = save.values["stock_code"].toInt();
            photo.equip_seq = save.values["equip_seq"].toInt();
            photo.comid = save.values["comid"].toInt();
            for (const auto &image : JsonColumn::list<DB_Maintenance_Record::MainteanceImg>(photos)) {
                photo.file_md5 = m_files[image.name];
                photo.remarks = m_tables.stored(image.remark);
                if (!there.removeOne(nameOf(photo)))
                    wrong << nameOf(photo) + " is missing";
            }
        }
        for (const QString &name : std::as_const(there))
            wrong << name + " was sent, although nobody has saved it";
        return wrong;
    }

    ServerTables &m_tables;
    QList<Save> m_saves;
    QMap<std::pair<int, int>, QString> m_photos; // the pictures of facilities, by facility and place
    QMap<QString, QString> m_files;              // the pictures in photo files, by path
};
