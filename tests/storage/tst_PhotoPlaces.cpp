/*
 * Lets a device and a practice server exchange photos while colleagues change the same places, and
 * checks that nobody's photo is lost, sent twice or brought back after a deliberate removal. A
 * typical test sets the server's photos with `put`, synchronises, changes photos on the device
 * with `take`, changes the server again and synchronises once more. Then `atServer` and `shown`
 * must give the expected text, and the device's database must not differ from the server's tables.
 * Changes in the middle of a run are made by handlers that see each request before it is answered.
 * Assets have their own helpers, because they name a single photo in a field of the asset.
 */
#include "TestDevice.h"
#include "platform/data/UUID.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Facility.h"

// Several people take photos of the same objects. The tests describe the five photo places of a facility by a
// text such as "a-b--": letters are photos, and "-" is a free place.
class tst_PhotoPlaces : public QObject {
    Q_OBJECT

    // Follows the requests of a device that sends photos.
    class SentPhoto {
    public:
        enum Moment {
            None,
            Arriving, // the request contains a photo
            Arrived,  // the first request after that; the device hasn't seen the photo on the server yet
            Seen      // the first request after the device has downloaded it
        };
        // Has to be called once for each request, in order, because every call moves the state on.
        // The requests upload, upload, download, download give Arriving, Arriving, Arrived, Seen.
        // The second upload hides the Arrived of the first one.
        Moment at(const SeenRequest &request)
        {
            const Moment now = request.path.endsWith("api-upload-facility") ? Arriving : m_next;
            m_isSent |= now == Arriving;
            m_next = now == Arriving ? Arrived : None;
            // The photo counts as downloaded when this request has been answered, so it is the
            // next request that reports Seen. Clearing the flag prevents later downloads from
            // reporting it again.
            if (m_isSent && request.path.endsWith("api-download")) {
                m_isSent = false;
                m_next = Seen;
            }
            return now;
        }

    private:
        bool m_isSent = false;
        Moment m_next = None;
    };

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }

    // Gives each test a new folder, server and device. The community is chosen after signing in
    // and before the first synchronisation, which brings the facilities from which one is picked.
    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        OAuthController::SetCOMID(community);
        TestDevice::synchronise();
        m_facility = DB_TableBase_rsc::I()->GetItems<DB_Facility>()[3]->seq;
    }
    void cleanup()
    {
        QCOMPARE(m_company->notes(), QStringList());
        OAuthController::Logout();
        // The device was created with the deployment of this company, so it has to go first.
        m_device.reset();
        m_company.reset();
    }

    void photosOfBothAreKeptInAFacility_data()
    {
        QTest::addColumn<QString>("known");
        QTest::addColumn<QString>("mine"); // "1a" takes a photo for the first place, "1-" removes it
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("after");
        QTest::newRow("nobody else came") << "k----"
                                          << "1a 3b"
                                          << "k----"
                                          << "a-b--";
        // The device has taken "a" for place 1 without knowing about "x". The photo that reached
        // the server first keeps the place, and "a" moves on to place 2.
        QTest::newRow("both took the free place") << "-----"
                                                  << "1a"
                                                  << "x----"
                                                  << "xa---";
        // Places 3 to 5 are taken, so the search for a free place continues at the start and finds
        // place 1.
        QTest::newRow("the next free one is before it") << "--wvu"
                                                        << "2a"
                                                        << "-xwvu"
                                                        << "axwvu";
        QTest::newRow("both replaced the same photo") << "k----"
                                                      << "1a"
                                                      << "x----"
                                                      << "xa---";
        QTest::newRow("they deleted it") << "k----"
                                         << "1a"
                                         << "-----"
                                         << "a----";
        // The user deleted "k", not "x". A deletion applies to the photo that was seen, not to
        // whatever is in its place now.
        QTest::newRow("they replaced what is deleted here") << "k----"
                                                            << "1-"
                                                            << "x----"
                                                            << "x----";
        // Photo "b" keeps place 2, where it was taken. Photo "a" has lost place 1 and must skip
        // place 2 as well, so it gets place 3.
        QTest::newRow("two own photos") << "-----"
                                        << "1a 2b"
                                        << "x----"
                                        << "xba--";
        // The second photo replaces the first one while that is still waiting, so "a" never
        // reaches the server.
        QTest::newRow("taken again") << "-----"
                                     << "1a 1b"
                                     << "x----"
                                     << "xb---";
        QTest::newRow("taken and deleted") << "-----"
                                           << "1a 1-"
                                           << "x----"
                                           << "x----";
        // All five places are taken until the user's own deletion of "x" frees place 3. The
        // deletion has to be sent before "a" looks for a place, or there would be none.
        QTest::newRow("a place comes free first") << "vwxyz"
                                                  << "1a 3-"
                                                  << "tuxyz"
                                                  << "tuayz";
    }
    void photosOfBothAreKeptInAFacility()
    {
        QFETCH(QString, known);
        QFETCH(QString, mine);
        QFETCH(QString, theirs);
        QFETCH(QString, after);
        put(known);
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(shown(), known);
        // The user changes photos before the device knows of the colleague's changes, so both
        // sides start from the same known state.
        take(mine);
        put(theirs);
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), after);
        QCOMPARE(shown(), after);
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // A colleague changes photos during our synchronisation.
    void othersChangePhotosDuringTheUpload_data()
    {
        QTest::addColumn<int>("upload"); // their change arrives around this one
        QTest::addColumn<SentPhoto::Moment>("moment");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("after");
        QTest::addColumn<QString>("account"); // companies share accounts
        const QString other = "chen.zhihao", same = "lin.shufen";
        // The colleague fills place 2 just before the server stores "a" in place 1. Photo "b" was
        // meant for place 2 and has to go to place 3.
        QTest::newRow("between two photos") << 1 << SentPhoto::Arriving << "-x---"
                                            << "axb--" << other;
        // Both photos have arrived when "x" overwrites "b". The device finds another photo where
        // its own should be, and sends "b" again to place 3.
        QTest::newRow("over a photo before it was seen") << 2 << SentPhoto::Arrived << "ax---"
                                                         << "axb--" << other;
        // Here the photo that overwrites "b" comes from the user's own account, so the account
        // alone can't tell the device which photo it has sent.
        QTest::newRow("the same with one account") << 2 << SentPhoto::Arrived << "ax---"
                                                   << "axb--" << same;
        // An emptied place means that somebody removed the photo on purpose, so "b" isn't sent
        // again.
        QTest::newRow("removed before it was seen") << 2 << SentPhoto::Arrived << "a----"
                                                    << "a----" << other;
        // By now the device has downloaded its own "a", yet a quick overwrite still counts as a
        // collision. Place 2 has "b", so "a" goes to place 3.
        QTest::newRow("over a photo") << 2 << SentPhoto::Seen << "xb---"
                                      << "xba--" << other;
    }
    void othersChangePhotosDuringTheUpload()
    {
        QFETCH(int, upload);
        QFETCH(SentPhoto::Moment, moment);
        QFETCH(QString, theirs);
        QFETCH(QString, after);
        QFETCH(QString, account);
        put("-----");
        TestDevice::synchronise();
        take("1a 2b");
        // The handler is mutable because its counter and its SentPhoto must last from one request
        // to the next.
        m_company->beforeAnswers([&, sent = 0, photo = SentPhoto()](const SeenRequest &request) mutable {
            const SentPhoto::Moment now = photo.at(request);
            sent += now == SentPhoto::Arriving;
            // A photo that is sent again raises `sent` above `upload`, so the colleague's change
            // isn't repeated.
            if (sent == upload && now == moment)
                put(theirs, account);
        });
        QCOMPARE(TestDevice::synchronise(), done);
        // The handler refers to locals of this test, so it must not outlive them.
        m_company->beforeAnswers({});
        QCOMPARE(atServer(), after);
        QCOMPARE(shown(), after);
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // An overwritten photo is sent to the next free place. If that is empty afterwards, others have removed
    // the photo on purpose.
    void resentPhotoThatOthersRemoveIsNotRestored()
    {
        put("-----");
        TestDevice::synchronise();
        take("1a");
        int sent = 0;
        m_company->beforeAnswers([&, photo = SentPhoto()](const SeenRequest &request) mutable {
            const SentPhoto::Moment now = photo.at(request);
            sent += now == SentPhoto::Arriving;
            // Happens twice. First "x" overwrites "a" in place 1, and the device sends "a" to
            // place 2. When that has been seen, the same call empties place 2, and the device must
            // not send the photo a third time.
            if (now == SentPhoto::Seen)
                put("x----");
        });
        QCOMPARE(TestDevice::synchronise(), done);
        m_company->beforeAnswers({});
        QCOMPARE(sent, 2);
        QCOMPARE(atServer(), "x----");
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // Others change the place of a photo after it has arrived and was downloaded.
    void lateChangesByOthersMoveThePhoto_data()
    {
        QTest::addColumn<int>("seconds");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("mine"); // a further change by the user
        QTest::addColumn<QString>("after");
        // The limit between a collision and a deliberate change lies between 170 and 190 seconds.
        // With 170, "a" is sent again to place 2; with 190 in the next row, the colleague's photo
        // simply replaces it.
        QTest::newRow("a late request") << 170 << "x----"
                                        << ""
                                        << "xa---";
        QTest::newRow("later") << 190 << "x----"
                               << ""
                               << "x----";
        // A removal counts as deliberate however soon it comes, here after 10 seconds.
        QTest::newRow("removed") << 10 << "-----"
                                 << ""
                                 << "-----";
        // The user still sees "a" and replaces it by "b". The device must send "b" to the free
        // place, and must not restore "a" as well.
        QTest::newRow("replaced by its author") << 10 << "x----"
                                                << "1b"
                                                << "xb---";
        QTest::newRow("removed by its author") << 10 << "x----"
                                               << "1-"
                                               << "x----";
    }
    void lateChangesByOthersMoveThePhoto()
    {
        QFETCH(int, seconds);
        QFETCH(QString, theirs);
        QFETCH(QString, mine);
        put("-----");
        TestDevice::synchronise();
        take("1a");
        QCOMPARE(TestDevice::synchronise(), done);
        // Sets the clock before the colleague's change, so that the change gets the later time.
        pass(seconds);
        put(theirs);
        // With an empty text, this does nothing.
        take(mine);
        QCOMPARE(TestDevice::synchronise(), done);
        QTEST(atServer(), "after");
        QTEST(shown(), "after");
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // A change applies to the photos that the page shows, even if a download has changed them since.
    void aPageThatWasOpenMeanwhile()
    {
        put("k----");
        TestDevice::synchronise();
        // Keeps what the open page shows: "k" in place 1 and nothing else.
        const auto seen = view()->GetFacilityPics();
        put("xy---");
        TestDevice::synchronise();
        // The page replaces "k", but place 1 has "x" by now, so "a" goes to the first free place,
        // 3. The deletion in place 2 does nothing, since the page showed no photo there and "y" is
        // unknown to it.
        view()->UploadFacilityPic(1, "a", &seen);
        view()->DeleteFacilityPic(2, &seen);
        QCOMPARE(shown(), "xya--");
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), "xya--");
    }

    void noPlaceIsFree()
    {
        QStringList told;
        const auto id = WorkMessages::arrived.add([&](const QString &text) { told << text; });
        // Removes the listener even if a comparison ends the test early, because it refers to the
        // local list.
        const auto forget = qScopeGuard([&] { WorkMessages::arrived.remove(id); });
        put("vwxy-");
        TestDevice::synchronise();
        take("5a");
        put("vwxyz");
        for (const char *account : {"chen.zhihao", "lin.shufen", "lin.shufen"}) {
            OAuthController::Logout();
            QVERIFY(TestDevice::signIn(m_company->codeFor(account)));
            OAuthController::SetCOMID(community);
            QCOMPARE(TestDevice::synchronise(), done);
            // The comparison yields 0 or 1, so the expected sizes are 0, 1 and 1. The colleague's
            // run doesn't report the author's photo, and the author's second run doesn't repeat
            // the message.
            QCOMPARE(told.size(), account == QString("lin.shufen")); // only the author, and only once
        }
        QVERIFY2(told[0].startsWith(view()->Facility->name), qPrintable(told[0]));
        QCOMPARE(atServer(), "vwxyz");
        // The waiting photo is shown as a sixth one, after the five of the server.
        QCOMPARE(shown(), "vwxyza");
        QVERIFY(view()->GetFacilityPics()[5].waits);

        take("6b"); // replaces the pending photo "a"
        QCOMPARE(shown(), "vwxyzb");
        // Place 2 comes free, and the waiting "b" takes it without any action by the user.
        put("v-xyz");
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), "vbxyz");
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // The response to an upload is lost. The server has stored the photo in another place than the page
    // shows.
    void photoIsSentOnceIfTheResponseIsLost_data()
    {
        QTest::addColumn<QString>("then");
        QTest::addColumn<QString>("after");
        QTest::newRow("it stays") << ""
                                  << "xa---";
        QTest::newRow("another one replaces it") << "1b"
                                                 << "xb---";
        QTest::newRow("it is deleted") << "1-"
                                       << "x----";
    }
    void photoIsSentOnceIfTheResponseIsLost()
    {
        QFETCH(QString, then);
        QFETCH(QString, after);
        put("-----");
        TestDevice::synchronise();
        take("1a");
        // The page shows "a" in place 1, although the server will store it in place 2. What the
        // user does on this page later has to follow the photo to its real place.
        const auto seen = view()->GetFacilityPics();
        put("x----");
        m_company->misbehave({.path = "api-upload-facility", .drop = true});
        QVERIFY(TestDevice::synchronise() != done);
        // The upload took effect although the device got no answer, so a simple repetition would
        // store "a" twice.
        QCOMPARE(atServer(), "xa---");
        m_company->behave();
        take(then, &seen);
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), after);
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // The next download shows that the photo has arrived. Others may still overwrite it with a late request.
    void overwrittenAfterALostAnswer()
    {
        put("-----");
        TestDevice::synchronise();
        take("1a");
        m_company->misbehave({.path = "api-upload-facility", .drop = true});
        QVERIFY(TestDevice::synchronise() != done);
        m_company->behave();
        // This run has no photo to send. It learns from the download that "a" has arrived, and
        // must still remember it as recently sent for the overwrite below.
        QCOMPARE(TestDevice::synchronise(), done);
        put("x----");
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), "xa---");
    }

    // The server encodes photos anew, which changes their names.
    void aPhotoThatTheServerEncodesAnewArrivesOnce_data()
    {
        QTest::addColumn<bool>("lost");    // the response to the upload
        QTest::addColumn<QString>("then"); // a change on a page that was opened before the photo was sent
        QTest::addColumn<QString>("after");
        // Capital letters stand for photos that the server has encoded anew, so "A" is the user's
        // "a" with different content.
        QTest::newRow("it stays") << false << ""
                                  << "A----";
        QTest::newRow("another one replaces it") << false << "1b"
                                                 << "B----";
        QTest::newRow("it is deleted") << false << "1-"
                                       << "-----";
        // Without the response, the device knows neither the new content nor whether the photo has
        // arrived. It has to recognise its photo in the download.
        QTest::newRow("the response is lost") << true << ""
                                              << "A----";
        QTest::newRow("lost and replaced") << true << "1b"
                                           << "B----";
    }
    void aPhotoThatTheServerEncodesAnewArrivesOnce()
    {
        QFETCH(bool, lost);
        QFETCH(QString, then);
        m_company->setHabits({.encodesPhotos = true});
        put("-----");
        TestDevice::synchronise();
        take("1a");
        const auto seen = view()->GetFacilityPics();
        if (lost)
            m_company->misbehave({.path = "api-upload-facility", .drop = true});
        QCOMPARE(TestDevice::synchronise() == done, !lost);
        m_company->behave();
        take(then, &seen);
        // The second run would reveal a photo that is sent again once the device has seen its
        // changed content.
        for (int i = 0; i < 2; ++i)
            QCOMPARE(TestDevice::synchronise(), done);
        QTEST(atServer(), "after");
        QTEST(shown(), "after");
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // The server also changes the name of the file. If it keeps the user, the device still recognises its
    // photo. Otherwise the photo arrives twice, but doesn't fill all places.
    void aPhotoWhoseFileTheServerRenames_data()
    {
        QTest::addColumn<QString>("user");
        QTest::addColumn<QString>("after");
        QTest::newRow("of the same user") << "lin.shufen"
                                          << "A----";
        QTest::newRow("of an unknown user") << "web"
                                            << "AA---";
    }
    void aPhotoWhoseFileTheServerRenames()
    {
        QFETCH(QString, user);
        m_company->setHabits({.encodesPhotos = true});
        put("-----");
        TestDevice::synchronise();
        take("1a");
        m_company->beforeAnswers([&, photo = SentPhoto()](const SeenRequest &request) mutable {
            if (photo.at(request) != SentPhoto::Arrived)
                return;
            // The loop works on copies, so each changed photo has to be stored again with `add`.
            for (DB_Facility_Pic sent : ofFacility()) {
                sent.pic_name = "1";
                sent.e_user = user;
                m_company->tables().add(sent);
            }
        });
        for (int i = 0; i < 2; ++i)
            QCOMPARE(TestDevice::synchronise(), done);
        m_company->beforeAnswers({});
        QTEST(atServer(), "after");
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    // The connection breaks directly after the upload, so the device hasn't seen the photo on the server. The
    // next download shows that a colleague has replaced or removed it: at the same moment, or on purpose.
    void othersChangeAPhotoThatWasNeverSeen_data()
    {
        QTest::addColumn<int>("seconds"); // after the upload
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("after");
        // The time counts from the moment when the server stored the photo. The limit is the same
        // as for photos that were downloaded: 170 seconds are a collision, 190 are not.
        QTest::newRow("replaced at the same moment") << 170 << "x----"
                                                     << "xa---";
        QTest::newRow("replaced later") << 190 << "x----"
                                        << "x----";
        QTest::newRow("removed") << 10 << "-----"
                                 << "-----";
    }
    void othersChangeAPhotoThatWasNeverSeen()
    {
        QFETCH(int, seconds);
        QFETCH(QString, theirs);
        put("k----");
        TestDevice::synchronise();
        take("1a");
        breakAfter("api-upload-facility", "equipments/api-");
        QVERIFY(TestDevice::synchronise() != done);
        reconnect();
        // Makes sure that the break came after the upload, since otherwise the rest of the test
        // would check an ordinary first upload.
        QCOMPARE(atServer(), "a----");
        pass(seconds);
        put(theirs);
        QCOMPARE(TestDevice::synchronise(), done);
        QTEST(atServer(), "after");
        QTEST(shown(), "after");
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
    }

    void noPhotoIsSentBeforeTheirsAreDownloaded()
    {
        put("-----");
        TestDevice::synchronise();
        take("1a");
        put("x----");
        // Only the download of the photo table fails. If the device sent "a" regardless, it would
        // overwrite "x" in place 1 without knowing.
        m_company->misbehave(
            {.path = "api-download", .form = {{"table", "equip\\EquipmentPicRecord"}}, .status = 500});
        QVERIFY(TestDevice::synchronise() != done);
        QCOMPARE(atServer(), "x----");
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), "xa---");
    }

    // Assets have one photo place.
    void photosOfBothAreKeptInAnAsset()
    {
        const auto database = enterAssets();
        const int id = m_asset;
        nameAtServer("k");
        TestDevice::synchronise(database);
        inter_DB_Asset::GetById(id)->UploadFacilityPic(1, "a");
        nameAtServer("x");
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(namedAtServer(), "x");
        auto photos = inter_DB_Asset::GetById(id)->GetFacilityPics();
        // The asset can name one photo, so the server keeps "x" and "a" is listed after it as
        // waiting.
        QCOMPARE(photos.size(), 2);
        QVERIFY(photos[1].waits);
        // Deletes the colleague's photo, which the page shows.
        inter_DB_Asset::GetById(id)->DeleteFacilityPic(1);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(namedAtServer(), "a");

        // The deletion is meant for "a". When it is sent, the asset already names "y", which has
        // to stay.
        inter_DB_Asset::GetById(id)->DeleteFacilityPic(1);
        nameAtServer("y");
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(namedAtServer(), "y");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // A colleague names another photo before the name of ours is sent. Ours waits until the place is free.
    // Then the same happens again.
    void othersNameAnAssetsPhotoDuringTheUpload()
    {
        const auto database = enterAssets();
        nameAtServer("");
        TestDevice::synchronise(database);
        inter_DB_Asset::GetById(m_asset)->UploadFacilityPic(1, "a");
        for (const QString theirs : {"x", "y"}) {
            // The file of the photo is sent before the asset names it. This handler uses the gap
            // between the two to let the colleague name another photo first.
            m_company->beforeAnswers([&](const SeenRequest &seen) {
                if (seen.path.endsWith("api-upload-picture"))
                    nameAtServer(theirs);
            });
            QCOMPARE(TestDevice::synchronise(database), done);
            m_company->beforeAnswers({});
            QCOMPARE(namedAtServer(), theirs);
            // `value` returns a default slot if there is no second photo, so the check then fails
            // instead of reading past the end.
            QVERIFY(inter_DB_Asset::GetById(m_asset)->GetFacilityPics().value(1).waits);
            nameAtServer("");
        }
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(namedAtServer(), "a");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    void anAssetsPhotoIsRemovedWhileItIsSent()
    {
        const auto database = enterAssets();
        nameAtServer("");
        TestDevice::synchronise(database);
        inter_DB_Asset::GetById(m_asset)->UploadFacilityPic(1, "a");
        // The handler runs in another thread than the test, so the flag that both use is atomic.
        std::atomic<bool> isSending = false;
        m_company->beforeAnswers([&](const SeenRequest &seen) {
            if (!seen.path.endsWith("api-upload-picture"))
                return;
            isSending = true;
            // Holds back the answer until the test has deleted the photo, so the deletion falls
            // exactly into the upload. The test clears the flag to let the server continue.
            while (isSending)
                QThread::msleep(1);
        });
        const TaskHandle run = TaskHost::Instance()->start(database->SyncAll());
        TestDevice::runUntil([&] { return isSending.load(); });
        inter_DB_Asset::GetById(m_asset)->DeleteFacilityPic(1);
        isSending = false;
        TestDevice::runUntil([&] { return !run.running(); });
        m_company->beforeAnswers({});
        // The upload finishes, but the asset must not name a photo that the user has deleted
        // meanwhile.
        QCOMPARE(namedAtServer(), "");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The connection breaks directly after the photo and the asset have arrived. A day later, a colleague has
    // replaced or removed the photo on purpose.
    void laterChangesOfAnAssetsPhotoAreKept_data()
    {
        QTest::addColumn<QString>("theirs");
        QTest::newRow("replaced") << "x";
        QTest::newRow("removed") << "";
    }
    void laterChangesOfAnAssetsPhotoAreKept()
    {
        QFETCH(QString, theirs);
        const auto database = enterAssets();
        nameAtServer("");
        TestDevice::synchronise(database);
        inter_DB_Asset::GetById(m_asset)->UploadFacilityPic(1, "a");
        // The upload of the asset is still stored, but the requests after it fail. The device
        // therefore doesn't see that its photo was named.
        breakAfter("v1/sync/api-upload", "v1/sync/api-");
        QVERIFY(TestDevice::synchronise(database) != done);
        reconnect();
        QCOMPARE(namedAtServer(), "a");
        // After a day, the colleague's change can't be a collision, so the device has to accept it
        // instead of sending "a" again.
        passADay();
        nameAtServer(theirs);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(namedAtServer(), theirs);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Earlier versions saved the photo in the entry. In those of the first ones, the key doesn't name it.
    void entriesOfEarlierVersionsAreSent_data()
    {
        QTest::addColumn<bool>("isNamed");
        QTest::newRow("named") << true;
        QTest::newRow("not named") << false;
    }
    void entriesOfEarlierVersionsAreSent()
    {
        QFETCH(bool, isNamed);
        put("k----");
        TestDevice::synchronise();
        take("1a");
        QDir files(PhotoFiles::newPosts());
        QVERIFY(files.removeRecursively()); // those versions didn't create the folder for these photos
        const auto database = DB_TableBase_rsc::I();
        const QString key = database->GetItems<DB_NewData>()[0]->UUID2;
        // Keeps the first four parts of the key and the last one, and drops what is between them.
        // A key a/b/c/d/e/f would become a/b/c/d/f.
        const QString earlier = isNamed ? key : key.section('/', 0, 3) + '/' + key.section('/', -1);
        database->Execute({R"(update "DB_NewData" set "UUID2" = ?, )"
                           R"("Content" = json_set("Content", '$.upload_img', 'YQ=='))",
                           {earlier}});
        // The file has been deleted above, so the photo on the page must come from the entry
        // itself.
        QCOMPARE(shown(), "a----");
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), "a----");
        // QDir can keep a listing that it has read before, so it has to look again.
        files.refresh();
        QCOMPARE(files.entryList(QDir::Files).size(), 1); // it was moved out of the entry
    }

    // The first of two uploads of a photo succeeds. Its file stays until the second one was sent, and until
    // others can't overwrite the photo any more. A file is deleted at once if no entry was saved with it.
    void aFileIsDeletedAfterItsLastUpload()
    {
        put("-----");
        TestDevice::synchronise();
        // Each NewPhoto has a file of its own. The first is used for two places, so two entries
        // share one file, and the second is used for none.
        const NewPhoto photo("a"), forgotten("b");
        const auto files = [] { return QDir(PhotoFiles::newPosts()).entryList(QDir::Files); };
        for (const int place : {1, 2})
            view()->UploadFacilityPic(place, photo);
        // Lets the first upload through and rejects the next one. One entry is then done while the
        // other still needs the shared file.
        m_company->misbehave({.path = "api-upload-facility", .spares = 1, .early = true, .status = 500});
        QVERIFY(TestDevice::synchronise() != done);
        QCOMPARE(files(), QStringList(photo.name + ".jpg"));
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(atServer(), "aa---");
        // Nothing waits any more, but the file is still needed in case a colleague overwrites one
        // of the places and the photo has to be sent again.
        QCOMPARE(files(), QStringList(photo.name + ".jpg"));
        passADay();
        put("aax--");
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(files(), QStringList());
    }

private:
    static constexpr int community = 27;

    // The content of a test photo is its letter, so the hash of the letter is also the hash that
    // the server lists for the photo.
    static QString digest(const QString &letter)
    {
        return QCryptographicHash::hash(letter.toUtf8(), QCryptographicHash::Md5).toHex();
    }
    // Reverses `digest` by trying all letters, since a hash can't be turned back. It returns a
    // lower-case letter for an unchanged photo, a capital for one that was encoded anew, and "?"
    // for anything else.
    static QString letterOf(const QString &picture)
    {
        for (QChar letter = 'a'; letter <= 'z'; letter = QChar(letter.unicode() + 1)) {
            if (digest(letter) == picture)
                return letter;
            if (digest(letter + QString("encoded anew")) == picture)
                return letter.toUpper();
        }
        return "?";
    }

    std::shared_ptr<inter_DB_Facility> view() const { return inter_DB_Facility::GetById(m_facility); }
    // Makes the user's changes in the given order. In "1a 3-", the digit is the place, and the
    // rest is the photo's content or "-" for a deletion. With `seen`, the changes apply to the
    // photos that an older page shows.
    void take(const QString &photos, const QList<PhotoSlot> *seen = nullptr) const
    {
        for (const QString &each : photos.split(' ', Qt::SkipEmptyParts)) {
            const int place = each.left(1).toInt();
            if (each[1] == '-')
                view()->DeleteFacilityPic(place, seen);
            else
                view()->UploadFacilityPic(place, each.mid(1).toUtf8(), seen);
        }
    }
    QString shown() const
    {
        QString places(5, '-');
        for (const PhotoSlot &photo : view()->GetFacilityPics()) {
            // A waiting photo can be read directly, and its content is its letter. For the others,
            // the address contains the hash, which has to be looked up.
            const bool waits = WaitingPhotos::isAddress(photo.full);
            const QString letter = waits ? QString(WaitingPhotos::read(photo.full))
                                         : letterOf(WaitingPhotos::pictureAt(photo.full));
            // Places count from 1. A sixth photo is put at the end and makes the text longer, as
            // in "vwxyza".
            places.replace(photo.I - 1, 1, letter);
        }
        return places;
    }

    // Interrupts the connection after a request whose path ends with `last`.
    void breakAfter(const QString &last, const std::string &next)
    {
        // Captures copies, because the handler is still called after this function has returned.
        // The disturbance lasts until `reconnect`.
        m_company->beforeAnswers([=, this](const SeenRequest &seen) {
            if (seen.path.endsWith(last))
                m_company->misbehave({.path = next, .early = true, .drop = true});
        });
    }
    void reconnect()
    {
        m_company->beforeAnswers({});
        m_company->behave();
    }
    // Needs a photo in place 1, because its time is the starting point. Setting the clock avoids
    // waiting for minutes in a test.
    void pass(int seconds) // since the photo in the first place was changed
    {
        const auto pause = m_company->pause();
        m_company->tables().fixClock(ofFacility().value(1).sync_time.addSeconds(seconds));
    }
    void passADay()
    {
        const auto pause = m_company->pause();
        m_company->tables().fixClock(m_company->tables().now().addDays(1));
    }

    // Synchronises the assets, and selects one of them.
    std::shared_ptr<Database> enterAssets()
    {
        // Selects the assets before the device is closed and their database is opened.
        OAuthController::homeType = OAuthController::AST;
        TestDevice::close();
        const auto database = DB_TableBase_ast::I();
        TestDevice::synchronise(database);
        m_asset = database->GetItems<DB_Asset>()[0]->id;
        return database;
    }
    void nameAtServer(const QString &letter)
    {
        const auto pause = m_company->pause();
        m_company->tables().change<DB_Asset>(m_asset, [&](DB_Asset &asset) {
            // An empty letter removes the photo. Otherwise the name is the hash with ".jpg", and
            // `namedAtServer` cuts off these four characters to find the letter.
            asset.property_photo = letter.isEmpty() ? "" : digest(letter) + ".jpg";
        });
    }
    QString namedAtServer()
    {
        const auto pause = m_company->pause();
        const QString photo = m_company->tables().find<DB_Asset>(m_asset)->property_photo;
        return photo.isEmpty() ? photo : letterOf(photo.chopped(4));
    }

    // Sets the facility's five photo places on the server, such as "a-b--".
    void put(const QString &places, const QString &account = "chen.zhihao")
    {
        // Handlers call this function too, in the middle of a request, so pausing must also work
        // there.
        const auto pause = m_company->pause();
        ServerTables &tables = m_company->tables();
        const auto photos = ofFacility();
        for (int place = 1; place <= 5; ++place) {
            const QString letter = places.mid(place - 1, 1);
            DB_Facility_Pic photo = photos.value(place);
            const bool isDeleted = letter == "-";
            // Skips places that are already as wanted: a free one without a record or with a
            // deleted one, or one that shows the same photo. Otherwise untouched photos would get
            // a new name, account and time, and would look like changes by the colleague.
            if (isDeleted ? photo.id == 0 || photo.is_del == "1"
                          : photo.is_del == "0" && photo.pic_md5 == digest(letter))
                continue;
            // A photo that already exists keeps its id, so its place is changed rather than filled
            // a second time.
            photo.comid = community;
            photo.equip_seq = m_facility;
            photo.pic_order = place;
            photo.is_del = isDeleted ? "1" : "0";
            photo.pic_md5 = digest(letter);
            photo.pic_name = newUUID(); // as from another device
            photo.pic_ext = "jpg";
            photo.e_user = account;
            photo.sync_time = {};
            tables.add(photo);
        }
    }
    QString atServer()
    {
        const auto pause = m_company->pause();
        QString places(5, '-');
        for (const DB_Facility_Pic &photo : ofFacility()) {
            if (photo.IsShown())
                places.replace(photo.pic_order - 1, 1, letterOf(photo.pic_md5));
        }
        return places;
    }
    // Sorts the facility's photos by place, deleted ones included, because `put` needs their
    // records. If two records have the same place, the later one in the list wins.
    QMap<int, DB_Facility_Pic> ofFacility() const
    {
        QMap<int, DB_Facility_Pic> photos;
        for (const DB_Facility_Pic &each : m_company->tables().all<DB_Facility_Pic>(community)) {
            if (each.equip_seq == m_facility)
                photos.insert(each.pic_order, each);
        }
        return photos;
    }

    // The result of a successful synchronisation. Tests that expect a failure check for any other
    // text.
    const QString done = "同步完成";
    int m_facility = 0, m_asset = 0;
    // Members are destroyed in reverse order, so the device goes before the company, and the
    // folder with its files last.
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
};

QTEST_MAIN(tst_PhotoPlaces)
#include "tst_PhotoPlaces.moc"
