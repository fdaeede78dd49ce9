/*
 * Downloads building models from a practice company into a temporary folder, and checks what is
 * stored when lines drop, answers are errors, data changes or sessions expire. init() gives each
 * test an empty folder, a new device and a sign-in, but all tests share one company, so changes to
 * its buildings last into later tests unless they are undone. A test typically sets a fault with
 * misbehave() or a hook with beforeAnswers(), calls download() and compares the text that it
 * returns. differences() then compares the stored model with the current state of the company.
 */
#include "FullDisk.h"
#include "ModelDevice.h"
#include "core/meshes/Material.h"
#include "platform/device/AwakeScreen.h"
#include "platform/tree/Stage.h"
#include "practice/model/Surface.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Facility.h"
#include "viewer/records/ToMesh.h"
#include "viewer/store/Attempts.h"
#include "viewer/store/ModelIndexDB_V2.h"
#include "viewer/store/ModelRequests.h"
#include "viewer/store/OpenModel.h"
#include "viewer/store/StoreSignals.h"
#include "viewer/store/TaskGroup.h"

class tst_ModelDownload : public QObject {
    Q_OBJECT

    static inline const QString done = "同步完成";
    // This text and the one above are compared literally with the result of download(), so they
    // must match the wording of the app exactly.
    static inline const QString failed = "讀取失敗，請重新下載";

    // Members are destroyed in reverse order, so the device goes first. It was made with the path
    // of the folder and the deployment of the company, which must outlive it.
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<ModelDevice> m_device;

    // Works like a restart of the app, because the folder and its data stay. The explicit reset()
    // is needed: the assignment alone would construct the new device while the old one still
    // exists.
    void startDevice()
    {
        m_device.reset();
        m_device = std::make_unique<ModelDevice>(m_folder->path(), m_company->deployment());
    }
    // Changes the model at the company only. The device learns of it through a later download or
    // request.
    void changeModel(const std::function<void(BuildingModel &)> &change)
    {
        m_company->changeBuildings([&](Buildings &buildings) { change(buildings.model()); });
    }
    // The GUID of a component that has a facility record.
    QString pump()
    {
        // Held until the function returns, so that the tables are read during the pause.
        const auto pause = m_company->pause();
        // 27 is the community to which the tests return after a switch. Records without a GUID are
        // skipped, because they lead to no component.
        for (const DB_Facility &facility : m_company->tables().all<DB_Facility>(27)) {
            if (facility.name == "揚水泵浦" && !facility.guid.isEmpty())
                return facility.guid;
        }
        return {};
    }

    // The pattern accepts longer names too, so a folder that is left beside CompDef, for example
    // as CompDef.last, would appear in the list. Files are left out.
    static QStringList stores()
    {
        return QDir(MainSetting::LocalDataPath_Company()).entryList({"*Def*"}, QDir::Dirs);
    }
    // Overwrites the last three quarters of a database file. SQLite can still open the file, because its
    // beginning is intact.
    static void damage(const QString &database)
    {
        // The database must be closed first, because an open connection could go on answering from
        // pages that it has in memory.
        ModelDevice::closeModel();
        QFile file(MainSetting::LocalDataPath_Company() + '/' + database);
        QVERIFY(file.open(QFile::ReadWrite) && file.seek(file.size() / 4));
        // The length of the file stays the same: of 4000 bytes, 1000 are kept and 3000 are
        // overwritten.
        file.write(QByteArray(file.size() - file.pos(), '\x5a'));
    }

    // Returns the names of the parts that can't be shown offline, so an empty list means that the
    // details are complete. The range of heights is wide enough for the whole building.
    static QStringList partsWithoutDetails()
    {
        ModelDBProcessor_V2 model;
        model.Open();
        QStringList found;
        for (const auto &component : model.GetFacilitiesHeightEnum(-1e6f, 1e6f)) {
            J_v2componets part(*component);
            const bool isThere = J_Extensions::FillFromCache(part);
            // The parameters may be read only after FillFromCache() has succeeded. A part also
            // counts as incomplete if its list of parameters is there, but one of the listed
            // entries isn't stored.
            const QStringList parameters = isThere ? part.V2ComponentsExtra->propreties : QStringList();
            if (!isThere || !J_Extensions::IndexedDB()
                                 ->missing(DetailRequest::folder(DetailRequest::Props), parameters, false)
                                 .isEmpty())
                found << part.name;
        }
        return found;
    }

private slots:
    void initTestCase()
    {
        // Keeps the pauses between attempts short, since many tests make requests fail repeatedly.
        Attempts::LongestPause = 0.1;
        registerPlatformTypes();
        listenToSignIn();
        listenForModel();
        m_company = std::make_unique<PracticeCompany>();
        // Removes the upper floors, which are similar to each other, so that downloads are quicker.
        changeModel([](BuildingModel &model) {
            // Entries of the category Levels are kept at any height, so the list of floors stays
            // whole although the upper floors lose their parts.
            std::erase_if(model.parts, [](const auto &entry) {
                return entry.second.category != Builder::Levels && entry.second.box().low.y() > 7.9f;
            });
        });
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        startDevice();
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        // Drops the requests of the sign-in, so that paths() holds just those of the test.
        m_company->forget();
    }
    void cleanup()
    {
        // The hook comes off first, because it may refer to local variables of the test that has
        // just ended. If the comparison of the notes fails, the function returns early, and
        // startDevice() removes the device before the next test.
        m_company->beforeAnswers({});
        m_company->behave();
        QCOMPARE(m_company->notes(), QStringList());
        m_device.reset();
    }

    void everythingIsThereWithoutASignal()
    {
        QCOMPARE(ModelDevice::download(), done);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
        QVERIFY(!ModelStore::MAP);
        QCOMPARE(AwakeScreen::timeout(), 300);

        startDevice();
        m_company->forget();
        // From here on every line is dropped, so what follows has to come from the folder. The
        // empty list of paths at the end confirms that nothing was even requested.
        m_company->misbehave({.drop = true});
        const auto model = std::make_shared<ModelDBProcessor_V2>();
        model->Open();
        TestDevice::run(model->LoadData());
        QStringList floors;
        for (const DB_v2Floor &floor : model->Floors)
            floors << floor.Name;
        QCOMPARE(floors.mid(0, 7), QStringList({"NA", "B3", "B2", "B1", "1F", "2F", "管道層"}));
        QCOMPARE(model->DefaultFloor, "1F");
        QCOMPARE(model->FloorHide, QStringList({"管道層", "NA"}));
        // The floor of a part is an index into Floors, so it is compared with the position of the
        // name in that list.
        QCOMPARE(model->GetFacility(pump())->floor, floors.indexOf("B2"));

        J_Extensions::Components all;
        for (const auto &component : model->GetFacilitiesHeightEnum(-1e6f, 1e6f))
            all << std::make_shared<J_v2componets>(*component);
        QVERIFY(TestDevice::run(J_Extensions::FillMeshesTask(all)));
        QVERIFY(TestDevice::run(J_Extensions::FillPropsTask(all)));
        // Parts can share shapes. Collecting the hashes in a set means that each shape is loaded
        // and converted once.
        QSet<QString> shapes;
        for (const auto &component : all) {
            QVERIFY2(J_Extensions::FillFromCache(*component), qPrintable(component->name));
            QVERIFY(!component->props->isEmpty());
            for (const J_v2Mesh &group : component->V2ComponentsExtra->meshes)
                shapes.unite({group.Meshes.begin(), group.Meshes.end()});
        }
        for (const QString &hash : shapes) {
            const auto shape = J_Extensions::GetMesh(hash);
            QVERIFY(shape && ToMesh(*shape));
            QVERIFY(model->Materials.contains(shape->mesh.MaterialElementId));
        }
        QCOMPARE(m_company->paths(), QStringList());
        model->Close();
    }

    void aFailureKeepsTheOldModel_data()
    {
        QTest::addColumn<Fault>("fault");
        // The fault strikes on the second page, when a part of the new list has already arrived.
        QTest::newRow("a line that is cut") << Fault{.path = "per-page=1000&page=2", .drop = true};
        QTest::newRow("pages of the web") << Fault{.path = "per-page=1000&page=2", .page = true};
        QTest::newRow("no materials") << Fault{.path = "materials", .status = 500};
    }

    void aFailureKeepsTheOldModel()
    {
        QFETCH(Fault, fault);
        QCOMPARE(ModelDevice::download(false), done);
        m_company->misbehave(fault);
        // The company's data is the same for both downloads. If there are no differences after the
        // failure, the model from the first download is still complete.
        QCOMPARE(ModelDevice::download(false), failed);
        m_company->behave();
        QCOMPARE(AwakeScreen::timeout(), 300);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
    }

    // The viewer requests the index of the model. During that download, the menu requests the whole model. A
    // single download provides both.
    void requestsDuringADownloadJoinIt()
    {
        int ends = 0;
        bool hasIndex = false, hasAll = false;
        // Counts successful ends only, since the signal also reports other states.
        const auto count = [&](DB_TableBase::InfoState state, const QString &, float) {
            ends += state == DB_TableBase::InfoState::Success;
        };
        const auto listener = ModelDBProcessor_V2::OnSyncProgress.add(count);
        // The listener refers to a local variable, and QVERIFY returns early on a failure. The
        // guard removes the listener on every way out.
        const auto forget = qScopeGuard([=] { ModelDBProcessor_V2::OnSyncProgress.remove(listener); });
        TaskHost::DoAndWait(ModelDBProcessor_V2::SyncBIM([&] { hasIndex = true; }, false));
        // Waits until the list of the index has been requested, so that the second call arrives in
        // the middle of the download.
        TestDevice::runUntil([&] { return !m_company->paths().filter("minimal").isEmpty(); });
        TaskHost::DoAndWait(ModelDBProcessor_V2::SyncBIM([&] { hasAll = true; }, true));
        TestDevice::runUntil([&] { return hasIndex; });
        // The first caller is told as soon as the index is usable, while the second still waits
        // for the details.
        QVERIFY(ModelStore::ExamGuid(pump()) && !hasAll);
        TestDevice::runUntil([&] { return hasAll; });
        QCOMPARE(ends, 1);
        QCOMPARE(partsWithoutDetails(), QStringList());
    }

    void aLostLine_data()
    {
        QTest::addColumn<QString>("last");
        QTest::newRow("after the list of files") << "componets";
        QTest::newRow("while floors come") << "materials";
        QTest::newRow("while the index comes") << "componets/minimal";
        QTest::newRow("while pictures come") << "textures";
        QTest::newRow("while shapes come") << "meshes";
    }

    // The connection is lost for a while, as in a lift, so that immediate retries fail.
    void aLostLine()
    {
        QFETCH(QString, last);
        // The flag is exchanged only after the path has matched, so other requests don't use it
        // up. The first match drops 24 requests, which outlasts a few quick retries.
        m_company->beforeAnswers([&, isLost = false](const SeenRequest &request) mutable {
            if (request.path.contains("clib/v2/" + last) && !std::exchange(isLost, true))
                m_company->misbehave({.times = 24, .drop = true});
        });
        QCOMPARE(ModelDevice::download(), done);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
        QCOMPARE(partsWithoutDetails(), QStringList());
        // The download continued after the interruption, and didn't start from the beginning.
        QVERIFY(m_company->paths().filter("clib/v2/filenames").size() < 3);
    }

    // Servers refuse connections if there are too many. Lists whose download was stopped don't count.
    void listsOfManyFilesTakeTurns()
    {
        // More than the limit of 5 that is checked at the end, so that some lists have to wait for
        // their turn.
        constexpr int files = 12;
        // Signs in beforehand and forgets those requests, because they would otherwise count among
        // the first five below.
        TestDevice::run(ModelServer::signIn());
        m_company->forget();
        // The delay keeps the requests open long enough to overlap.
        m_company->misbehave({.path = "materials", .delay = 0.05});
        const auto start = [](TaskGroup &lists) {
            for (int file = 0; file < files; ++file) {
                const auto list = ModelRequests::GetMatBatch(QString::number(file));
                list->begin = [] {};
                list->take = [](const QList<J_v2Material> &) {};
                lists.start(ModelList<J_v2Material>::read(list));
            }
        };
        {
            // The group is destroyed at the end of this block, which stops its lists while their
            // requests are still open.
            TaskGroup stopped;
            start(stopped);
            TestDevice::runUntil([&] { return m_company->paths().size() >= 5; });
        }
        TestDevice::runUntil([&] { return m_company->mostAtOnce() == 0; });
        TaskGroup lists;
        start(lists);
        TestDevice::run(lists.end());
        // A smaller number would mean that the stopped lists still occupy places, a larger one
        // that the limit isn't kept.
        QCOMPARE(m_company->mostAtOnce(), 5);
    }

    void aFullDiskKeepsTheOldModel()
    {
        QCOMPARE(ModelDevice::download(false), done);
        {
            // The disk is full until the end of this block, so the checks after it run with space
            // again.
            const FullDisk full(300'000);
            QCOMPARE(ModelDevice::download(false), "儲存失敗，請確認裝置空間後再試一次");
        }
        QCOMPARE(stores(), QStringList({"CompDef", "PropDef"})); // the incomplete new model was deleted
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
    }

    void errorPageOfAGatewayCausesNoNewSignIn()
    {
        // Two answers fail and the next attempt succeeds. The single login is the one that the
        // download needs anyway.
        m_company->misbehave({.path = "materials", .times = 2, .status = 502, .page = true});
        QCOMPARE(ModelDevice::download(false), done);
        QCOMPARE(m_company->paths().filter("api-login").size(), 1);
    }

    void aComponentThatIsListedTwice()
    {
        const std::string twice = "twice";
        // The copy keeps its GUID and differs only in its key, so the company lists the same
        // component twice.
        changeModel([&](BuildingModel &model) { model.parts[twice] = model.parts[pump().toStdString()]; });
        // The result is compared only after the copy has been removed. A failed comparison returns
        // at once, and would leave the copy for the later tests.
        const QString told = ModelDevice::download(false);
        changeModel([&](BuildingModel &model) { model.parts.erase(twice); });
        QCOMPARE(told, done);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
    }

    void damagedDetailsComeAgain()
    {
        QCOMPARE(ModelDevice::download(), done);
        const QString guid = pump(), brand = ModelDevice::parameter(guid, "廠牌");
        damage("PropDef/details.sqlite");
        // The stored value is damaged, so the same brand can only appear if the details are
        // fetched again.
        QCOMPARE(ModelDevice::parameter(guid, "廠牌"), brand);
        damage("PropDef/details.sqlite");
        QCOMPARE(ModelDevice::download(), done);
    }

    // A damaged model counts as missing, so that the viewer offers a download.
    void damagedModelCountsAsMissing()
    {
        QCOMPARE(ModelDevice::download(false), done);
        damage("CompDef/model.sqlite");
        QVERIFY(!ModelStore::ExamGuid(pump()));
        // Even an explicit attempt to open the damaged file leaves no model. The next download
        // replaces it.
        TestDevice::run(OpenModel());
        QVERIFY(!ModelStore::HasModel());
        QCOMPARE(ModelDevice::download(false), done);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
    }

    void existingPicturesAreKeptAfterAFailure()
    {
        QCOMPARE(ModelDevice::download(false), done);
        // Pages instead of pictures don't fail the download, unlike a failure of the materials.
        // The pictures from the first download stay in use.
        m_company->misbehave({.path = "textures", .page = true});
        QCOMPARE(ModelDevice::download(false), done);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
    }

    void componentsThatMoveBetweenPages()
    {
        int changes = 0;
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (!request.path.endsWith("minimal") || request.field("page") != "2" || changes > 1)
                return;
            // The first request for page 2 adds new-1, and the repeated one adds new-2. Later
            // requests find the list unchanged, so the download can finish.
            ++changes;
            changeModel([&](BuildingModel &model) {
                auto &wall = std::ranges::find_if(model.parts, [](const auto &entry) {
                                 return entry.second.category == Builder::Walls;
                             })->second;
                // The new date changes the place of the wall in the list after page 1 has already
                // been answered. The added part also shifts the others.
                wall.changed = "2026-01-07T10:00:00";
                BuildingModel::Part added = wall;
                added.guid = "new-" + std::to_string(changes);
                model.parts[added.guid] = added;
            });
        });
        QCOMPARE(ModelDevice::download(false), done);
        // Two changes prove that page 2 was requested at least twice, so the disturbed list was
        // read again.
        QCOMPARE(changes, 2);
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());
    }

    void aReplacedMachine()
    {
        const QString guid = pump();
        QCOMPARE(ModelDevice::download(), done);
        const QString brand = ModelDevice::parameter(guid, "廠牌");
        changeModel([&](BuildingModel &model) {
            BuildingModel::Part &part = model.parts[guid.toStdString()];
            part.changed = "2026-02-03T08:00:00";
            // The machine now has a single parameter and, below, a single group of shapes, which
            // is why one mesh is expected at the end.
            part.properties = {model.property({"廠牌", -1, -5000100, "新廠"})};
            Shape shape;
            shape.box({0, 0, 0}, {1, 1, 1});
            part.groups = {{model.solid({{Surface::all().first().name, shape}}), {}}};
        });
        // The company already has the new machine, but the device still answers from its stored
        // details.
        QCOMPARE(ModelDevice::parameter(guid, "廠牌"), brand);

        // After a download of only the index, old details are still used while offline.
        QCOMPARE(ModelDevice::download(false), done);
        // Without a line, the answer has to come from the store and can't be fetched on demand.
        m_company->misbehave({.drop = true});
        QCOMPARE(ModelDevice::parameter(guid, "廠牌"), brand);
        m_company->behave();
        QCOMPARE(ModelDevice::download(), done);
        m_company->misbehave({.drop = true});
        QCOMPARE(ModelDevice::parameter(guid, "廠牌"), "新廠");
        const auto component = ModelDevice::part(guid);
        QVERIFY(J_Extensions::FillFromCache(*component));
        QCOMPARE(component->V2ComponentsExtra->meshes.size(), 1);
    }

    void missingDetailsAreDownloadedLater()
    {
        m_company->misbehave({.path = "meshes", .spares = 1, .drop = true});
        QCOMPARE(ModelDevice::download(), failed);
        // The download counts as failed because shapes are missing, but the index was stored
        // before them and is kept.
        QCOMPARE(ModelDevice::differences(*m_company), QStringList()); // the index is complete
        m_company->behave();
        const int before = J_Extensions::IndexedDB()->Count();
        m_company->forget();
        QCOMPARE(ModelDevice::download(), done);
        QVERIFY(J_Extensions::IndexedDB()->Count() > before);
        // The second download only requested the missing details.
        const qsizetype requests = m_company->paths().filter("clib/v2/componets").size();
        // The requests were counted above, before this further download can add its own.
        startDevice();
        QCOMPARE(ModelDevice::download(), done);
        QVERIFY(requests < 60);
    }

    void anExpiredSession()
    {
        // It expires while the floors are read, and again while the index is. The app gives up a request that
        // is refused twice.
        int answers = 0, pages = 0;
        // The eighth answer of the library and the first page of the index belong to different
        // requests, so neither of them is refused twice.
        m_company->beforeAnswers([&](const SeenRequest &request) {
            const bool isOfIndex = !request.field("filter[category][!=]").isEmpty();
            if ((request.path.startsWith("clib/v2/") && ++answers == 8) || (isOfIndex && ++pages == 1))
                m_company->expireSessions();
        });
        QCOMPARE(ModelDevice::download(false), done);
        m_company->beforeAnswers({});
        QCOMPARE(ModelDevice::differences(*m_company), QStringList());

        startDevice(); // after a restart, the app isn't signed in at the component library
        m_company->expireSessions();
        QVERIFY(ModelDevice::parameter(pump(), "廠牌") != "not here");
    }

    void eachCommunityHasItsOwn()
    {
        const QString first = pump();
        QCOMPARE(ModelDevice::download(), done);
        QVERIFY(ModelStore::ExamGuid(first));
        OAuthController::SetCOMID(15);
        QVERIFY(!ModelStore::ExamGuid(first));
        // Community 15 has no building yet, which has its own message and isn't reported as a
        // failure.
        QCOMPARE(ModelDevice::download(), "尚無3D圖資");
        m_company->changeBuildings([](Buildings &buildings) { buildings.open(15); });
        QCOMPARE(ModelDevice::download(), done);
        QCOMPARE(ModelDevice::differences(*m_company, 15), QStringList());
        QVERIFY(!ModelStore::ExamGuid(first));

        startDevice();
        m_company->misbehave({.drop = true});
        // The restarted device is still in community 15, where the component is unknown. After the
        // switch back to 27, its model is found in the folder without a download.
        QCOMPARE(ModelDevice::parameter(first, "廠牌"), "not here");
        OAuthController::SetCOMID(27);
        QVERIFY(ModelStore::ExamGuid(first));
        QVERIFY(ModelDevice::parameter(first, "廠牌") != "not here");
        QVERIFY(ModelStore::GetByGuid(first)->floor > 0);
    }

    // Parts with wrong coordinates don't count for the extent. They would make the building tiny in the first
    // view.
    void theExtentIsThatOfTheBuilding()
    {
        // The GUID is made of both numbers, so the parts differ from each other and none replaces
        // another.
        const auto part = [](float from, float to) {
            J_v2componets_min part;
            part.guid = QString::number(double(from)) + ' ' + QString::number(double(to));
            part.px = part.pz = from;
            part.qx = part.qz = to;
            part.qy = 3;
            return part;
        };
        constexpr float infinity = std::numeric_limits<float>::infinity();
        const auto model = std::make_shared<ModelDBProcessor_V2>();
        model->Open();
        // The third part is a house nearby.
        model->WriteFacilities({part(10, 40), part(35, 60), part(300, 310)});
        // The wrong parts are infinite, hundreds of kilometres away, far too large or not a
        // number. They accumulate in the model, so the last round checks all five together.
        for (const auto &lost : {part(10, infinity), part(-infinity, 20), part(350'000, 350'004),
                                 part(-9'000, 9'000), part(NAN, NAN)}) {
            model->WriteFacilities({lost});
            TestDevice::run(model->LoadData());
            QCOMPARE(model->MapMin, QVector3D(10, 0, 10));
            QCOMPARE(model->MapMax, QVector3D(310, 3, 310));
            // The middle of the extent is (10 + 310) / 2 = 160 in x and z. The height is left at
            // 0.
            QCOMPARE(model->MapPosXZ, QVector3D(160, 0, 160));
        }
        model->Close();
    }

    // Textures may be photos of 12 megapixels, and are reduced to the size at which they are drawn.
    void materialsKeepTheirPicturesAsLargeAsTheyAreDrawn()
    {
        const QString file = m_folder->filePath("wood.jpg");
        QImage photo(4000, 3000, QImage::Format_RGB32);
        photo.fill(Qt::red);
        QVERIFY(photo.save(file));
        DB_v2Style style;
        style.images = R"({"generic_diffuse":"wood.jpg"})";
        // The function returns the path of the photo for any name, so no download is needed.
        const auto material = style.ToMaterial([&](const QString &) { return file; });
        // The picture becomes square although the photo has the ratio 4:3.
        QCOMPARE(material->texture.size(), QSize(512, 512));
    }

    void isCleared()
    {
        QCOMPARE(ModelDevice::download(false), done);
        const QString guid = pump();
        QVERIFY(ModelStore::ExamGuid(guid));
        // A file under this name makes ClearBIM() fail. It must then leave the model usable,
        // instead of deleting a part of it.
        QFile obstacle(MainSetting::LocalDataPath_Company() + "/CompDef.last");
        QVERIFY(obstacle.open(QFile::WriteOnly));
        QVERIFY(!ModelDBProcessor_V2::ClearBIM());
        QVERIFY(ModelStore::ExamGuid(guid));
        QVERIFY(obstacle.remove());
        QVERIFY(ModelDBProcessor_V2::ClearBIM());
        QCOMPARE(stores(), QStringList());
        QVERIFY(!ModelStore::ExamGuid(guid));
    }

    void endsWithItsCommunity_data()
    {
        QTest::addColumn<QString>("list");
        QTest::addColumn<bool>("hasModel");
        // The switch comes before the index is complete, so nothing of the model may remain. In
        // the other row the index is already stored and stays usable without its shapes.
        QTest::newRow("while its index comes") << "minimal" << false;
        QTest::newRow("while shapes come") << "meshes" << true;
    }

    void endsWithItsCommunity()
    {
        QFETCH(QString, list);
        bool ended = false;
        const TaskHandle download =
            TaskHost::Instance()->start(ModelDBProcessor_V2::SyncBIM([&] { ended = true; }, true));
        TestDevice::runUntil([&] { return m_company->paths().filter(list).size() > 2; });
        OAuthController::SetCOMID(15);
        // The new community starts with no details. The count is checked again after the download
        // has ended, because a late answer must not be written into the store of the wrong
        // community.
        QCOMPARE(J_Extensions::IndexedDB()->Count(), 0);
        TestDevice::runUntil([&] { return ended; });
        QCOMPARE(AwakeScreen::timeout(), 300);
        QCOMPARE(J_Extensions::IndexedDB()->Count(), 0);
        OAuthController::SetCOMID(27);
        QTEST(ModelStore::ExamGuid(pump()), "hasModel");
    }
};

QTEST_MAIN(tst_ModelDownload)
#include "tst_ModelDownload.moc"
