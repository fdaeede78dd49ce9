#pragma once

#include <QtTest>

// Each step goes on where the one before ended.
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
