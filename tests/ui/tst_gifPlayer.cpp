/*
 * Plays a sheet of three pictures and checks the order in which they are shown, the pace, and the
 * way a sprite is placed. The sheet comes from the packaged files, and load() sets up a player for
 * it that the tests adjust before the first step of the clock. The callbacks OnUpdate and
 * OnComplete record what is played. They refer to local variables, so the playing tests destroy
 * their player before they return.
 */
#include "ui/helpers/gifPlayer.h"

#include "PackagedFiles.h"
#include "platform/Types.h"
#include "platform/graphics/Picture.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"

#include <QTest>

// In the sheet's description, the first four numbers are the place and size of a sprite, and the
// optional last two its pivot: run_00001 is 10 by 5, with its pivot at (0, 1).
class tst_gifPlayer : public QObject {
    Q_OBJECT

    const PackagedFiles files{{
        {"pictures/Trial/run.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='30' height='10'/>"},
        {"pictures/Trial/run.json", R"({"run_00000": [0, 0, 10, 10], "run_00001": [10, 0, 10, 5, 0, 1], )"
                                    R"("run_00002": [20, 0, 10, 10]})"},
    }};

    static gifPlayer *load()
    {
        auto *player = Templates::load("Trial/Player")->component<gifPlayer>();
        player->Bundle = "Trial";
        player->ResourcesPath = QStringList{"run"};
        // The frame number is padded to five digits here: 1 gives "run_00001".
        player->Format = "run_{0}";
        player->EndFrame = 2;
        player->LoopCount = 3;
        return player;
    }

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Templates::know<gifPlayer>();
        Clock::stepByHand(true);
        Templates::provide(
            "Trial/Player",
            "import Caretaker\nNode { GifPlayer {} Node { Picture { color: 'transparent' } } }");
    }

    void plays_data()
    {
        QTest::addColumn<bool>("Pinpong");
        QTest::addColumn<QString>("shown"); // numbers of the shown pictures, and "|" at the end of each loop
        // The picture shown first isn't reported, so both rows begin with 1.
        QTest::newRow("forward and back") << true << "1 2 1 0 1 | 2 1 0 | 1 2 1 |";
        QTest::newRow("forward") << false << "1 2 | 0 1 2 | 0 1 2 |";
    }

    void plays()
    {
        QFETCH(bool, Pinpong);
        QFETCH(QString, shown);
        gifPlayer *player = load();
        player->Pinpong = Pinpong;
        player->Duration = Pinpong ? 6 : 3;
        QStringList told;
        player->OnUpdate = [&](int frame) { told << QString::number(frame); };
        player->OnComplete = [&] { told << "|"; };
        // These are more steps than expected pictures, so anything reported after the third loop
        // would be noticed.
        for (int i = 0; i < 20; ++i)
            Clock::step(1);
        QCOMPARE(told.join(' '), shown);
        player->node()->destroyNow();
    }

    void keepsItsPace_data()
    {
        QTest::addColumn<double>("tick");
        // 1.6 s at 0.025 s a frame are 64 frames. If the time left over after a frame were lost,
        // each frame would take two ticks, which makes about 50.
        QTest::newRow("between one and two ticks a frame") << 0.016;
        // A tick is longer than a frame here; with one frame per tick there would be only about
        // 40.
        QTest::newRow("a slow device") << 0.04;
    }

    void keepsItsPace()
    {
        QFETCH(double, tick);
        gifPlayer *player = load();
        player->LoopCount = -1;
        player->Duration = 6 * 0.025;
        int frames = 0;
        player->OnUpdate = [&](int) { ++frames; };
        for (double time = 0; time < 1.61; time += tick)
            Clock::step(tick);
        QVERIFY2(std::abs(frames - 64) <= 1, qPrintable(QString::number(frames)));
        player->node()->destroyNow();
    }

    void showsSpritesAtTheirPivot()
    {
        gifPlayer *player = load();
        player->Scale = 2;
        Clock::step();
        player->SetSprite(1);
        const Node *image = player->node()->children().first();
        // The size remains that of the sprite, because Scale goes into localScale.
        QCOMPARE(image->sizeDelta(), QPointF(10, 5));
        QCOMPARE(image->pivot(), QPointF(0, 1));
        QCOMPARE(image->localScale(), QVector3D(2, 2, 1));
        QCOMPARE(Graphics::color(image), QColor(Qt::white));
        player->SetSprite(7); // there is no sprite 7, so the previous one remains
        QCOMPARE(Graphics::picture(image)->sprite().name, "run_00001");
    }
};

QTEST_MAIN(tst_gifPlayer)
#include "tst_gifPlayer.moc"
