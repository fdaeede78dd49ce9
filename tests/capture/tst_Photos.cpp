#include "Finger.h"
#include "capture/CaptureTypes.h"
#include "capture/photos/UIPhotoPickerItem.h"
#include "capture/photos/UIPhotoSlider.h"
#include "core/settings/MainSetting.h"
#include "platform/camera/StandIn.h"
#include "platform/input/Button.h"

#include <QTemporaryDir>
#include <QtTest>

// Slots and cells take photos from the sheet; the stand-in gives them from its library.
class tst_Photos : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    QList<UIPhotoCell::Change> told;

    QString picture(const QColor &color, QSize size = {400, 300})
    {
        QImage image(size, QImage::Format_RGB32);
        image.fill(color);
        const QString path = folder.filePath(color.name().mid(1) + ".png");
        image.save(path);
        return path;
    }
    static void press(const Node *node, const QString &name)
    {
        for (Button *button : node->componentsBelow<Button>()) {
            if (button->node()->objectName() == name)
                button->onClick.raise();
        }
    }
    // The sheet that is open brings this file.
    static void pick(const QString &path)
    {
        StandIn::picked = path;
        pass(0.4);
        press(Stage::root()->child("PhotoPicker"), "Library");
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        SettingFile::LocalDataPath = folder.path();
        StandIn::activate();
        Clock::stepByHand(true);
        Stage::open();
    }
    void init() { told.clear(); }
    void cleanupTestCase() { Stage::close(); }

    void aSlotKeepsItsPhotoAsAFile()
    {
        auto *slot = UIPhotoPickerItem::Load();
        slot->node()->setParentNode(Stage::root());
        QCOMPARE(slot->GetPICPhoto(), QString());
        slot->node()->component<Button>()->onClick.raise();
        pick(picture(Qt::red, {2400, 1200}));
        QTRY_VERIFY((Clock::step(), !slot->GetPICPhoto().isEmpty()));
        QCOMPARE(QImage(slot->GetPICPhoto()).size(), QSize(1920, 960));
        PhotoFiles::clean(MainSetting::TempPath());
        QVERIFY(QFile::exists(slot->GetPICPhoto()));
        const QString path = slot->GetPICPhoto();
        slot->node()->destroyNow();
        PhotoFiles::clean(MainSetting::TempPath());
        QVERIFY(!QFile::exists(path));
    }

    void aCellTellsItsFormAndTakesBackWhatThatRefuses()
    {
        bool full = false;
        auto *strip = UIPhotoSlider::Load({{.Index = 7}}, true, [&](const UIPhotoCell::Change &change) {
            if (full)
                throw std::runtime_error("The disk is full.");
            told << change;
        });
        strip->node()->setParentNode(Stage::root());
        pass(0.1);
        UIPhotoCell *cell = strip->Cells().first();
        press(cell->node(), "Box");
        full = true;
        pick(picture(Qt::blue));
        QTRY_VERIFY((Clock::step(), !Stage::root()->child("PhotoPicker")));
        QVERIFY(cell->NoImage());
        QVERIFY(!cell->Changed());

        full = false;
        press(cell->node(), "Box");
        pick(picture(Qt::green));
        QTRY_COMPARE((Clock::step(), told.size()), 1);
        QCOMPARE(told[0].Index, 7);
        QCOMPARE(QImage::fromData(told[0].JPEG).size(), QSize(400, 300));
        QVERIFY(!cell->NoImage());
        QCOMPARE(cell->GetPIC().JPEG, told[0].JPEG);
        strip->node()->destroyNow();
    }

    void whatIsNoPictureBringsTheCameraBack()
    {
        auto *slot = UIPhotoPickerItem::Load();
        slot->node()->setParentNode(Stage::root());
        slot->node()->component<Button>()->onClick.raise();
        QFile text(folder.filePath("text.jpg"));
        QVERIFY(text.open(QFile::WriteOnly));
        text.write("This is no picture.");
        text.close();
        pick(text.fileName());
        QTRY_VERIFY((Clock::step(), !Camera::running().isNull()));
        QCOMPARE(slot->GetPICPhoto(), QString());
        press(Stage::root()->child("PhotoPicker"), "Cancel");
        pass(0.5);
        QVERIFY(Camera::running().isNull());
        slot->node()->destroyNow();
    }
};

QTEST_MAIN(tst_Photos)
#include "tst_Photos.moc"
