#pragma once

#include <QtTest>

// The base of tests whose functions depend on each other. After one has failed, the remaining functions are
// skipped.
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
