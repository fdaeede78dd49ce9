/*
 * Follows photos from the sheet into the places that keep them: a slot that stores a file, a strip
 * of cells that reports changes, and a form that owns files. The tests write small pictures of one
 * colour into a temporary folder, open the sheet with a button of the slot or cell, and choose the
 * file as if it came from the device's library. What cells report is collected in one list that is
 * emptied before each test. Further tests cover failed storage, unreachable addresses, cached
 * copies and the moment at which files are deleted.
 */
#include "Seen.h"
#include "capture/CaptureTypes.h"
#include "capture/editor/PhotoEditor.h"
#include "capture/forms/FormPhotos.h"
#include "capture/forms/RecordPhotos.h"
#include "capture/photos/UIPhotoPickerItem.h"
#include "capture/photos/UIPhotoSlider.h"
#include "capture/viewers/ShowPanel.h"
#include "core/settings/MainSetting.h"
#include "platform/camera/StandIn.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/input/InputField.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/TessaroUIUtility.h"

#include <QTemporaryDir>
#include <QtTest>

// Photo slots and cells get their photos from the photo sheet. A stand-in for the device's photo library
// provides the files.
class tst_Photos : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    // The changes that the cells have reported, in order.
    QList<UIPhotoCell::Change> told;

    QString picture(const QColor &color, QSize size = {400, 300})
    {
        QImage image(size, QImage::Format_RGB32);
        image.fill(color);
        // Named after the colour, for example ff0000.png for red. A second picture of the same
        // colour replaces the first, whatever its size.
        const QString path = folder.filePath(color.name().mid(1) + ".png");
        image.save(path);
        return path;
    }
    static void press(const Node *node, const QString &name)
    {
        for (Button *button : node->componentsBelow<Button>()) {
            // Does nothing if no active button has the name, so a missing button only shows in the
            // checks that follow.
            if (button->node()->objectName() == name && button->node()->activeInHierarchy())
                button->onClick.raise();
        }
    }
    // Selects the file in the open photo sheet, and accepts the photo without editing it.
    static void pick(const QString &path)
    {
        StandIn::picked = path;
        pass(0.4);
        Node *sheet = Stage::root()->child("PhotoPicker");
        press(sheet, "Library");
        const Node *editor = sheet->componentBelow<PhotoEditor>()->node();
        // Usually the editor opens with the photo. For a file that is no picture the camera runs
        // again instead, and waiting for the editor alone would fail.
        QTRY_VERIFY((Clock::step(), editor->activeInHierarchy() || Camera::running() == "back"));
        press(sheet, "OK");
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
        // Without a photo the path is empty but not null, and both are checked.
        QVERIFY(slot->GetPICPhoto().isEmpty() && !slot->GetPICPhoto().isNull());
        slot->node()->component<Button>()->onClick.raise();
        pick(picture(Qt::red, {2400, 1200}));
        QTRY_VERIFY((Clock::step(), !slot->GetPICPhoto().isEmpty()));
        // The longer side is reduced to 1920 and the shape is kept: 2400 x 1200 times 0.8 is 1920
        // x 960.
        QCOMPARE(QImage(slot->GetPICPhoto()).size(), QSize(1920, 960));
        // Cleaning spares the file as long as the slot uses it. Once the slot is destroyed, the
        // second call deletes it.
        PhotoFiles::clean();
        QVERIFY(QFile::exists(slot->GetPICPhoto()));
        const QString path = slot->GetPICPhoto();
        slot->node()->destroyNow();
        PhotoFiles::clean();
        QVERIFY(!QFile::exists(path));
    }

    void aSlotOnAFullDisk()
    {
        // The folder has to go first, because the file below takes its name.
        QDir(PhotoFiles::replies()).removeRecursively();
        const QString above = QFileInfo(PhotoFiles::replies().chopped(1)).path();
        // The folder can't be created, because there is a file with the same name.
        QFile inTheWay(QDir().mkpath(above) ? PhotoFiles::replies().chopped(1) : QString());
        // If the folder above couldn't be made, the file has an empty name, and the test stops
        // here.
        QVERIFY(inTheWay.open(QFile::WriteOnly));
        auto *slot = UIPhotoPickerItem::Load();
        slot->node()->setParentNode(Stage::root());
        slot->node()->component<Button>()->onClick.raise();
        pick(picture(Qt::red));
        QTRY_VERIFY((Clock::step(), seen("照片儲存失敗")));
        QCOMPARE(slot->GetPICPhoto(), QString());
        // Makes way for the folder again, so that later photos can be stored.
        QVERIFY(inTheWay.remove());
        slot->node()->destroyNow();
    }

    void cellRestoresItsPhotoIfTheFormRefusesAChange()
    {
        bool full = false;
        // Plays the form behind the strip. While full is set, it throws before it notes the
        // change, so a refused change never gets into the list.
        const auto take = [&](const UIPhotoCell::Change &change) {
            if (full)
                throw std::runtime_error("The disk is full.");
            told << change;
        };
        auto *strip = UIPhotoSlider::Load({{.Index = 7}}, true, take, true);
        strip->node()->setParentNode(Stage::root());
        pass(0.1);
        UIPhotoCell *cell = strip->Cells().first();
        press(cell->node(), "Box");
        full = true;
        pick(picture(Qt::blue));
        // The sheet closes although the form has refused the photo. The cell then goes back to
        // being empty and unchanged.
        QTRY_VERIFY((Clock::step(), !Stage::root()->child("PhotoPicker")));
        QVERIFY(cell->NoImage());
        QVERIFY(!cell->Changed());

        full = false;
        press(cell->node(), "Box");
        pick(picture(Qt::green));
        // Exactly one change: the green photo. The blue one was refused and isn't reported later.
        QTRY_COMPARE((Clock::step(), told.size()), 1);
        QCOMPARE(told[0].Index, 7);
        QCOMPARE(QImage::fromData(told[0].JPEG).size(), QSize(400, 300));
        QVERIFY(!cell->NoImage());

        // Opens the cell's note window, replaces the text and confirms. The pauses let the window
        // come and go.
        const auto note = [&](const QString &text) {
            press(cell->node(), "Note");
            pass(0.4);
            Node *window = Stage::root()->child("Note");
            window->componentBelow<InputField>()->setText(text);
            press(window, "Done");
            pass(0.4);
        };
        note("behind the pump");
        QCOMPARE(told.size(), 2);
        QCOMPARE(told[1].Note, QString("behind the pump"));
        QCOMPARE(told[1].JPEG, told[0].JPEG); // a new note doesn't change the photo
        note("behind the pump");
        // Confirming the same text again is no change, so nothing is reported.
        QCOMPARE(told.size(), 2);

        press(cell->node(), "Close");
        pass(0.3);
        // Deleting asks first, and the change is only reported after the answer.
        press(Stage::root()->child("Dialog"), "OK");
        QCOMPARE(told.size(), 3);
        // Null data stands for a deleted photo. The note is still reported with it.
        QVERIFY(told[2].JPEG.isNull());
        QCOMPARE(told[2].Note, QString("behind the pump"));
        QVERIFY(cell->NoImage());
        strip->node()->destroyNow();
    }

    void aStoredPhotoIsNoFreePlaceWithoutASignal()
    {
        const QString address = "http://127.0.0.1:1/stored.jpg"; // no server uses this port
        auto *strip = UIPhotoSlider::Load({{.URLThumb = address, .URLFullSize = address}}, true,
                                          [&](const UIPhotoCell::Change &change) { told << change; });
        strip->node()->setParentNode(Stage::root());
        UIPhotoCell *cell = strip->Cells().first();
        Clock::step();
        // The cell is locked while it tries to load the picture, and is free again once that has
        // failed.
        QVERIFY(!cell->Interactable());
        QTRY_VERIFY((Clock::step(), cell->Interactable()));
        // The picture couldn't be loaded, but the place still counts as taken. Otherwise the
        // stored photo would look like a free place.
        QVERIFY(!cell->NoImage());

        press(cell->node(), "NewPic");
        pick(picture(Qt::yellow, {200, 100}));
        QTRY_COMPARE((Clock::step(), told.size()), 1);
        press(cell->node(), "Photo"); // opens the new photo on the whole screen
        const Node *shown = ShowPanel::Instance()->node()->child("Picture");
        // The new picture is 200 wide, so the panel shows this one and not the stored one, which
        // can't be loaded.
        QCOMPARE(Graphics::picture(shown)->implicitWidth(), 200.0);
        ShowPanel::Instance()->node()->destroyNow();
        strip->node()->destroyNow();
    }

    void savingADeletedPhotoRemovesItsCachedCopy()
    {
        const QString address = "http://127.0.0.1:1/pump.jpg";
        // The cached copy is found by its name, the MD5 sum of the address followed by .jpg.
        const QString copy = MainSetting::TempPath() + '/' + TessaroUI::Utility::ToMD5(address) + ".jpg";
        QVERIFY(QImage(picture(Qt::yellow)).save(copy));
        auto *strip = UIPhotoSlider::Load({{.Index = 1, .URLThumb = address, .URLFullSize = address}}, true,
                                          [&](const UIPhotoCell::Change &change) { told << change; });
        strip->node()->setParentNode(Stage::root());
        UIPhotoCell *cell = strip->Cells().first();
        QTRY_VERIFY((Clock::step(), cell->Interactable()));
        press(cell->node(), "Close");
        pass(0.3);
        press(Stage::root()->child("Dialog"), "OK");
        // Deleting in the cell alone leaves the copy, since the change isn't saved yet.
        QVERIFY(cell->NoImage() && QFile::exists(copy));
        // Takes the photos as they were before, and the change. The change has the index 1 and no
        // data, so the copy for that photo's address is removed.
        RecordPhotos::DropCopies({{1, address, address}}, told.last());
        QVERIFY(!QFile::exists(copy));
        strip->node()->destroyNow();
    }

    void aFormKeepsTheFilesOfItsPhotos()
    {
        const auto files = [] { return QDir(PhotoFiles::newPosts()).entryList(QDir::Files); };
        auto photos = std::make_shared<FormPhotos>();
        photos->Add({.Index = 3, .URLThumb = "https://a/b", .Note = "before"}, "stored.jpg");
        photos->Add({.Index = 4});
        // The place with index 4 has no photo and is left out of the JSON, though it keeps its
        // position in Names().
        QCOMPARE(photos->NamesAsJson(), QString(R"(["stored.jpg"])"));

        // New data for the empty place is written to a file, the only one in the folder so far,
        // since stored.jpg was never there.
        photos->Take({4, "first", true, {}});
        const QString first = photos->Names().at(1);
        QCOMPARE(files(), QStringList(QFileInfo(first).fileName()));
        photos->Take({4, "first", true, "a note"}); // only the note has changed
        // The data is the same as before, so the file keeps its name and isn't written anew.
        QCOMPARE(photos->Names().at(1), first);
        QCOMPARE(photos->Photos().find(4)->Note, QString("a note"));
        // Replaces stored.jpg by a file of the form's own, so that two places now have one.
        photos->Take({3, "other", true, "before"});
        photos->Take({4, "second", true, "a note"}); // only deletes the photo that it replaces
        // One file for each place: the file with the first data is gone, and the one of index 3 is
        // untouched.
        QCOMPARE(files().size(), 2);
        for (const QString &name : photos->Names())
            QVERIFY(QFile::exists(name) && name != first);

        // Null data deletes the photo and its file. The name becomes empty, but the place stays,
        // so index 4 is still at position 1.
        photos->Take({3, {}, true, "before"});
        QCOMPARE(photos->Names().at(0), QString());
        QCOMPARE(files(), QStringList(QFileInfo(photos->Names().at(1)).fileName()));
        // The form was the last to use the remaining file, so cleaning may now delete it.
        photos.reset();
        PhotoFiles::clean();
        QCOMPARE(files(), QStringList());
    }

    void invalidPictureReturnsToTheCamera()
    {
        auto *slot = UIPhotoPickerItem::Load();
        slot->node()->setParentNode(Stage::root());
        slot->node()->component<Button>()->onClick.raise();
        QFile text(folder.filePath("text.jpg"));
        QVERIFY(text.open(QFile::WriteOnly));
        // Only the name says that this is a picture, so the failure comes when the content is
        // read.
        text.write("This is no picture.");
        text.close();
        pick(text.fileName());
        QTRY_VERIFY((Clock::step(), !Camera::running().isNull()));
        QCOMPARE(slot->GetPICPhoto(), QString());
        press(Stage::root()->child("PhotoPicker"), "Cancel");
        pass(0.5);
        // Leaving the sheet also stops the camera.
        QVERIFY(Camera::running().isNull());
        slot->node()->destroyNow();
    }
};

QTEST_MAIN(tst_Photos)
#include "tst_Photos.moc"
