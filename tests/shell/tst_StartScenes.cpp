/*
 * Plays the start of the app from the welcome scene to the login screen, with a clock that moves
 * only when a test steps it. The settings file is written before the first scene is loaded, and
 * the tests check when its language and text size take effect. Scene, language and scale are
 * global and pass from one test to the next, so the order of the tests matters.
 */
#include "core/settings/SettingFile.h"
#include "core/texts/Translator.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "shell/ShellTypes.h"
#include "shell/start/DontDestroyOnLoad.h"
#include "shell/start/DragController.h"
#include "shell/start/LoginControllerNew.h"
#include "shell/start/WelcomeController.h"
#include "ui/helpers/gifPlayer.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

#include <QTest>

class tst_StartScenes : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;

    // Gives up after 240 frames, so that a scene that doesn't open fails the caller's check and
    // doesn't hang the run.
    static bool playUntil(const QString &scene)
    {
        for (int frame = 0; frame < 60 * 4 && Scenes::active() != scene; ++frame)
            Clock::step();
        return Scenes::active() == scene;
    }

private slots:
    void initTestCase()
    {
        QFile settings(m_folder.filePath("set.json"));
        QVERIFY(settings.open(QFile::WriteOnly));
        settings.write(R"({"Lex":"en","TextSize":120,"PPIScale":145})");
        // Closing writes the buffered text to the disk, which must happen before a scene reads the
        // settings.
        settings.close();
        SettingFile::LocalDataPath = m_folder.path();
        registerShellTypes();
        Clock::stepByHand(true);
    }

    void cleanupTestCase()
    {
        Stage::close();
        Clock::step(); // frees the destroyed nodes
    }

    void otherScenesFirstOpenWelcome()
    {
        Scenes::load("Login");
        Clock::step();
        // The login scene was asked for, but its controller must not appear before the welcome
        // scene has run.
        QVERIFY(Living::all<LoginControllerNew>().isEmpty());
        QCOMPARE(Extensions::ToPixel(14), 42); // the stored text size isn't applied yet
        Clock::step();
        QCOMPARE(Scenes::active(), "Welcome");
        QVERIFY(WelcomeController::INIT);
        QCOMPARE(Translator::Lang(), "en");
    }

    void logosAppearDuringTheSplash()
    {
        const auto welcome = Living::all<WelcomeController>().value(0);
        const auto player = Living::all<gifPlayer>().value(0);
        const Node *logo = welcome->LogoB;
        // The logos are tied to the frame of the animation and not to the time, so the loop
        // watches the player and checks that they stay invisible until frame 93.
        while (player->Frame < 93) {
            QCOMPARE(Graphics::color(logo).alpha(), 0);
            Clock::step();
        }
        Clock::step(0.05);
        QCOMPARE(Graphics::color(logo), QColor(Qt::white));
        QVERIFY(logo->localScale().x() < 1);
        Clock::step(1.05); // the logos grow for 1.16 seconds
        Clock::step(0.11);
        QCOMPARE(logo->localScale().x(), 1.0f);
    }

    void loginAppliesTheStoredTextSize()
    {
        // The node must outlive the change from Welcome to Login, which is why the Ref is tested
        // again afterwards.
        const Ref<Node> kept(Node::create("Kept"));
        kept->add<DontDestroyOnLoad>();
        QVERIFY(playUntil("Login"));
        Clock::step();
        QVERIFY(kept);
        QCOMPARE(Living::all<LoginControllerNew>().size(), 1);
        // With the stored scale of 145, the 42 pixels from before become 42 × 1.45 = 60.9, and the
        // fraction is cut off.
        QCOMPARE(Extensions::ToPixel(14), 60);
        const Node *screen = Stage::root()->child("Login");
        const Node *button = screen->child("Panel")->child("Button")->child("Text");
        QCOMPARE(Graphics::text(button), "Sign in");
        QCOMPARE(button->graphics().first()->property("font").value<QFont>().pixelSize(), 78);
    }

    void onlyALongSwipeSignsIn_data()
    {
        QTest::addColumn<double>("way"); // in points
        QTest::addColumn<bool>("signsIn");
        // The rows put the limit between 90 and 110 points. A negative way leads downwards.
        QTest::newRow("too short") << 90.0 << false;
        QTest::newRow("long enough") << 110.0 << true;
        QTest::newRow("downwards") << -200.0 << false;
    }

    void onlyALongSwipeSignsIn()
    {
        QFETCH(double, way);
        const auto panel = Living::all<DragController>().value(0);
        int logins = 0;
        DragController::OnLogin = [&] { ++logins; };
        // A row that signed in leaves the panel raised, so each row first brings it back to 0.
        DragController::Return(); // slides the panel to its original position in half a second
        Clock::step(0.6);
        QCOMPARE(panel->PanelRT->anchoredPosition().y(), 0.0);
        // Each event carries half of the way, and two calls of onDrag() make up the whole.
        // onBeginDrag() gets the same event but must not move the panel.
        const PointerEvent half{0, {}, {0, Extensions::ToPixel(way) / 2}, true};
        panel->onBeginDrag(half);
        panel->onDrag(half);
        panel->onDrag(half);
        // The panel can't be pulled below its original position, so the downward swipe leaves it
        // at 0.
        QCOMPARE(panel->PanelRT->anchoredPosition().y(), std::max(0.0, half.delta.y() * 2));
        panel->onEndDrag(half);
        for (int frame = 0; frame < 70; ++frame)
            Clock::step();
        QTEST(logins == 1, "signsIn");
        // After a sign-in the panel stays up, otherwise it has slid back to 0.
        QTEST(panel->PanelRT->anchoredPosition().y() > 0, "signsIn");
    }

    void languageIsAppliedOnce()
    {
        // The settings file still says "en". A second pass through the welcome scene must not
        // bring that language back.
        Translator::SetLang("zhtw");
        Scenes::load("Welcome");
        Clock::step();
        QVERIFY(playUntil("Login"));
        QCOMPARE(Translator::Lang(), "zhtw");
    }

    void aProblemHasTheStoredTextSize()
    {
        // Undoes the stored scale, so that the 60 pixels at the end prove that it was applied
        // again before the dialog, without the login scene.
        IOSDevices::SetPPIScale(IOSDevices::_100);
        WelcomeController::Refuse({"Title", "Text"});
        Scenes::load("Welcome");
        Clock::step();
        Clock::step();
        QVERIFY(Stage::root()->child("Dialog"));
        QCOMPARE(Extensions::ToPixel(14), 60);
    }
};

QTEST_MAIN(tst_StartScenes)
#include "tst_StartScenes.moc"
