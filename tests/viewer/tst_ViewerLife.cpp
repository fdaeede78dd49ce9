/*
 * Checks what the viewer sets up and what it leaves behind, with time that moves only when a test
 * steps the clock. The scene is loaded on top of another one and then closed, by choosing a
 * different region or by loading a scene in its place. Each way must end with the scene gone, the
 * screen upright and multi-touch off. Other tests cover the language of its texts and the emptying
 * of its temporary folder.
 */
#include "bimkit/revit/BuiltInCategory.h"
#include "bimkit/revit/RevitDictionary.h"
#include "core/texts/Lexical.h"
#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "platform/input/Pointer.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "shell/pages/RegionTable.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Simulator.h"
#include "viewer/ViewerRoom.h"
#include "viewer/scene/DontDestroyController.h"

#include <QtTest>

// Opens and closes the viewer's scene, without the picture of the building, which would need a display.
class tst_ViewerLife : public QObject {
    Q_OBJECT

    static bool isOpen() { return Scenes::loaded().contains("ARScene"); }

    static void enter()
    {
        Scenes::loadAdditively("ARScene");
        Clock::step();
        // The home scene does the same when it opens the viewer.
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        Pointer::setMultiTouch(true);
        QVERIFY(isOpen());
        QCOMPARE(Scenes::active(), "ARScene");
    }

    static void verifyLeft()
    {
        // Leaving has to be complete after this single step.
        Clock::step();
        QVERIFY(!isOpen());
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::Portrait);
        QVERIFY(!Pointer::multiTouch());
    }

private slots:
    void initTestCase()
    {
        enterViewer();
        // Small trees of nodes under the names of the scenes, enough to load and close them.
        for (const char *scene : {"scenes/ARScene", "scenes/Other"})
            Templates::provide(scene, "import Caretaker\nNode { Node {} }");
        Stage::open();
        Clock::stepByHand(true);
        Simulator::INIT(OrientationEnum::Portrait);
        // The viewer is always added to this scene, so one remains when it closes.
        Scenes::load("Other");
        Clock::step();
    }
    void cleanupTestCase() { Stage::close(); }

    void itSpeaksTheAppsLanguage()
    {
        for (const auto &[code, walls, viewpoint] :
             {std::tuple{"en", "Walls", "Viewpoint"}, std::tuple{"zhtw", "牆", "視點"}}) {
            // The language is set before Prepare(), and the second round shows that texts prepared
            // earlier do not stay behind.
            Translator::SetLang(code);
            DontDestroyController::Prepare();
            QCOMPARE(RevitDictionary::GetText(BuiltInCategory::OST_Walls), walls);
            QCOMPARE(Lexical::Instance()[Words::view_point], viewpoint);
        }
    }

    void theEndEmptiesItsTemporaryFolder()
    {
        const QTemporaryDir temporary;
        // On Unix, Qt takes the temporary folder from this variable. It is set before Prepare() so
        // that the viewer uses the test's own folder.
        qputenv("TMPDIR", temporary.path().toUtf8());
        const QDir folder(temporary.filePath("PLOVA"));
        // Gives the end something to remove. The folder itself must survive, only its contents go.
        QVERIFY(folder.mkpath("meshes"));
        DontDestroyController::Prepare();
        TaskHost::Instance()->_Quit.raise();
        QVERIFY(folder.exists() && folder.isEmpty());
        // The folder is deleted with this test, so later ones must not be led to it.
        qunsetenv("TMPDIR");
    }

    void anotherRegionClosesIt()
    {
        enter();
        // Choosing the viewer's own region must leave it open, so only the second choice may close
        // it.
        RegionTable::Chosen.raise(RegionEnum_all::BIM);
        Clock::step();
        QVERIFY(isOpen());
        RegionTable::Chosen.raise(RegionEnum_all::修繕);
        verifyLeft();
    }

    void itClosesWhileItOpens()
    {
        Scenes::loadAdditively("ARScene");
        // No clock step lies between loading and choosing, so the choice comes before the scene
        // has had its first step.
        RegionTable::Chosen.raise(RegionEnum_all::修繕);
        verifyLeft();
    }

    // Another scene replaces the viewer, for example the login after a session has expired. The screen is
    // then upright again.
    void aSceneThatTakesItsPlaceStandsUpright()
    {
        enter();
        // Unlike loadAdditively(), this replaces the scenes that are loaded. No region is chosen,
        // so the upright screen must follow from the scene's removal alone.
        Scenes::load("Other");
        verifyLeft();
    }
};

QTEST_MAIN(tst_ViewerLife)
#include "tst_ViewerLife.moc"
