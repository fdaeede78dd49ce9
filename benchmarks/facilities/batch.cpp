// 送出 for 200 facilities with two photos of 12 megapixels, and the synchronisation that sends them: the
// longest time for which each of them stops the app. The database must be as small as before.
#include "LongestFrame.h"
#include "facilities/list/BatchPhotos.h"
#include "storage/FirstSync.h"

#include "core/settings/MainSetting.h"
#include "shell/forms/Confirm.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"

#include <QFileInfo>
#include <QRandomGenerator>

namespace {

constexpr int facilities = 200, photos = 2;
constexpr double longestStop = 0.2; // seconds

// Fills each photo with random bytes, which can't be compressed, so a copy left in the database
// would show in its size. The bytes are no real JPEG. The keys are the places 1 and 2, the same as
// Index.
BatchPhotos<inter_DB_Facility>::Changes takePhotos()
{
    BatchPhotos<inter_DB_Facility>::Changes changes;
    for (int place = 1; place <= photos; ++place) {
        QByteArray photo(2'500'000, Qt::Uninitialized);
        QRandomGenerator::system()->generate(photo.begin(), photo.end());
        changes[place] = {.Index = place, .JPEG = photo, .Changed = true};
    }
    return changes;
}

// SQLite keeps recent commits in the "-wal" file until a checkpoint, so both files count. A
// missing file has the size 0.
qint64 sizeOf(const QString &database)
{
    return QFileInfo(database).size() + QFileInfo(database + "-wal").size();
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    FirstSync device(0, {"--facilities", QString::number(facilities)});
    device.run();
    const auto database = DB_TableBase_rsc::I();
    // Measured after the first synchronisation, so that only the batch and its sending count as
    // growth.
    const qint64 before = sizeOf(database->DBPath);
    db_inter::List<inter_DB_Facility> ticked;
    for (const auto &facility : database->GetItems<DB_Facility>()) {
        if (facility->is_del != "1" && ticked.size() < facilities)
            ticked.append(std::make_shared<inter_DB_Facility>(facility));
    }
    if (ticked.size() < facilities)
        qFatal("There are too few facilities");

    const auto changes = takePhotos();
    const double saving = timed(
        [&] {
            Confirm::Save(*database, [&] {
                BatchPhotos<inter_DB_Facility>::Save(ticked, inter_DB_Facility::GetFacilityPics(ticked),
                                                     changes);
            });
        },
        1);

    double all = 0;
    // Two times come out of one run: the lambda stores what run() returns, and longestFrame
    // returns the longest stop during it.
    const double longest = longestFrame([&] { all = device.run(); });
    const double grown = double(sizeOf(database->DBPath) - before) / 1e6;
    std::printf("%d photos were sent in %.1f s, and the database has grown by %.1f MB\n", facilities * photos,
                all, grown);
    // The operator | evaluates both reports even if the first one fails. The 400 photos have 1,000
    // MB together, so keeping them would far exceed the 10 MB allowed here.
    return report("batch-save", saving, longestStop, 1) | report("batch-send", longest, longestStop, 0.6) |
           (grown > 10);
}
