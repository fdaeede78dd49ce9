/*
 * Drives the app through its 3D view of one pump room and checks what the view reports about
 * itself. initTestCase alters the practice building and opens the view at a pump that is a
 * facility. The test slots then run in their written order in that one session, so a test may
 * start from what an earlier one left: aPumpIsMovedAside uses the box that theRealShape left open,
 * and theCollectionIsCleared expects the facility from aPumpIsCollected. The last test quits the
 * app and looks in its file for values chosen in theSettings.
 */
#include "InViewer.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/model/Builder.h"

#include <QImage>

// A user inspects a pump room in the 3D view: its components, and what the view offers beside them.
class tst_PumpRoom : public Steps, InViewer {
    Q_OBJECT

    static inline const QString box = "MarksAbove/Mark/Info/Buttons/"; // of the selected component
    // Relative to `view`, like `box`: press() puts `view` in front, while direct calls of node()
    // and isGone() must add it themselves.
    static inline const QString settings = "BesideDial/Settings/";
    static constexpr QPoint besideThePump{124, 0}; // where the spare pump isn't covered by the one before it

    QTemporaryDir m_folder;
    // Made in initTestCase after enter(), since its constructor takes *m_app.
    std::unique_ptr<Pages> m_pages;
    QString m_pump;  // a component that is a facility
    QString m_spare; // one that isn't, and is so large that the view first shows a box

    // The component of this category that is nearest to the user.
    QString nearest(Builder::Category category) const
    {
        const QJsonValue eye = seen()["eye"];
        const QVector3D user(eye[0].toDouble(), eye[1].toDouble(), eye[2].toDouble());
        // A QMap is sorted by its keys, so first() is the part with the smallest distance. The
        // building needs at least one part of the category, because first() requires a map that
        // isn't empty.
        QMap<float, QString> guids; // by distance
        m_company->changeBuildings([&](Buildings &buildings) {
            for (const auto &[guid, part] : buildings.model().parts) {
                if (part.category == category)
                    guids[part.box().middle().distanceToPoint(user)] = QString::fromStdString(guid);
            }
        });
        return guids.first();
    }
    QString collected() const // the number of collected facilities at the tab 修繕; null if there are none
    {
        // A bubble with alpha 0 counts as none, even if it still holds a text.
        const QJsonObject bubble = m_app->node("Toolbar/Bar/Safe/Tabs/0/Bubble");
        return bubble["alpha"] == 0 ? QString() : m_app->texts("Toolbar/Bar/Safe/Tabs/0/Bubble").value(0);
    }
    // Waits until the button stands still and can be reached.
    bool press(const QString &node) const
    {
        // Outlives the single tries, so that each reading is compared with the one before. It
        // starts as null, so the first try can't tap: for a button at x = 10, 14 and 14, the tap
        // is sent at the third reading. An empty answer to the tap leads to another try.
        QJsonValue before;
        const auto presses = [&] {
            const QJsonValue now = m_app->node(view + node)["rect"];
            return !now.isNull() && now == std::exchange(before, now) &&
                   !m_app->ask({{"do", "tap"}, {"path", view + node}}).isEmpty();
        };
        return QTest::qWaitFor(presses, RunningApp::patience);
    }
    // Taps the component at this distance from its middle, and waits for its box.
    bool select(const QString &guid, QPoint beside) const
    {
        const QJsonValue at = seen(guid)["at"];
        // The offset moves the tap off a spot that something else covers: with the middle at (500,
        // 300), {0, 60} taps at (500, 360).
        const QJsonArray point{at[0].toDouble() + beside.x(), at[1].toDouble() + beside.y()};
        m_app->ask({{"do", "tap"}, {"at", point}});
        const auto isOpen = [this] { return !m_app->node(view + box + "Move").isEmpty(); };
        return QTest::qWaitFor(isOpen, RunningApp::patience);
    }
    // Drags a slider of the settings to its right (1) or left (-1) end, which has this value.
    bool set(const QString &setting, int end, const QString &value) const
    {
        const QString row = settings + setting;
        const QJsonValue track = m_app->node(view + row + "/Track")["rect"];
        const QPointF centre = middle(row + "/Track");
        // Pulls by the full width of the track, starting at its centre, so the pointer passes the
        // end by half a width. A track from 200 to 400 is dragged from 300 to 500.
        drag(centre, centre + QPointF(end * track[2].toDouble(), 0));
        // The value must be a whole entry of the list, so "20" isn't found in "200".
        return m_app->texts(view + row + "/Text").contains(value);
    }

private slots:
    void initTestCase()
    {
        QVERIFY(enter());
        m_pages = std::make_unique<Pages>(*m_app);
        // The local name hides the inherited function, hence `this->`.
        const DB_Facility pump = this->pump();
        m_pump = pump.guid;
        QStringList facilities;
        {
            const auto pause = m_company->pause();
            for (const DB_Facility &facility : m_company->tables().all<DB_Facility>(27))
                facilities << facility.guid;
        }
        // Comes before the tap on BIM, so that the view opens with the altered parts. If several
        // parts match, all become this long and m_spare is the last of them.
        m_company->changeBuildings([&](Buildings &buildings) {
            for (auto &[guid, part] : buildings.model().parts) {
                if (!part.name.startsWith("揚水泵浦") || facilities.contains(QString::fromStdString(guid)))
                    continue;
                m_spare = QString::fromStdString(guid);
                part.isMeasured = true;
                part.groups[0].solid.length = 100'000;
            }
        });
        QVERIFY(!m_spare.isEmpty());
        QVERIFY(m_app->tap("BIM") && m_app->shows("資料下載") && m_app->tap("確定") && isSeen("2D", "1F"));
        // The scanned text joins the pump's number with 27, the number under which the facilities
        // were read above: a pump with seq 512 gives "512,27,E".
        QVERIFY(m_pages->scan(QString("%1,27,E").arg(pump.seq)));
        QVERIFY(m_pages->tap("資產設備_3D"));
        QVERIFY(isSeen("3D", pump.floor) && !eye().isEmpty());
    }
    void cleanup()
    {
        // This slot hides the one in Steps, which therefore has to be called here.
        Steps::cleanup();
        m_app->shot(QTest::currentTestFunction());
    }

    // The number of collected facilities appears at the tab 修繕.
    void aPumpIsCollected()
    {
        QVERIFY(select(m_pump, {0, 60}) && press(box + "Collect"));
        QTRY_COMPARE_WITH_TIMEOUT(collected(), "1", RunningApp::patience);
        QVERIFY(m_app->isGone(view + box + "Collect"));
    }

    // The details cover half of the view, so the camera turns to the component.
    void theDetails()
    {
        // Read before the selection, because the camera turns once the details are open.
        const double before = seen(m_spare)["at"][0].toDouble();
        QVERIFY(select(m_spare, besideThePump) && press(box + "Details"));
        QVERIFY(m_app->tap("識別資料") && m_app->shows("備用，尚未編號"));
        QVERIFY(seen(m_spare)["glows"].toBool());
        m_app->shot("details");
        m_app->ask({{"do", "tap"},
                    {"path", "KitCanvas/BesideToolbar/DetailPanel/Panel/Head/ui_panel_head_style_0/Close"}});
        QTRY_VERIFY_WITH_TIMEOUT(!seen(m_spare)["glows"].toBool(), RunningApp::patience);
        // The camera stays turned after the details are closed, so the position can still be
        // compared: a pump that was at x = 800 must now be left of 400.
        QVERIFY(!eye().isEmpty() && seen(m_spare)["at"][0].toDouble() < before / 2);
    }

    // Needs the spare pump still shown as a box, so no earlier test may press Unbox.
    void theRealShape()
    {
        QCOMPARE(seen(m_spare)["shown"], "box");
        QVERIFY(select(m_spare, besideThePump) && press("MarksAbove/Mark/Info/Head/Text"));
        QVERIFY(press(box + "Unbox")); // a tap on the name keeps the box open
        QTRY_COMPARE_WITH_TIMEOUT(seen(m_spare)["shown"], "shape", RunningApp::patience);
        QVERIFY(seen(m_spare)["glows"].toBool() && m_app->isGone(view + box + "Unbox"));
    }

    // In this mode the stick pushes the pump across the screen and a tap puts it at the tapped
    // point. Ending the mode brings it back to the same pixel, which also shows that the stick
    // didn't move the user.
    void aPumpIsMovedAside()
    {
        // Rounded to whole pixels, so that the last comparison can ask for equality.
        const auto place = [this] {
            const QJsonValue at = seen(m_spare)["at"];
            return QPointF(at[0].toDouble(), at[1].toDouble()).toPoint();
        };
        const QPoint before = place(), free(1100, 650);
        QVERIFY(press(box + "Move") && m_app->shows("結束移動"));
        const QPointF stick = middle("Walk");
        drag(stick, stick + QPointF(60, 0));
        QTRY_VERIFY_WITH_TIMEOUT(place().x() > before.x() + 20, RunningApp::patience);
        m_app->ask({{"do", "tap"}, {"at", QJsonArray{free.x(), free.y()}}});
        QTRY_VERIFY_WITH_TIMEOUT((place() - free).manhattanLength() < 20, RunningApp::patience);
        QVERIFY(m_app->tap("結束移動"));
        QTRY_COMPARE_WITH_TIMEOUT(place(), before, RunningApp::patience);
    }

    // The number of parts and the height of the eye are read before a slider moves, as they are
    // what the later values are compared with. Closed settings stay among the nodes, so their
    // alpha tells whether they are hidden.
    void theSettings()
    {
        const int parts = seen()["parts"].toInt();
        const double height = eye().at(1).toDouble();
        QVERIFY(press("Plates/Settings"));
        QVERIFY(set("Horizontal", 1, "20") && set("Fade", 1, "20"));
        QVERIFY(set("Height", -1, "0") && set("Pace", 1, "400"));
        m_app->shot("settings");
        QVERIFY(press("Plates/Settings"));
        QTRY_VERIFY_WITH_TIMEOUT(seen()["parts"].toInt() > parts, RunningApp::patience);
        QVERIFY(eye().at(1).toDouble() < height - 1);
        QTRY_VERIFY_WITH_TIMEOUT(m_app->node(view + settings + "Pace")["alpha"] == 0, RunningApp::patience);
    }

    void theMap()
    {
        // Measured on the screen, so it grows with the scale of the map: 50 pixels must become
        // more than 60 while the button is held.
        const auto distance = [this] { // between the user and the pump
            const QString plan = "Carousel/Dial/Map/Plan/";
            return QLineF(middle(plan + "Place"), middle(plan + "Points/Point")).length();
        };
        const double before = distance();
        m_app->ask({{"do", "tap"}, {"path", view + QString("Carousel/Zoom/In")}, {"seconds", 0.5}});
        const double enlarged = distance();
        QVERIFY(enlarged > 1.2 * before); // more than one step, because the button was held
        QVERIFY(press("Carousel/Zoom/Out") && distance() < enlarged - 1);
    }

    void theRebar()
    {
        const QString rebar = nearest(Builder::Rebar), column = nearest(Builder::StructuralColumns);
        const auto shows = [this](const QString &one, const QString &other) {
            // A part in the view has a string here, such as "box" or "shape", and one that is left
            // out has null.
            const auto isShown = [&] {
                return seen(one)["shown"].isString() && seen(other)["shown"].isNull();
            };
            return QTest::qWaitFor(isShown, RunningApp::patience);
        };
        QVERIFY(shows(column, rebar));
        QVERIFY(press("Menu/LeftPanel/Arrow") && m_app->tap("情境") && m_app->tap("鋼筋查驗"));
        QVERIFY(shows(rebar, column));
        QVERIFY(m_app->tap("透視管路") && shows(column, rebar));
        QVERIFY(press("Menu/LeftPanel/Panel/Head/Hide"));
    }

    // The picture of the device's camera replaces the walls.
    void theCamera()
    {
        const QString room = m_folder.filePath("room.png");
        QImage picture(640, 480, QImage::Format_RGB32);
        // The room itself must not contain this colour, or the second round below, which expects
        // at most 100 such pixels, would fail.
        picture.fill(Qt::magenta);
        QVERIFY(picture.save(room));
        // Access is granted but the list of devices is empty, so the message is about the missing
        // camera and not about a refusal.
        m_app->ask({{"do", "camera"}, {"access", "granted"}, {"devices", QJsonArray()}});
        QVERIFY(press("Plates/Camera") && m_app->shows("找不到相機"));
        m_app->ask({{"do", "camera"}, {"devices", QJsonArray{"back"}}, {"file", room}});
        // The same button switches the picture on in the first round and off in the second.
        for (const bool on : {true, false}) {
            QVERIFY(press("Plates/Camera"));
            const auto showsRoom = [&] {
                const QString shot = m_folder.filePath("shot.png");
                // The small width keeps the number of pixels to count in each try low.
                m_app->ask({{"do", "shot"}, {"file", shot}, {"width", 100}});
                const QImage seen(shot);
                int magenta = 0;
                for (int x = 0; x < seen.width(); ++x) {
                    for (int y = 0; y < seen.height(); ++y)
                        magenta += seen.pixelColor(x, y) == Qt::magenta;
                }
                return magenta > 100;
            };
            QTRY_COMPARE_WITH_TIMEOUT(showsRoom(), on, RunningApp::patience);
        }
    }

    void theListOfFloors()
    {
        QVERIFY(press("Carousel/Floor/Name") && m_app->shows("14F"));
        QVERIFY(!m_app->texts(view + QString("Menu")).contains("管道層")); // hidden in the model's settings
        QVERIFY(m_app->tap("14F") && isSeen("3D", "14F"));
    }

    void theCollectionIsCleared()
    {
        QVERIFY(m_app->tap("修繕") && isLandscape(false));
        QCOMPARE(collected(), "1");
        // The tab has to be held for a second to offer 清除清單.
        m_app->ask({{"do", "tap"}, {"path", "Toolbar/Bar/Safe/Tabs/0/Content/Text"}, {"seconds", 1}});
        QVERIFY(m_app->tap("清除清單") && m_pages->accept("清除"));
        QTRY_COMPARE_WITH_TIMEOUT(collected(), QString(), RunningApp::patience);
    }

    void theSettingsAreSaved()
    {
        QVERIFY(m_app->quit());
        QFile file(m_app->folder() + "/set.json");
        QVERIFY(file.open(QFile::ReadOnly));
        const QByteArray saved = file.readAll();
        // The comma ends the number, so 20 can't be the beginning of 200. The pace of 400 from
        // theSettings is stored as 4.
        QVERIFY2(saved.contains(R"("MEPFadeDistance":20,)") && saved.contains(R"("WalkingAdjust":4,)"),
                 saved);
    }

    void cleanupTestCase()
    {
        // Has work to do when theSettingsAreSaved was left out of the run or failed early.
        m_app->quit();
        QCOMPARE(m_company->notes(), QStringList());
    }
};

QTEST_MAIN(tst_PumpRoom)
#include "tst_PumpRoom.moc"
