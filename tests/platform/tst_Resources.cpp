/*
 * Checks that resources are found by a path without top folder and extension, and that sprite
 * sheets are cut into frames as their JSON says. PackagedFiles supplies the files that a test
 * needs.
 */
#include "PackagedFiles.h"
#include "platform/tree/Resources.h"

#include <QTest>

class tst_Resources : public QObject {
    Q_OBJECT

private slots:
    void findsByPathWithoutExtension()
    {
        const PackagedFiles files({
            {"text/Shelf/Note.txt", "備註"},
            {"templates/Shelf/Row.qml", "import QtQuick\nItem {}"},
        });
        QCOMPARE(Resources::Load<QString>("Shelf/Note"), "備註");
        // What is missing gives an empty value, not an error.
        QCOMPARE(Resources::Load<QString>("Shelf/None"), QString());
        QVERIFY(Resources::Exists("Shelf/Note"));
        QVERIFY(Resources::Exists("Shelf/Row"));
        QVERIFY(Resources::Exists("_svg/New_Search"));
        // A folder alone is no resource, even with files in it.
        QVERIFY(!Resources::Exists("Shelf"));
    }

    void loadsIcons()
    {
        const auto icon = Resources::Load<Sprite>("_svg/New_Search");
        QVERIFY(icon);
        QCOMPARE(icon.name, "New_Search");
        QCOMPARE(icon.source, QUrl("qrc:/_svg/New_Search.svg"));
        QCOMPARE(icon.size(), QSizeF(16, 16));
        QVERIFY(!Resources::Load<Sprite>("_svg/None"));
        QVERIFY(Resources::LoadAll<Sprite>("_svg/None").isEmpty());
    }

    // A frame is x, y, width and height, optionally followed by a pivot; walk_2 has none and gets
    // the centre. The frames keep the order of the JSON instead of being sorted by name, and
    // Load() returns the first.
    void cutsSheetsIntoFrames()
    {
        const PackagedFiles files({
            {"pictures/Shelf/walk.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='40' height='10'/>"},
            {"pictures/Shelf/walk.json",
             R"({"walk_2": [0, 0, 20, 10], "walk_1": [20, 0, 12.5, 10, 0.5, 0]})"},
        });
        const auto sprites = Resources::LoadAll<Sprite>("Shelf/walk");
        const QUrl source("qrc:/pictures/Shelf/walk.svg");
        QCOMPARE(sprites, (QList<Sprite>{{"walk_2", source, {40, 10}, {0, 0, 20, 10}, {0.5, 0.5}},
                                         {"walk_1", source, {40, 10}, {20, 0, 12.5, 10}, {0.5, 0}}}));
        QCOMPARE(Resources::Load<Sprite>("Shelf/walk"), sprites[0]);
    }
};

QTEST_MAIN(tst_Resources)
#include "tst_Resources.moc"
