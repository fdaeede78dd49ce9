/*
 * Starts the app on a practice phone screen with reduced OpenGL, and checks by the colours of
 * screenshots whether the building or only its page is drawn. Environment variables for Mesa or a
 * preloaded library set the limits, so each test enters with its own environment and quits the app
 * for the next. The first two tests confirm the download and expect the building, the last one a
 * message instead.
 */
#include "InViewer.h"
#include "PhoneScreen.h"

#include <QImage>

#include <span>

// The app on phones with less OpenGL than a desktop.
class tst_SimpleGraphics : public QObject, InViewer {
    Q_OBJECT

    PhoneScreen m_screen;
    QTemporaryDir m_folder;

    // Waits until this share of the screen has this colour.
    bool shows(const QColor &colour, double least) const
    {
        const QString file = m_folder.filePath("shot.png");
        const auto isSame = [&](QRgb pixel) {
            // Each channel may differ by up to 3, so #dbead4 accepts a red of 216 to 222.
            return std::abs(qRed(pixel) - colour.red()) < 4 && std::abs(qGreen(pixel) - colour.green()) < 4 &&
                   std::abs(qBlue(pixel) - colour.blue()) < 4;
        };
        const auto shows = [&] {
            m_app->ask({{"do", "shot"}, {"file", file}});
            // This format has four bytes per pixel and no padding between rows, so the whole image
            // can be counted as one span. If the shot can't be read, the span is empty, 0 > 0 is
            // false, and another shot is taken.
            const QImage shot = QImage(file).convertToFormat(QImage::Format_RGB32);
            const std::span pixels(reinterpret_cast<const QRgb *>(shot.constBits()),
                                   size_t(shot.sizeInBytes() / 4));
            return double(std::ranges::count_if(pixels, isSame)) > least * double(pixels.size());
        };
        return QTest::qWaitFor(shows, RunningApp::patience);
    }

private slots:
    void initTestCase() { m_screen.open({720, 1440}); }

    // Many phones and small boards.
    void theBuildingIsDrawnWithOpenGLES3()
    {
        QVERIFY(enter({{"MESA_GL_VERSION_OVERRIDE", "3.1"}, {"MESA_GLSL_VERSION_OVERRIDE", "140"}}));
        QVERIFY(m_app->tap("BIM") && m_app->shows("資料下載") && m_app->tap("確定"));
        QVERIFY(isSeen("2D", "1F"));
        const QColor garden("#dbead4");
        // The garden belongs to the drawing, so its colour shows that the building was really
        // rendered.
        QVERIFY(shows(garden, 0.01));
        QVERIFY(m_app->quit());
    }

    // Some phones have a driver without desktop OpenGL.
    void theBuildingIsDrawnWithoutDesktopOpenGL()
    {
        const QString libraries = QCoreApplication::applicationDirPath() + "/lib%1.so";
        QVERIFY(
            enter({{"LD_PRELOAD", libraries.arg("device-clock") + ' ' + libraries.arg("only-opengl-es")}}));
        QVERIFY(m_app->tap("BIM") && m_app->shows("資料下載") && m_app->tap("確定"));
        QVERIFY(isSeen("2D", "1F"));
        QVERIFY(m_app->quit());
    }

    // The oldest phones.
    void withOpenGLES2OnlyTheBuildingIsMissing()
    {
        QVERIFY(enter({{"MESA_GL_VERSION_OVERRIDE", "2.1"},
                       {"MESA_GLSL_VERSION_OVERRIDE", "120"},
                       {"MESA_GLES_VERSION_OVERRIDE", "2.0"}}));
        QVERIFY(m_app->tap("BIM"));
        QVERIFY(m_app->shows("此裝置的繪圖功能無法顯示3D建築"));
        const QColor page("#f6f6f6");
        // The plain page has to fill more than half of the screen behind the message.
        QVERIFY(shows(page, 0.5));
        QVERIFY(m_app->quit());
    }
};

QTEST_MAIN(tst_SimpleGraphics)
#include "tst_SimpleGraphics.moc"
