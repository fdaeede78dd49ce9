/*
 * Drives the app through its building view with taps, drags and pinches, and compares the state
 * that the viewer reports with the practice company's model and tables. Qt Test runs the slots in
 * the order of their declaration, and they share one session: a slot starts on the floor, in the
 * mode and with the downloads that the one before it left behind. A slot that is moved, or run
 * alone, therefore meets another state than it expects. The private functions at the top turn
 * screen positions into metres and pick the walls of a floor.
 */
#include "InViewer.h"
#include "practice/model/Builder.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"

#include <QDirIterator>
#include <QImage>

// The 3D view, with a user who walks to a pump.
class tst_Viewer : public QObject, InViewer {
    Q_OBJECT

    static inline const QString needsConnection = "部分構件需要網路連線才能顯示";

    QPointF figurePlace() const // the figure's position in the plan, in metres
    {
        const QJsonObject now = seen();
        const QJsonArray place = m_app->node(QString(view) + "Figure/Avatar")["rect"].toArray();
        const QJsonArray plan = m_app->node(QString(view) + "Building")["rect"].toArray();
        // The plan is 2 * size metres high, so this is the length of one pixel. With a size of 20
        // and a plan 1000 pixels high, a pixel is 0.04 m, and feet 100 pixels below the centre are
        // 4 m below the eye's z.
        const double metres = 2 * now["size"].toDouble() / plan[3].toDouble();
        // The figure stands where its feet are, so the vertical position comes from its lower edge
        // and not from its middle.
        const double bottom = place[1].toDouble() + place[3].toDouble();
        const QPointF centre = middle("Building");
        return {now["eye"][0].toDouble() + (middle("Figure/Avatar").x() - centre.x()) * metres,
                now["eye"][2].toDouble() - (bottom - centre.y()) * metres};
    }
    // The number of the facility's reports that aren't closed, which depends on the day.
    QString openReports(const DB_Facility &facility) const
    {
        const auto pause = m_company->pause();
        const ServerTables &tables = m_company->tables();
        return QString::number(
            std::ranges::count_if(tables.all<DB_Rsc_Equip>(27), [&](const DB_Rsc_Equip &line) {
                // Counts lines, not reports: a report that lists the facility twice counts twice.
                // The report is looked up only for lines of this facility.
                return line.e_seq == facility.seq &&
                       tables.find<DB_Rsc_Post>(line.rsc_id)->f_statusE() != DB_Rsc_Post::f_statusEnum::結案;
            }));
    }
    QStringList wallsOn(double elevation) const
    {
        QStringList walls;
        m_company->changeBuildings([&](Buildings &buildings) {
            for (const auto &[guid, part] : buildings.model().parts) {
                const Shape::Box box = part.box();
                // The whole wall must fit between 1 m below and 4.5 m above the elevation. For an
                // elevation of 4, a wall from 4 to 7.5 belongs to the floor, but one from 0 to 8
                // that passes through it doesn't.
                if (part.category == Builder::Walls && box.low.y() > elevation - 1 &&
                    box.high.y() < elevation + 4.5)
                    walls << QString::fromStdString(guid);
            }
        });
        return walls;
    }

private slots:
    void initTestCase() { QVERIFY(enter()); }

    void isOfferedWithoutAModel()
    {
        QVERIFY(m_app->tap("BIM"));
        QVERIFY(m_app->shows("資料下載"));
        QVERIFY(m_app->tap("取消"));
        QVERIFY(m_app->shows("請下載3D圖資"));
        QVERIFY(m_app->isGone("LoadingPanel"));
        QVERIFY(isLandscape(false));
        m_app->shot("without");
        QVERIFY(m_app->tap("修繕"));
        QVERIFY(m_app->isAt("修繕"));

        QVERIFY(m_app->tap("BIM"));
        QVERIFY(m_app->shows("資料下載"));
        QVERIFY(m_app->tap("確定"));
        QVERIFY(isSeen("2D", "1F"));
        QVERIFY(isLandscape(true));
        m_app->shot("plan");
    }

    void thePlansOfTheFloors()
    {
        const QJsonArray before = seen()["eye"].toArray();
        drag({1000, 600}, {1200, 600});
        // The plan follows the finger, so a drag to the right moves the eye to the left, to a
        // smaller x.
        QVERIFY(seen()["eye"].toArray().at(0).toDouble() < before[0].toDouble() - 1);
        const double size = seen()["size"].toDouble();
        m_app->ask({{"do", "wheel"}, {"at", QJsonArray{1000, 600}}, {"notches", 1}});
        QVERIFY(seen()["size"].toDouble() < size); // the wheel zooms, because a mouse can't pinch
        tapNode("Carousel/Floor/Up");
        QVERIFY(isSeen("2D", "2F"));
        tapNode("Carousel/Floor/Up");
        QVERIFY(isSeen("2D", "3F")); // the level that only contains pipes is left out
        // The eye's height less 20 serves as the floor's elevation. The function reads the eye
        // anew in each call, so call it only after isSeen() has confirmed the floor.
        const auto wall = [this] { return wallsOn(eye().at(1).toDouble() - 20).value(0); };
        QString above = wall();
        for (const char *floor : {"2F", "1F", "B1"}) {
            tapNode("Carousel/Floor/Down");
            QVERIFY(isSeen("2D", floor));
            // On 2F, `above` is still a wall of 3F. A wall of the current floor must be drawn
            // while that one is not even loaded into the view.
            const QString here = wall();
            QVERIFY2(seen(here)["shown"].isString(), floor);
            QVERIFY2(seen(above)["shown"].isNull(), floor); // belongs to the next floor
            above = here;
        }
    }

    void thePlanOfTheLastFloorIsShownWhileALargeOneIsRead()
    {
        const double width = 300, pixelsPerMetre = 28;
        // 300 m at 28 pixels per metre give 8400 x 5600 pixels, about 188 MB once decoded, which
        // makes the plan slow to read.
        QImage large(int(width * pixelsPerMetre), 5600, QImage::Format_RGB32);
        large.fill(Qt::white);
        QDirIterator plans(m_app->folder() + "/C27/CompDef", {"1F.png"}, QDir::Files,
                           QDirIterator::Subdirectories);
        // Without this check, a wrong folder or name would leave the loop below without work, and
        // the large plan would never be tested.
        QVERIFY(plans.hasNext());
        while (plans.hasNext())
            QVERIFY(large.save(plans.next()));
        const auto plan = [this] { return seen()["plan"].toDouble(); };
        tapNode("Carousel/Floor/Up"); // to 1F
        // This tap doesn't wait for 1F, whose large plan may still be loading. A width between 0
        // and 300 then shows that another plan is displayed, and the tap down must bring the large
        // one back.
        tapNode("Carousel/Floor/Up");
        QTRY_VERIFY_WITH_TIMEOUT(plan() > 0 && plan() < width, RunningApp::patience);
        tapNode("Carousel/Floor/Down");
        QTRY_COMPARE_WITH_TIMEOUT(plan(), width, RunningApp::patience);
    }

    void aWalkToThePump()
    {
        const DB_Facility pump = this->pump();
        // Waits for each change of floor before it taps again, so that no tap is lost or counted
        // twice. The pump has to be on the current floor or below it; otherwise the wait runs out
        // and ends the test.
        while (seen()["floor"] != pump.floor) {
            const QString before = seen()["floor"].toString();
            tapNode("Carousel/Floor/Down");
            QTRY_VERIFY_WITH_TIMEOUT(seen()["floor"] != before, RunningApp::patience);
        }
        const QJsonArray at = seen(pump.guid)["at"].toArray();
        QCOMPARE(at.size(), 2);
        // The finger holds the middle of the figure, but the viewer starts the walk at the figure's feet.
        const QPointF figure = middle("Figure/Avatar");
        const QJsonArray rect = m_app->node(QString(view) + "Figure/Avatar")["rect"].toArray();
        const QPointF feet(figure.x(), rect[1].toDouble() + rect[3].toDouble());
        // Shifts the end of the drag so that the feet, not the finger, land 20 pixels to the left
        // of the pump. If the finger holds (500, 400), the feet are at y = 430 and the pump is at
        // (800, 600), the drag ends at (780, 570).
        drag(figure, QPointF(at[0].toDouble() - 20, at[1].toDouble()) - (feet - figure));
        QTRY_VERIFY_WITH_TIMEOUT(!m_app->node(QString(view) + "Figure/Arrows/Right").isEmpty(),
                                 RunningApp::patience);
        // The pump is to the right of the feet, so this arrow makes the walk begin with the pump
        // in view.
        tapNode("Figure/Arrows/Right");
        QVERIFY(isSeen("3D", pump.floor));
        QCOMPARE(seen(pump.guid)["shown"], "shape");
        m_app->shot("pump");
        const QPointF stick = middle("Walk");
        // Walks away from the starting point, so that the checks below can tell the last place
        // from the place where the walk began.
        drag(stick, stick - QPointF(0, 60));
        const QJsonArray before = eye();

        tapNode("Carousel/Dial");
        QVERIFY(isSeen("2D", pump.floor));
        const QPointF place(before[0].toDouble(), before[2].toDouble());
        // The figure's place is derived from pixels, so it may differ by up to a metre. The eye is
        // reported directly and must return to within 0.1 m.
        QTRY_VERIFY_WITH_TIMEOUT((figurePlace() - place).manhattanLength() < 1, RunningApp::patience);
        tapNode("Plates/LastPlace");
        QVERIFY(isSeen("3D", pump.floor));
        const QJsonArray now = eye();
        QVERIFY(std::abs(now[0].toDouble() - before[0].toDouble()) < 0.1 &&
                std::abs(now[2].toDouble() - before[2].toDouble()) < 0.1);
    }

    void scannedPumpIsShownInTheViewer()
    {
        const DB_Facility pump = this->pump();
        m_app->ask({{"do", "camera"},
                    {"access", "granted"},
                    {"devices", QJsonArray{"back"}},
                    {"code", QString("%1,27,E").arg(pump.seq)}});
        QVERIFY(m_app->tap("Scan"));
        const QString buttons = "Home/Page/Safe/AboveToolbar/Header/資產設備.StatusGroup/Buttons/";
        const auto opens = [&] { // pages ignore taps while they slide in
            if (!m_app->node(buttons + "資產設備_3D").isEmpty())
                m_app->ask({{"do", "tap"}, {"path", buttons + "資產設備_3D"}});
            return !m_app->node("Viewer").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(opens, RunningApp::patience));
        QVERIFY(isSeen("3D", pump.floor));
        QVERIFY(seen(pump.guid)["glows"].toBool());
        const QString marks = QString(view) + "Marks";
        // Marks must contain this single text and nothing else. The number is taken once, as
        // nothing in this slot changes the reports.
        const QStringList openReports{this->openReports(pump)};
        QTRY_COMPARE_WITH_TIMEOUT(m_app->texts(marks), openReports, RunningApp::patience);

        tapNode("Carousel/Dial"); // the plan shows a red dot instead of the pump's badge
        QVERIFY(isSeen("2D", pump.floor));
        QTRY_COMPARE_WITH_TIMEOUT(m_app->texts(marks), QStringList(), RunningApp::patience);
        tapNode("Carousel/Floor/Up");
        QVERIFY(isSeen("2D", "B1"));
        tapNode("Carousel/Floor/Down"); // the plan now loads the pump; its badge must still return in 3D
        QVERIFY(isSeen("2D", pump.floor));
        tapNode("Plates/LastPlace");
        QVERIFY(isSeen("3D", pump.floor));
        QTRY_COMPARE_WITH_TIMEOUT(m_app->texts(marks), openReports, RunningApp::patience);

        // The same button turns the camera behind the figure on and then off again.
        for (const bool isOn : {true, false}) {
            tapNode("Plates/Camera");
            QTRY_COMPARE_WITH_TIMEOUT(seen()["behind"].toInt() > 0, isOn, RunningApp::patience);
        }

        QVERIFY(!eye().isEmpty());
        const QJsonArray at = seen(pump.guid)["at"].toArray();
        // One finger rests 60 pixels below the pump, while the other moves from 300 to 360 pixels
        // to its left.
        const QJsonArray below{at[0], at[1].toDouble() + 60}, beside{at[0].toDouble() - 300, at[1]};
        m_app->ask({{"do", "pinch"},
                    {"from", QJsonArray{below, beside}},
                    {"to", QJsonArray{below, QJsonArray{beside[0].toDouble() - 60, at[1]}}}});
        QCOMPARE(m_app->texts(marks), openReports); // the finger that didn't move hasn't caused a tap
        // Taps the point where the finger rested. It does react to a tap, which gives the check
        // above its meaning, and a second tap must not close what the first one opened.
        for (int i = 0; i < 2; ++i) {
            m_app->ask({{"do", "tap"}, {"at", below}});
            QVERIFY(m_app->texts(marks).size() > 1);
        }
    }

    void theEyeHeightOfASavedViewEndsWithIt()
    {
        // The previous slot ended in a saved view, whose height is still 1.60. The first change of
        // floor must set it to 1.50, and the way back must not restore it.
        const auto height = [this] { return m_app->texts(QString(view) + "Sliders/Height/Value").value(0); };
        QTRY_COMPARE_WITH_TIMEOUT(height(), "1.60", RunningApp::patience);
        for (const char *way : {"Up", "Down"}) {
            tapNode(QString("Carousel/Floor/") + way);
            QTRY_COMPARE_WITH_TIMEOUT(height(), "1.50", RunningApp::patience);
            QVERIFY(isSeen("3D", way == QString("Up") ? "B1" : pump().floor));
        }
    }

    // The viewer loads nothing while memory is short, so the floor is empty when the user returns to it.
    void theBuildingIsThereAgainAfterMemoryWasShort()
    {
        const DB_Facility pump = this->pump();
        QCOMPARE(seen(pump.guid)["shown"], "shape");
        m_app->ask({{"do", "lowmemory"}});
        QVERIFY(m_app->shows("記憶體不足"));
        // Up and then down ends on the pump's floor again, which makes the viewer load the pump
        // anew.
        for (const char *way : {"Up", "Down"}) {
            const QString before = seen()["floor"].toString();
            tapNode(QString("Carousel/Floor/") + way);
            QTRY_VERIFY_WITH_TIMEOUT(seen()["floor"] != before, RunningApp::patience);
        }
        QTRY_COMPARE_WITH_TIMEOUT(seen(pump.guid)["shown"], "shape", RunningApp::patience);
    }

    void aHiddenCategory()
    {
        const int parts = seen()["parts"].toInt();
        tapNode("Menu/LeftPanel/Arrow");
        QVERIFY(m_app->tap("篩選分類") && m_app->shows("牆"));
        m_app->shot("categories");
        QVERIFY(m_app->tap("牆") && m_app->tap("隱藏"));
        QTRY_VERIFY_WITH_TIMEOUT(seen()["parts"].toInt() < parts, RunningApp::patience);
    }

    void quickChangesBetweenRegions()
    {
        for (const bool endsWithModel : {false, true}) {
            for (int i = 0; i < 10; ++i) {
                // Alternates so that the tenth tap decides: for i = 9 the first comparison is
                // true, which gives "BIM" if endsWithModel is true and "修繕" otherwise.
                const QString region = (i % 2 == 1) == endsWithModel ? "BIM" : "修繕";
                const auto taps = [&] { return !m_app->ask({{"do", "tap"}, {"text", region}}).isEmpty(); };
                QVERIFY(QTest::qWaitFor(taps, RunningApp::patience)); // the loading panel may cover the tab
            }
            QVERIFY(isLandscape(endsWithModel));
            if (endsWithModel)
                QVERIFY(isSeen("3D", pump().floor));
            else
                QVERIFY(m_app->isAt("修繕"));
        }
        QVERIFY(m_app->tap("修繕"));
        QVERIFY(isLandscape(false));
    }

    void withoutAConnection()
    {
        m_app->kill();
        // The server has to fail before the app starts, so that the app can't load anything in
        // between. What was downloaded earlier is still in its folder.
        m_company->misbehave({.path = "/", .early = true, .drop = true});
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->isIn("Home"));
        QVERIFY(m_app->tap("BIM"));
        QVERIFY(isSeen("2D", "1F"));

        // A failed download of a floor is repeated later, even if the user has opened another floor since.
        QString floor;
        // Climbs until a floor lacks parts. `floor` is empty in the first round, so the check
        // inside passes there.
        while (!m_app->shows(needsConnection, 3)) {
            // Fails if the top floor is reached before any download has failed.
            QVERIFY(seen()["floor"].toString() != floor);
            floor = seen()["floor"].toString();
            tapNode("Carousel/Floor/Up");
        }
        floor = seen()["floor"].toString();
        // The walls must be read before the next tap, while the eye is still on the floor whose
        // download failed.
        const QStringList walls = wallsOn(eye().at(1).toDouble() - 20);
        // Leaves the floor before the server recovers, so the repeated download has to happen
        // while another floor is open.
        tapNode("Carousel/Floor/Up");
        m_company->behave();
        QTRY_VERIFY_WITH_TIMEOUT(seen()["floor"] != floor && seen()["waiting"] == 0, RunningApp::patience);
        tapNode("Carousel/Floor/Down");
        QVERIFY(isSeen("2D", floor));
        QVERIFY(!walls.isEmpty());
        for (const QString &wall : walls)
            QCOMPARE(seen(wall)["shown"], "shape");

        m_company->misbehave({.path = "/", .silent = true});
        for (int i = 0; i < 2; ++i) // the floor above is already complete
            tapNode("Carousel/Floor/Up");
        QVERIFY(m_app->shows(needsConnection, 15));
        m_company->behave();

        QVERIFY(m_app->tap("修繕"));
        QVERIFY(isLandscape(false));
    }

    void aDamagedModelIsOfferedAgain()
    {
        QFile file(m_app->folder() + "/C27/CompDef/model.sqlite");
        QVERIFY(file.open(QFile::ReadWrite) && file.seek(file.size() / 4));
        // Overwrites the last three quarters and keeps the size: of 4000 bytes, the first 1000
        // stay and 3000 become 'x'. A check of the file's presence or length wouldn't notice the
        // damage.
        file.write(QByteArray(file.size() - file.pos(), 'x'));
        file.close();
        QVERIFY(m_app->tap("BIM"));
        QVERIFY(m_app->shows("資料下載"));
        QVERIFY(m_app->tap("確定"));
        QVERIFY(isSeen("2D", "1F"));
        QVERIFY(m_app->tap("修繕"));
        QVERIFY(isLandscape(false));
    }

    void aCommunityWithoutAModel()
    {
        QVERIFY(m_app->choose("松濤苑"));
        QVERIFY(m_app->downloads());
        QVERIFY(m_app->tap("BIM"));
        QVERIFY(m_app->shows("尚無3D圖資"));
        // The previous check has already seen the message, so a short wait is enough to show that
        // no download is offered.
        QVERIFY(!m_app->shows("資料下載", 1));
    }

    void cleanupTestCase()
    {
        m_app->quit();
        QCOMPARE(m_company->notes(), QStringList());
    }
};

QTEST_MAIN(tst_Viewer)
#include "tst_Viewer.moc"
