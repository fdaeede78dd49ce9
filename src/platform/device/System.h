#pragma once

#include <QObject>

class QUrl;

// Turns signals of the real system into the events of Device. Tests raise these events themselves.
class System : public QObject {
    Q_OBJECT

public:
    static void listen(); // call it after the application object was created

private slots:
    void onSleep(bool begins);
    void onLock(bool isLocked);
    void onLowMemory();
    void open(const QUrl &address);

private:
    explicit System(QObject *parent);
    ~System() override;
    void endOnSignal();
    bool eventFilter(QObject *receiver, QEvent *event) override;
    void followTimeZone();
    void handleAddresses(bool on);
};
