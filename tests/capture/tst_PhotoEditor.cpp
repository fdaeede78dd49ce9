/*
 * Drives the photo editor as a finger would and reads back the pixels that it saves. Before each
 * test a fresh screen is loaded from its template and given a white photo; after it, the screen is
 * destroyed. Positions are given in pixels of the photo and scaled to the stage, so the same
 * numbers serve for drawing and for checking. The editor answers through two callbacks, which fill
 * the cancelled flag and the saved image, while the clock only moves when a test steps it. The
 * last test works on a LineObject alone, without the screen.
 */
#include "Seen.h"
#include "capture/CaptureTypes.h"
#include "capture/editor/PhotoEditor.h"
#include "ui/widgets/buttons/UIColorPicker.h"

// Draws strokes with a finger and checks the resulting photo.
class tst_PhotoEditor : public QObject {
    Q_OBJECT

    static constexpr QSize size{1440, 1920};

    Node *screen = nullptr;
    bool cancelled = false;
    QImage saved;

    Node *part(const QString &name) const
    {
        for (const auto *button : screen->componentsBelow<Component>()) {
            if (button->node()->objectName() == name)
                return button->node();
        }
        return nullptr;
    }
    void open()
    {
        QImage photo(size, QImage::Format_RGB32);
        photo.fill(Qt::white);
        screen->componentBelow<PhotoEditor>()->ShowPhoto(
            photo, [this] { cancelled = true; }, [this](const QImage &drawn) { saved = drawn; });
        pass(0.1);
    }
    // Stage units per pixel of the photo: if the photo is shown 720 wide, this is 720 / 1440 =
    // 0.5.
    double scale() const { return part("Photo")->width() / size.width(); }
    // Drags a finger over the photo. The coordinates are pixels of the photo.
    void draw(QPointF from, QPointF way) const
    {
        drag(part("Photo")->mapToItem(Stage::root(), from * scale()), way * scale());
    }
    void touch(QPointF point) const
    {
        tap(part("Photo")->mapToItem(Stage::root(), point * scale()));
        pass(0.1);
    }
    void choose(const QString &tool) const
    {
        tap(part(tool));
        pass(0.1);
    }
    void save()
    {
        // Without this, the wait below could end at once with the image of an earlier save.
        saved = {};
        tap(part("OK"));
        // The comma expression steps the clock on each retry, because no frame passes by itself
        // while it is stepped by hand.
        QTRY_VERIFY((Clock::step(), !saved.isNull()));
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void init()
    {
        cancelled = false;
        screen = Templates::load("_tessaroui/PhotoEditing");
        screen->setParentNode(Stage::root());
        open();
    }
    void cleanup() { screen->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void strokesAreWhereTheyWereDrawn()
    {
        draw({300, 400}, {600, 0});
        part("Swatches")->children().at(9)->component<Toggle>()->setOn(true);
        draw({1000, 1000}, {0, 500});
        save();
        QCOMPARE(saved.size(), size);
        QCOMPARE(saved.pixelColor(600, 400), QColor("#B71C1C"));
        QCOMPARE(saved.pixelColor(1000, 1200), QColor("#689F38"));
        // The first stroke runs from (300, 400) to (900, 400), the second from (1000, 1000) to
        // (1000, 1500). The points lie 40 pixels below the first, 100 before the start of either,
        // and in a corner.
        for (const QPoint beside : {QPoint(600, 440), QPoint(200, 400), QPoint(1000, 900), QPoint(20, 20)})
            QCOMPARE(saved.pixelColor(beside), QColor(Qt::white));
    }

    void theHandMovesChangesAndDeletes()
    {
        draw({300, 400}, {600, 0});
        draw({300, 900}, {600, 0});
        choose("Hand");
        draw({600, 400}, {0, 300}); // moves nothing, because no stroke is selected yet
        // Ten pixels beside the middle of the line at y = 400 is still close enough to select it.
        touch({500, 410});
        QVERIFY(part("Bound")->active());
        // Now the same kind of drag moves the selected stroke from y = 400 to y = 1400.
        draw({600, 400}, {0, 1000});
        screen->componentBelow<Slider>()->setValue(20);
        // Selects the other stroke, so the trash removes the one at y = 900 and leaves the moved
        // one.
        touch({500, 900});
        tap(part("Trash"));
        pass(0.1);
        QVERIFY(!part("Bound")->active());
        save();
        QCOMPARE(saved.pixelColor(600, 400), QColor(Qt::white));
        QCOMPARE(saved.pixelColor(600, 900), QColor(Qt::white));
        QCOMPARE(saved.pixelColor(600, 1400), QColor("#B71C1C"));
        QCOMPARE(saved.pixelColor(600, 1425), QColor("#B71C1C")); // the slider has made the line thicker
    }

    void cancelForgetsTheStrokesAfterAQuestion()
    {
        draw({300, 400}, {600, 0});
        choose("Cancel");
        QVERIFY(!cancelled);
        pass(0.7);
        tapText("確定");
        QVERIFY(cancelled);
        QVERIFY(!screen->active());
        // Shows a new white photo on the same screen, where the old stroke must not come back.
        open();
        save();
        QCOMPARE(saved.pixelColor(600, 400), QColor(Qt::white));
    }

    void aStrokeEndsAtItsLastPoint()
    {
        LineObject line;
        for (int i = 0; i < 1001; ++i) {
            QVERIFY(line.AddPoint(QPointF(3 * i, 0), 2));
            // The point at 3 * i + 1 is ignored, because it is too close to the last one.
            QVERIFY(i == 1000 || line.AddPoint(QPointF(3 * i + 1, 0), 2));
        }
        // The last accepted point is at 3000, so 9000 isn't too close. It is refused because the
        // line already has its 1001 points.
        QVERIFY(!line.AddPoint(QPointF(9000, 0), 2));
        QCOMPARE(line.points.size(), 1001);
    }
};

QTEST_MAIN(tst_PhotoEditor)
#include "tst_PhotoEditor.moc"
