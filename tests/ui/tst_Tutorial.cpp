#include "ui/helpers/Tutorial.h"

#include "Finger.h"
#include "core/settings/MainSetting.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"

#include <QTemporaryDir>
#include <QtTest>

class tst_Tutorial : public QObject {
    Q_OBJECT

private slots:
    void fromTheFirstStepToTheLast()
    {
        const QTemporaryDir folder;
        SettingFile::LocalDataPath = folder.path();
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        Tutorial::Load();
        pass(0.4);
        const Ref<Tutorial> tutorial = Tutorial::Instance;
        Tutorial::Load();
        QCOMPARE(Tutorial::Instance, tutorial);

        const Node *safe = tutorial->node()->child("Safe"), *room = safe->child("Buttons");
        const Node *picture = safe->child("Screen")->child("Picture");
        const auto press = [&](const char *button) {
            room->child(button)->component<Button>()->onClick.raise();
        };
        const auto shown = [&] {
            return Graphics::text(picture->child("Step")) + ' ' +
                   Graphics::text(room->child("Next")->child("Text"));
        };
        QCOMPARE(shown(), "1/7 下一步");
        QVERIFY(!room->child("Back")->component<Button>()->interactable());
        for (int step = 1; step < 6; ++step)
            press("Next");
        QCOMPARE(shown(), "6/7 下一步");
        const bool &skips = SettingFile::Setting<MainSetting>().SkipTutorial;
        QVERIFY(!skips);
        press("Next");
        QCOMPARE(shown(), "7/7 關閉");
        QVERIFY(skips);
        press("Back");
        QCOMPARE(shown(), "6/7 下一步");
        press("Next");
        press("Next");
        pass(0.1);
        QVERIFY(!Tutorial::Instance);
        Stage::close();
    }
};

QTEST_MAIN(tst_Tutorial)
#include "tst_Tutorial.moc"
