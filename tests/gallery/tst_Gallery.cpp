#include "Finger.h"
#include "VirtualDisplay.h"
#include "core/settings/SettingFile.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "gallery/GalleryController.h"
#include "gallery/frame/Exhibit.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"

#include <QQuickWindow>
#include <QTemporaryDir>
#include <QtTest>

// Keeps the graphics driver loaded. Otherwise the memory that it still uses would look like a leak.
extern "C" int dlclose(void *) noexcept { return 0; }

// Opens and draws every page of the gallery. A warning by Qt or QML is an error.
class tst_Gallery : public QObject {
    Q_OBJECT

    const QTemporaryDir m_data;

private slots:
    void initTestCase()
    {
        SettingFile::LocalDataPath = m_data.path();
        Debug2::DebugEnabled = false; // the app's own log contains warnings about normal events
        GalleryController::Enter();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
    }
    void cleanupTestCase() { Stage::close(); }

    void everyPageOpens_data()
    {
        QTest::addColumn<QString>("language");
        QTest::addColumn<QString>("page");
        for (const QString language : {"zhtw", "en"}) {
            for (const auto &[name, show] : Exhibit::all())
                QTest::addRow("%s %s", qPrintable(name), qPrintable(language)) << language << name;
        }
    }
    void everyPageOpens()
    {
        QFETCH(QString, language);
        QFETCH(QString, page);
        QTest::failOnWarning(QRegularExpression("."));
        Translator::SetLang(language);
        GalleryController::First = page;
        Scenes::load("Gallery");
        pass(0.5);
        QVERIFY(!Stage::window()->grabWindow().isNull());
        QCOMPARE(Graphics::text(Stage::root()->child("Gallery")->child("Head")->child("Title")), page);
    }
};

// The 3D views need OpenGL.
struct ShownDisplay : VirtualDisplay {
    ShownDisplay()
    {
        qputenv("DISPLAY", name);
        qputenv("QT_QPA_PLATFORM", "xcb");
    }
};
struct DisplayedApplication : ShownDisplay, QGuiApplication {
    using QGuiApplication::QGuiApplication;
};

static const TestProgram program("tst_Gallery", runTest<tst_Gallery, DisplayedApplication>);
#include "tst_Gallery.moc"
