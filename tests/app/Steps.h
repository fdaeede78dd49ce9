#pragma once

#include <QtTest>

// A test whose functions depend on each other. After a failure, the remaining ones are skipped.
class Steps : public QObject {
    Q_OBJECT

protected slots:
    void init()
    {
        if (m_stopped)
            QSKIP("An earlier step failed.");
    }
    void cleanup() { m_stopped |= QTest::currentTestFailed(); }

private:
    bool m_stopped = false;
};
