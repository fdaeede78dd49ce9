/*
 * Loads a picture and a template from packaged files in red, swaps the files for blue ones and
 * compares the colours seen before and after a collection. What a living node uses must stay red,
 * while what nobody uses must turn blue. The steps build on each other, so their order matters.
 */
#include "PackagedFiles.h"
#include "platform/Memory.h"
#include "platform/Types.h"
#include "platform/graphics/Picture.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QBuffer>
#include <QQuickWindow>
#include <QTest>

// Memory::collect() releases unused pictures and templates. To show this, the test replaces their files: the
// new contents only appear after the old ones were released.
class tst_Memory : public QObject {
    Q_OBJECT

    static std::unique_ptr<PackagedFiles> files(QColor color)
    {
        QImage sheet(400, 400, QImage::Format_RGB32);
        sheet.fill(color);
        QBuffer png;
        sheet.save(&png, "PNG");
        const QByteArray qml = "import QtQuick\nimport Caretaker\n"
                               "Node { component Box: Rectangle { color: '" +
                               color.name().toUtf8() + "' } Box {} }";
        return std::make_unique<PackagedFiles>(QMap<QString, QByteArray>{
            {"pictures/Trial/sheet.png", png.data()}, {"templates/Trial.qml", qml}});
    }

    // Draws the sheet in a temporary node and reads one pixel of the window. The node is destroyed
    // and the clock stepped before returning, so that this picture doesn't count as used in the
    // next collection.
    static QColor shown()
    {
        Node *node = Node::create("Shown");
        node->setParentNode(Stage::root());
        node->setPlace(0, 0, 1000, 1000);
        auto *picture = new Picture(node);
        picture->setSize(node->size());
        picture->setPath("Trial/sheet");
        const QColor color = Stage::window()->grabWindow().pixelColor(Stage::window()->width() / 4,
                                                                      Stage::window()->height() - 10);
        node->destroyNow();
        Clock::step();
        return color;
    }

private slots:
    void releasesUnusedTemplatesAndPictures()
    {
        registerPlatformTypes();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
        Templates::provide("Provided", "import Caretaker\nNode {}");

        auto packaged = files(Qt::red);
        const Ref<Node> living(Templates::load("Trial"));
        Templates::load("Provided")->destroyNow();
        QCOMPARE(shown(), QColor(Qt::red));
        // The old files go first. A plain assignment would create the blue set while the red one
        // still exists.
        packaged.reset();
        packaged = files(Qt::blue);
        QCOMPARE(shown(), QColor(Qt::red));

        Memory::collect();
        QCOMPARE(shown(), QColor(Qt::blue));
        // `living` still uses the red template, so the collection had to keep it, although the
        // picture was already replaced.
        QCOMPARE(Graphics::color(Templates::load("Trial")), QColor(Qt::red));
        // This template was provided as text and has no file to be loaded from again, so it must
        // survive without a node.
        QVERIFY(Templates::exists("Provided"));
        for (Node *node : Scenes::roots())
            node->destroyNow();
        Clock::step();
        QVERIFY(!living);
        QCoreApplication::processEvents(); // lets the loader release the template
        Memory::collect();
        // No node of the template was left this time, so it is read anew.
        QCOMPARE(Graphics::color(Templates::load("Trial")), QColor(Qt::blue));
        Stage::close();
    }
};

QTEST_MAIN(tst_Memory)
#include "tst_Memory.moc"
