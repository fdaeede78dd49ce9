// 送出 for 50 facilities with five photos of 400 kB each, until the outbox is saved, against a plain loop
// that writes the same bytes to the same table in one transaction.
#include "Compare.h"
#include "facilities/list/BatchPhotos.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "shell/forms/Confirm.h"
#include "storage/database/DB_NewData.h"
#include "storage/records/DB_Facility.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/views/inter_DB_Facility.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <random>
#include <sqlite3.h>

namespace {

constexpr int facilities = 50, places = inter_DB_Facility::MAX_PIC;

QByteArray photo(int place)
{
    std::mt19937 random{unsigned(place)};
    QByteArray bytes(400'000, Qt::Uninitialized);
    std::ranges::generate(bytes, [&] { return char(random()); });
    return bytes;
}

void savePlainly(sqlite3 *database, const QList<QByteArray> &photos)
{
    sqlite3_exec(database, "begin", nullptr, nullptr, nullptr);
    sqlite3_stmt *insert;
    sqlite3_prepare_v2(database, "insert into DB_NewData (UUID2, Content) values (?, ?)", -1, &insert,
                       nullptr);
    for (int i = 0; i < facilities * places; ++i) {
        const QByteArray key = QByteArray::number(i), &bytes = photos[i % places];
        sqlite3_bind_text(insert, 1, key.constData(), int(key.size()), SQLITE_STATIC);
        sqlite3_bind_blob(insert, 2, bytes.constData(), int(bytes.size()), SQLITE_STATIC);
        sqlite3_step(insert);
        sqlite3_reset(insert);
    }
    sqlite3_finalize(insert);
    sqlite3_exec(database, "commit", nullptr, nullptr, nullptr);
}

double timePlainly(const QList<QByteArray> &photos)
{
    const QTemporaryDir folder;
    sqlite3 *database;
    sqlite3_open(folder.filePath("plain.sqlite").toUtf8().constData(), &database);
    sqlite3_exec(database, "pragma journal_mode = wal; pragma synchronous = full", nullptr, nullptr, nullptr);
    const QString table = TableMapping::of(recordType<DB_NewData>()).createTable;
    sqlite3_exec(database, table.toUtf8().constData(), nullptr, nullptr, nullptr);
    const double seconds = timed([&] { savePlainly(database, photos); }, 1);
    sqlite3_close(database);
    return seconds;
}

double timeOurs(const QList<QByteArray> &photos)
{
    const QTemporaryDir folder;
    SettingFile::LocalDataPath = folder.path();
    OAuthController::homeType = OAuthController::RSC;
    OAuthController::UserSettingInstance().RSC_COMs = {{27, "A"}};
    OAuthController::UserSettingInstance().COMID = 27;
    db_inter::List<inter_DB_Facility> ticked;
    for (int seq = 1; seq <= facilities; ++seq) {
        const auto facility = std::make_shared<DB_Facility>();
        facility->seq = seq;
        ticked.append(std::make_shared<inter_DB_Facility>(facility));
    }
    BatchPhotos<inter_DB_Facility>::Changes changes;
    for (int place = 1; place <= places; ++place)
        changes[place] = {.Index = place, .JPEG = photos[place - 1], .Changed = true};
    const auto database = DB_TableBase_rsc::I();
    database->connection();
    const double seconds = timed(
        [&] {
            Confirm::Save(*database, [&] {
                BatchPhotos<inter_DB_Facility>::Save(ticked, inter_DB_Facility::GetFacilityPics(ticked),
                                                     changes);
            });
        },
        1);
    if (database->GetItemsExecuteScalar<DB_NewData>() != facilities * places)
        qFatal("photos are missing");
    DB_TableBase_rsc::Close_DB_N();
    return seconds;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QList<QByteArray> photos;
    for (int place = 1; place <= places; ++place)
        photos.append(photo(place));
    std::vector<double> ours, plain;
    for (int round = 0; round < 5; ++round) {
        plain.push_back(timePlainly(photos));
        ours.push_back(timeOurs(photos));
    }
    return report("batch", *std::ranges::min_element(ours), *std::ranges::min_element(plain), 3);
}
