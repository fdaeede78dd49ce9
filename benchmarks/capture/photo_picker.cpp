// The time until the photos on the device are listed, with 10,000 photos, against the times of their last
// change alone.
#include "Compare.h"
#include "capture/CaptureTypes.h"
#include "capture/camera/PhotoPicker.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"

#include <QDir>
#include <QGuiApplication>
#include <QTemporaryDir>

int main(int argc, char **argv)
{
    constexpr int photos = 10'000, rounds = 15;
    const QTemporaryDir home;
    const QString folder = home.filePath("Pictures/");
    QDir().mkpath(folder);
    for (int i = 0; i < photos; ++i) {
        QFile photo(folder + QString::number(i) + ".jpg");
        if (!photo.open(QFile::WriteOnly))
            return 1;
    }
    qputenv("HOME", home.path().toUtf8());
    qunsetenv("XDG_CONFIG_HOME"); // it may name another folder for photos
    const QGuiApplication app(argc, argv);
    registerCaptureTypes();
    Clock::stepByHand(true);
    Stage::open();

    const auto open = [] {
        const Ref<PhotoPicker> picker = PhotoPicker::Load({}, [](const QStringList &) {});
        const auto *list = picker->node()->componentBelow<PhotoPickerList>();
        while (list->TopRow() < 0) {
            QCoreApplication::processEvents();
            Clock::step();
        }
        picker->node()->destroyNow();
    };
    const auto read = [&] {
        QList<QDateTime> changes;
        for (const QFileInfo &photo : QDir(folder).entryInfoList(QDir::Files, QDir::Unsorted))
            changes << photo.lastModified();
    };
    open(); // the first time also reads templates
    const Alternating time(rounds, read, open);
    Stage::close();
    return report("photo_picker", time.ours, time.plain, 4);
}
