/*
 * Checks how mPath::Combine joins two or more parts of a path or address when slashes or
 * backslashes meet at the joint.
 */
#include "core/tools/mPath.h"

#include <QTest>

class tst_mPath : public QObject {
    Q_OBJECT

private slots:
    void joinsWithOneSeparator()
    {
        QCOMPARE(mPath::Combine("https://portal.example/", "rsc/index.php?r="),
                 "https://portal.example/rsc/index.php?r=");
        QCOMPARE(mPath::Combine("a/", "/b"), "a/b");
        QCOMPARE(mPath::Combine("a//", "//b"), "a//b");
        QCOMPARE(mPath::Combine("a", "b", "c/", "d"), "a/b/c/d");
        QCOMPARE(mPath::Combine("a", "//b"), "a//b");
        QCOMPARE(mPath::Combine("a\\", "\\/b"), "a\\b");
        // A lone part keeps its slashes, while an empty last part still leaves a separator at the
        // end.
        QCOMPARE(mPath::Combine("/a//"), "/a//");
        QCOMPARE(mPath::Combine("a", ""), "a/");
        QCOMPARE(mPath::Combine("a/", "/"), "a/");
    }
};

QTEST_GUILESS_MAIN(tst_mPath)
#include "tst_mPath.moc"
