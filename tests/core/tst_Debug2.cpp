/*
 * Announces each expected message before the call that writes it, since Qt Test compares them as
 * they arrive.
 */
#include "core/tools/Debug2.h"

#include <QTest>

class tst_Debug2 : public QObject {
    Q_OBJECT

private slots:
    // Runs after each test, because the switch is static and one test turns it off.
    void cleanup() { Debug2::DebugEnabled = true; }

    void writesAtItsLevel()
    {
        QTest::ignoreMessage(QtInfoMsg, "說明 100%s");
        Debug2::Log("說明 100%s");
        QTest::ignoreMessage(QtWarningMsg, "careful");
        Debug2::LogWarning("careful");
        setObjectName("page");
        QTest::ignoreMessage(QtCriticalMsg,
                             QRegularExpression("^broken tst_Debug2\\(0x[0-9a-f]+, name = page\\)$"));
        Debug2::LogError("broken", this);
    }

    void fillsPlacesOnce()
    {
        // The inserted "{1}" isn't filled in again, and places without a value, {3} and {x}, stay
        // as they are.
        QTest::ignoreMessage(QtInfoMsg, "{1} 2.5 true {3} {1} {x}");
        Debug2::LogFormat("{0} {1} {2} {3} {0} {x}", {"{1}", 2.5, true});
    }

    void isSilentWhenSwitchedOff()
    {
        Debug2::DebugEnabled = false;
        // From here on, a warning that gets through fails the test.
        QTest::failOnWarning(QRegularExpression(".*"));
        Debug2::LogWarning("nobody sees this");
        Debug2::LogWarningFormat("nor {0}", {"this"});
    }
};

QTEST_GUILESS_MAIN(tst_Debug2)
#include "tst_Debug2.moc"
