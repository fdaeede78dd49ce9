// The longest time between two frames, in sixtieths of a second, while 100,000 rows are downloaded into an
// empty database and a report with ten photos of 8 MB is uploaded.
#include "FirstSync.h"
#include "LongestFrame.h"

#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"

#include <QRandomGenerator>

static void saveReport()
{
    QDir().mkpath(PhotoFiles::newPosts());
    QByteArray photo(8'000'000, Qt::Uninitialized);
    QRandomGenerator::system()->generate(photo.begin(), photo.end());
    QStringList paths;
    for (int i = 0; i < 10; ++i) {
        paths << PhotoFiles::newPosts() + QString::number(i) + ".jpg";
        WholeFile::write(paths.last(), photo);
    }
    DB_Rsc_Post_NewPost report;
    report.comid = QString::number(OAuthController::COMID());
    report.company_id = "0";
    report.f_type = "2";
    report.p_type = "1";
    report.f_title = "漏水";
    report.pics = JsonColumn::text(paths);
    db_inter::Save(report);
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    FirstSync first(100'000);
    saveReport();
    return report("frames", longestFrame([&] { first.run(); }), 1.0 / 60, 6);
}
