/*
 * Changes the photos of three facilities at once through a BatchPhotos form and checks what is
 * left waiting for the upload. The photos are stored first, since the form opens on what the
 * facilities already have. The test then calls OnChanged of the cells, presses the send button
 * once while the disk is too full and once with room, and reads the result through waiting() and
 * the folder of new photos.
 */
#include "facilities/list/BatchPhotos.h"

#include "Community.h"
#include "Finger.h"
#include "FullDisk.h"
#include "capture/CaptureTypes.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/PageBase.h"
#include "storage/database/DB_NewData.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/views/inter_DB_Facility.h"

#include <QtTest>

class tst_BatchPhotos : public QObject {
    Q_OBJECT

    static std::shared_ptr<inter_DB_Facility> facility(int seq)
    {
        const auto facility = std::make_shared<DB_Facility>();
        facility->seq = seq;
        return std::make_shared<inter_DB_Facility>(facility);
    }

    static DB_Facility_Pic photo(int id, int facility, int place, const QString &picture)
    {
        DB_Facility_Pic photo;
        photo.id = id;
        photo.equip_seq = facility;
        photo.pic_order = place;
        photo.pic_md5 = picture;
        photo.is_del = "0";
        return photo;
    }

    // The pending changes of photos, in the order of the upload: "1:2 delpic side" deletes the photo "side"
    // in place 2 of facility 1.
    static QStringList waiting()
    {
        QStringList changes;
        for (const auto &change : DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility_Pic_NewPost>()) {
            // The first three bytes are enough to tell the photo "new" from "old". If no photo was
            // there before, the text ends in a blank, which trimmed() removes.
            const QString text = change->seq + ':' + change->I + ' ' + change->act +
                                 WaitingPhotos::read(change->UUID).left(3) + ' ' +
                                 WaitingPhotos::changeOf(change->UUID).seen;
            changes << text.trimmed();
        }
        return changes;
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
        Templates::load("_tessaroui/PageRoot")->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::資產設備);
    }
    void cleanupTestCase()
    {
        PageBase::Reset();
        Stage::close();
    }

    void changedPlacesChangeInAll()
    {
        Community community;
        Community::store<DB_Facility_Pic>({photo(1, 1, 2, "side"), photo(2, 2, 1, "front"),
                                           photo(3, 2, 2, "back"), photo(4, 2, 4, "label")});
        bool saved = false;
        Form::open<BatchPhotos<inter_DB_Facility>>(QList{facility(1), facility(2), facility(3)},
                                                   UIInfo::Arguments(), [&] { saved = true; });
        const auto cells = Stage::root()->componentsBelow<UIPhotoCell>();
        QString shown;
        for (const UIPhotoCell *cell : cells)
            shown += cell->NoImage()                                         ? '-'
                     : cell->property("duplicate").value<Node *>()->active() ? 'D'
                                                                             : 'x';
        // Places 1, 2 and 4 have a photo in some facility but not the same one in all three, so
        // they are marked D. Places 3 and 5 are empty everywhere.
        QCOMPARE(shown, "DD-D-");

        UIStatusBarItem *send = PageBase::Target().StatusGroup->GetButton("設備列表_批圖_送出");
        QVERIFY(!send->Interactable());
        // A change without a JPEG deletes the photo in that place.
        cells[1]->OnChanged({.Index = 2, .Changed = true});
        cells[0]->OnChanged({.Index = 1, .JPEG = "old", .Changed = true});
        // Replaces the photo "old" in place 1. Its 400,000 bytes are more than the 300,000 of
        // FullDisk below, so the first attempt to send fails.
        cells[0]->OnChanged({.Index = 1, .JPEG = QByteArray("new").leftJustified(400'000), .Changed = true});
        QVERIFY(send->Interactable());
        {
            const FullDisk full(300'000);
            send->BTN()->onClick.raise();
        }
        // A failed attempt leaves neither a change nor a file behind, and the callback isn't
        // called.
        QVERIFY(!saved);
        QCOMPARE(waiting(), QStringList());
        QVERIFY(QDir(PhotoFiles::newPosts()).isEmpty());
        send->BTN()->onClick.raise();
        QVERIFY(saved);
        // Each facility gets both changes, even facility 3, which had no photo to delete. Place 4
        // wasn't changed, so it is missing.
        QCOMPARE(waiting(), QStringList({"1:1 addnew", "1:2 delpic side", "2:1 addnew front",
                                         "2:2 delpic back", "3:1 addnew", "3:2 delpic"}));
        QCOMPARE(QDir(PhotoFiles::newPosts()).entryList(QDir::Files).size(), 1); // they share the photo
    }
};

QTEST_MAIN(tst_BatchPhotos)
#include "tst_BatchPhotos.moc"
