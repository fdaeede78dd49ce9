/*
 * Checks the path of a saved record from `db_inter::Save` through the outbox to the server and
 * back. Saving an edit of an existing row changes that row and leaves an entry in DB_NewData,
 * while a new record exists as an entry alone until it is sent. Each test opens its own Community
 * and expects to start without rows or entries. The helpers read both sides: `rows` reads the
 * table and `queued` the entries, so a test can tell which of them a save has reached. Two tests
 * use a database with a record type declared here, because they need fields with special
 * properties.
 */
#include "Community.h"
#include "core/tools/TaskHost.h"
#include "platform/data/Reflect.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/PhotoFolders.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Receiving.h"
#include "storage/outbox/Saving.h"
#include "storage/outbox/Sending.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/LO_Param.h"
#include "storage/sqlite/Transaction.h"

#include <QtTest>

#include <clocale>

namespace {

// Holds values that are easily lost on the way through SQL or JSON: a null text beside an empty
// one, photo bytes beside empty bytes, and a set time beside an unset one. The name of the table
// is an SQL keyword too, so statements have to quote it.
struct Values : DB_TableBase_rsc {
    RECORD(Values, DB_TableBase_rsc)
    FIELD(int, group, PrimaryKey{}); // "group" is an SQL keyword
    FIELD(QString, none);
    FIELD(QString, empty);
    FIELD(QString, text);
    FIELD(float, fraction);
    FIELD(qint64, large);
    FIELD(quint8, small);
    FIELD(bool, flag);
    FIELD(QByteArray, photo);
    FIELD(QByteArray, emptyPhoto);
    FIELD(DateTime, date);
    FIELD(DateTime, unset);
};

// `OneRowFor` lets a record without an id find its row by its number. A record with number "B1-03"
// and no id belongs to row 7 if that row has the same number.
struct Key : DB_TableBase_rsc {
    RECORD(Key, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, number, OneRowFor{});
    FIELD(QString, holder);
};

// Notes the keys of the rows that are sent.
struct Server : OutboxConnection {
    QList<int> sent;

    TaskOf<bool> sendPhotos(const DB_NewData *, DB_TableBase &) override { co_return true; }
    Task pull(bool) override { co_return; }
    TaskOf<std::shared_ptr<DB_TableBase>> send(const DB_TableBase &record) override
    {
        // The cast holds because the test that uses this connection sends Key records and no
        // others.
        sent << static_cast<const Key &>(record).id;
        co_return nullptr;
    }
    void noteUnplaced(const DB_NewData &) override {}
    void fail() override {}
};

Database &repair() { return *DB_TableBase_rsc::I(); }

// Writes a row straight to the table, past the outbox, as a download would. Each call makes a new
// UUID, so a second call with the same seq leaves a row whose UUID differs from the one in older
// copies of the record.
DB_Facility stored(int seq, const QString &name)
{
    DB_Facility facility;
    facility.seq = seq;
    facility.name = name;
    facility.UUID = newUUID();
    repair().connection().InsertOrReplace(facility);
    return facility;
}

// Lists the table's rows as seq and name, such as "7 泵浦". A new record that waits in the outbox
// doesn't appear here.
QStringList rows()
{
    QStringList rows;
    for (const auto &facility : repair().GetItems<DB_Facility>())
        rows.append(QString::number(facility->seq) + ' ' + facility->name);
    return rows;
}

// Lists the names in the entries of the signed-in user, with the oldest entry first.
QStringList queued()
{
    QStringList names;
    for (const auto &facility : repair().GetNewDataItems<DB_Facility>())
        names.append(facility->name);
    return names;
}

} // namespace

REFLECT(Values)
REFLECT(Key)

class tst_Outbox : public QObject {
    Q_OBJECT

private slots:
    void aNewRecordWaitsInTheOutboxOnly()
    {
        Community community;
        DB_Maintenance_Record record;
        record.remark = "first";
        db_inter::Save(record);
        // `Save` has written a UUID into the caller's record. A malformed one would be parsed as a
        // null UUID and come back as zeros, so equal texts prove that the form is right.
        QCOMPARE(QUuid(record.UUID).toString(QUuid::WithoutBraces), record.UUID);
        record.remark = "second";
        db_inter::Save(record);

        QCOMPARE(repair().GetItemsExecuteScalar<DB_Maintenance_Record>(), 0);
        const auto entries = repair().GetItems<DB_NewData>();
        // The second save found the entry by the UUID that the first one had put in the record, so
        // it replaced the content instead of adding another entry.
        QCOMPARE(entries.size(), 1);
        QCOMPARE(entries[0]->UUID2, record.UUID);
        QCOMPARE(entries[0]->UUID, record.UUID);
        QCOMPARE(entries[0]->_Type, "DB_Maintenance_Record");
        QCOMPARE(repair().GetNewDataItems<DB_Maintenance_Record>()[0]->remark, "second");
        QVERIFY(repair().GetNewDataItems<DB_Facility>().isEmpty());
    }

    void anEditShowsAtOnce()
    {
        Community community;
        stored(6, "風機");
        DB_Facility facility = stored(7, "泵浦");
        facility.name = "first";
        db_inter::Save(facility);
        QCOMPARE(rows(), QStringList({"6 風機", "7 first"}));

        // A download replaces the row while a page still has the older record.
        stored(7, "泵浦");
        // The record still has the UUID of the row that was replaced. The edit must reach the row
        // through its seq, and must take the place of the entry with "first".
        facility.name = "second";
        db_inter::Save(facility);
        QCOMPARE(rows(), QStringList({"6 風機", "7 second"}));
        QCOMPARE(queued(), QStringList("second"));

        // Another page has saved an edit of the downloaded row, while this page still has the older record.
        DB_Facility listed = stored(7, "泵浦");
        listed.name = "third";
        db_inter::Save(listed);
        facility.name = "fourth";
        db_inter::Save(facility);
        QCOMPARE(rows(), QStringList({"6 風機", "7 fourth"}));
        QCOMPARE(queued(), QStringList("fourth"));
    }

    void theOldestEntryComesFirst()
    {
        Community community;
        DB_Facility a, b, c;
        a.name = "a";
        b.name = "b";
        c.name = "c";
        // Goes over pointers so that the UUID from the first save of `a` is still there for its
        // second save. That save moves the entry to the end: a, b, c becomes b, c, a.
        for (DB_Facility *facility : {&a, &b, &c, &a})
            db_inter::Save(*facility);
        QCOMPARE(queued(), QStringList({"b", "c", "a"}));
        QCOMPARE(repair().GetItems<DB_NewData>()[0]->UUID, b.UUID);
    }

    void aLocalRecordIsWrittenAtOnce()
    {
        Community community;
        LO_Param parameter;
        parameter.pk = "a";
        parameter.value = "1";
        db_inter::Save(parameter);
        // Local records have no entry in the outbox, but they get a UUID as others do.
        QVERIFY(!parameter.UUID.isEmpty());
        QCOMPARE(repair().GetItem<LO_Param>("select * from LO_Param where pk = 'a'")->value, "1");
        QVERIFY(repair().GetItems<DB_NewData>().isEmpty());
    }

    void aFailureLeavesEverythingAsItWas()
    {
        Community community;
        DB_Facility facility = stored(7, "泵浦");
        // The trigger rejects new entries. `Save` must then undo the change of the row as well, or
        // the page would show an edit that is never sent.
        repair().Execute(
            "create trigger broken before insert on DB_NewData begin select raise(abort, 'no'); end");
        facility.name = "changed";
        QVERIFY_THROWS_EXCEPTION(SQLiteException, db_inter::Save(facility));
        DB_Facility fresh;
        QVERIFY_THROWS_EXCEPTION(SQLiteException, db_inter::Save(fresh));
        // The caller's record must not keep a UUID for which nothing was stored.
        QVERIFY(fresh.UUID.isNull());
        QCOMPARE(rows(), QStringList("7 泵浦"));
        QVERIFY(queued().isEmpty());

        repair().Execute("drop trigger broken");
        db_inter::Save(facility);
        QCOMPARE(rows(), QStringList("7 changed"));
        QCOMPARE(queued(), QStringList("changed"));
    }

    void transactionSavesAllRecordsOrNone()
    {
        Community community;
        DB_Facility pump = stored(7, "泵浦");
        DB_Facility fan = stored(8, "風機");
        pump.name = fan.name = "changed";
        {
            // Goes out of scope without a commit, which undoes both saves although each of them
            // succeeded.
            Transaction together(repair().connection());
            db_inter::Save(pump);
            db_inter::Save(fan);
        }
        QCOMPARE(rows(), QStringList({"7 泵浦", "8 風機"}));
        QVERIFY(queued().isEmpty());

        // If a save fails within a transaction, only its own changes are undone.
        Transaction together(repair().connection());
        db_inter::Save(pump);
        repair().Execute(
            "create trigger broken before insert on DB_NewData begin select raise(abort, 'no'); end");
        QVERIFY_THROWS_EXCEPTION(SQLiteException, db_inter::Save(fan));
        // The failed save of the fan must leave the transaction usable, so the earlier save of the
        // pump can still be committed.
        together.commit();
        QCOMPARE(rows(), QStringList({"7 changed", "8 風機"}));
        QCOMPARE(queued(), QStringList("changed"));
    }

    void eachUserSeesTheirOwn()
    {
        Community community;
        const auto signIn = [](const QString &account) {
            Community::close();
            OAuthController::UserSettingInstance().User.account = account;
        };
        const auto remarks = [](Database::Savers savers = Database::User) {
            QStringList remarks;
            for (const auto &record : repair().GetNewDataItems<DB_Maintenance_Record>(savers))
                remarks.append(record->remark);
            return remarks;
        };
        signIn("lin.shufen");
        DB_Maintenance_Record record;
        record.remark = "hers";
        db_inter::Save(record);
        DB_Facility pump = stored(7, "泵浦");
        pump.name = "changed";
        db_inter::Save(pump);

        signIn("chen.zhihao");
        QCOMPARE(remarks(), QStringList());
        QCOMPARE(remarks(Database::Everybody), QStringList("hers"));
        // Changes to existing rows are visible to all users of the device, unlike new records in the outbox.
        QCOMPARE(rows(), QStringList("7 changed"));
        // Changes the content of an entry that belongs to another account. It must stay with that
        // account: the current user still sees nothing, and the author finds the new remark after
        // signing in.
        Saving(repair()).edit(record.UUID, recordType<DB_Maintenance_Record>(), [](DB_TableBase &changed) {
            static_cast<DB_Maintenance_Record &>(changed).remark = "with sent photos";
        });
        QCOMPARE(remarks(), QStringList());
        // This user sends the other one's edit, and others overwrite it.
        Outbox outbox(repair());
        pump.sync_time = DateTime(2027, 1, 1);
        // Acts as if the server had accepted the edit and returned it with its time. The outbox
        // keeps enough of it to restore the edit later.
        Sending(repair()).accept(*outbox.find(pump.UUID), recordType<DB_Facility>(), &pump);
        DB_Facility theirs = stored(7, "泵浦");
        theirs.sync_time = pump.sync_time.addSeconds(20);
        // The other row is just 20 seconds newer than the accepted edit, so the edit returns to
        // the outbox. It goes to the account that saved it, not to the one that sent it.
        QVERIFY(Receiving(repair()).restore(theirs));
        QCOMPARE(queued(), QStringList());
        signIn("lin.shufen");
        QCOMPARE(remarks(), QStringList("with sent photos"));
        QCOMPARE(queued(), QStringList("changed"));

        signIn("chen.zhihao");
        // Entries that were saved by earlier versions of the app have no account. All users see them.
        repair().Execute("update DB_NewData set Account = null");
        QCOMPARE(remarks(), QStringList("with sent photos"));
        // Leaves no account signed in for the tests that follow.
        signIn({});
    }

    void aTextCanIdentifyTheOnlyRow()
    {
        Community community;
        static const Database::Schemes schemes{&recordType<Key>()};
        Database database(community.folder.filePath("keys.sqlite"), schemes);
        Key key;
        key.id = 7;
        key.number = "B1-03";
        key.UUID = newUUID();
        database.connection().InsertOrReplace(key);
        Key again;
        // This record has neither the id nor the UUID of the stored row. The server must receive
        // id 7 nevertheless, taken from the row with the same number.
        again.number = "B1-03";
        again.holder = "陳先生";
        database.PutItem(again);
        Server server;
        Sending sending(database);
        const TaskHandle task =
            TaskHost::Instance()->start(sending.send(again.UUID, recordType<Key>(), server));
        // The task uses `sending` and `server`, which are locals, so it has to finish before the
        // test ends.
        QTRY_VERIFY(!task.running());
        QCOMPARE(server.sent, QList<int>{7});
    }

    // A time in the outbox keeps its hours and minutes if the device is in another time zone when the time is
    // read.
    void timeKeepsItsHourInAnotherTimeZone()
    {
        Community community;
        DB_Maintenance_Record record;
        record.remark = "漏水";
        db_inter::Save(record);
        repair().Execute("update DB_NewData set Content = json_set(Content, '$.c_date', "
                         "'2026-12-23T00:30:00+14:00')");
        // The offset is ignored on purpose. Converted to UTC, the time would be 10:30 on the day
        // before.
        QCOMPARE(repair().GetNewDataItems<DB_Maintenance_Record>()[0]->c_date, DateTime(2026, 12, 23, 0, 30));
    }

    void photosMoveWithTheDataFolder_data()
    {
        QTest::addColumn<QString>("photo");
        for (const QString &folder : PhotoFolders::names())
            QTest::newRow(qPrintable(folder)) << '/' + folder + "a.png";
    }
    void photosMoveWithTheDataFolder()
    {
        QFETCH(QString, photo);
        Community community;
        // The second folder stands for data that was moved from another device. Both photos must
        // be found in the temp folder of this one.
        for (const QString &folder : {MainSetting::TempPath(), QString("/of/another phone/temp")}) {
            DB_Maintenance_Record record;
            record.pics = QString(R"([{"name":"%1"}])").arg(folder + photo);
            // The remark looks like part of a path. Only the paths in `pics` may be adapted, so
            // this text must come back as it is.
            record.remark = "照片在 temp/Repair/ 裡";
            db_inter::Save(record);
        }
        // Entries don't contain the absolute data folder, since it can change before they are
        // read.
        QVERIFY(!repair().GetItems<DB_NewData>()[0]->Content.contains(SettingFile::LocalDataPath));
        for (const auto &record : repair().GetNewDataItems<DB_Maintenance_Record>()) {
            QCOMPARE(record->pics, QString(R"([{"name":"%1"}])").arg(MainSetting::TempPath() + photo));
            QCOMPARE(record->remark, "照片在 temp/Repair/ 裡");
        }
    }

    void valuesComeBackUnchanged_data()
    {
        QTest::addColumn<QString>("locale");
        // German has a decimal comma, Egyptian Arabic its own digits, and Thai dates often count
        // Buddhist years. None of this may get into stored numbers or dates.
        for (const char *locale : {"C", "de_DE", "ar_EG", "th_TH"})
            QTest::newRow(locale) << locale;
    }
    void valuesComeBackUnchanged()
    {
        QFETCH(QString, locale);
        Community community;
        // Qt and the C library have separate locales, and either could affect how a number is
        // written or read.
        QLocale::setDefault(QLocale(locale));
        std::setlocale(LC_ALL, qPrintable(locale + ".UTF-8"));

        Values values;
        values.group = 5;
        values.empty = "";
        // Quotes, a percent sign, a backslash and a line break would each show a mistake in
        // escaping.
        values.text = "'\"設備%\\\n";
        values.fraction = 0.1f;
        // Too large for 32 bits. The 255 below would turn negative in a signed byte, and the
        // photo's bytes include zeros and aren't valid UTF-8.
        values.large = 9'000'000'000;
        values.small = 255;
        values.flag = true;
        values.photo = QByteArray::fromHex("ffd8ff0000e0");
        values.emptyPhoto = "";
        values.date = *DateTime::parse(u"2021-03-04 05:06:07.890");
        static const Database::Schemes schemes{&recordType<Values>()};
        Database database(community.folder.filePath("values.sqlite"), schemes);
        database.connection().InsertOrReplace(values);
        // The values now exist as a row and as an entry. The two are stored differently, so both
        // are compared.
        database.PutItem(values);

        // A failed comparison leaves just this lambda. The failure is recorded, but the test
        // continues.
        const auto compare = [&](const Values &read) {
            QCOMPARE(read.group, 5);
            QVERIFY(read.none.isNull());
            QVERIFY(read.empty.isEmpty() && !read.empty.isNull());
            QCOMPARE(read.text, values.text);
            QCOMPARE(read.fraction, 0.1f);
            QCOMPARE(read.large, values.large);
            QCOMPARE(read.small, values.small);
            QCOMPARE(read.flag, true);
            QCOMPARE(read.photo, values.photo);
            QVERIFY(read.emptyPhoto.isEmpty() && !read.emptyPhoto.isNull());
            QVERIFY(!read.unset.isSet());
        };
        const auto row = database.GetItems<Values>()[0];
        compare(*row);
        // Rows keep whole seconds, so the 890 milliseconds are gone. The entry below still has
        // them.
        QCOMPARE(row->date, DateTime(2021, 3, 4, 5, 6, 7));
        const auto entry = database.GetNewDataItems<Values>()[0];
        compare(*entry);
        QCOMPARE(entry->date, values.date);
        // An unset time is stored as the first day of year 1. If it were null, the whole
        // concatenation would be null.
        QCOMPARE(database.connection().ExecuteScalar<QString>("select date || unset from \"Values\""),
                 "2021-03-04 05:06:070001-01-01 00:00:00");

        // Both locales apply to the whole process, so later tests would inherit them.
        QLocale::setDefault(QLocale::c());
        std::setlocale(LC_ALL, "C");
    }
};

QTEST_MAIN(tst_Outbox)
#include "tst_Outbox.moc"
