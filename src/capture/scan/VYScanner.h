#pragma once

#include <QObject> // first: moc stumbles over a file that begins with <coroutine>

#include "platform/time/Task.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

class ScannerView;

// A sheet that reads one QR code and hands its text to whoever opened it.
class VYScanner : public Component {
    Q_OBJECT
    Q_PROPERTY(ScannerView *scanner MEMBER m_scanner)
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *buttonGroup MEMBER ButtonGroupRT)

public:
    using Receiver = std::function<void(const QString &type, const QString &text)>;

    // Nothing happens while one is open. Closed without a code it tells nothing. The page is hidden
    // meanwhile, the buttons stand in the sheet's head and go with it.
    static void Load(Receiver OnComplete, CanvasGroup *PreCanvas = nullptr,
                     const QList<UIStatusBarItem *> &Buttons = {});

private:
    Task open(Receiver OnComplete, Ref<CanvasGroup> PreCanvas);

    static inline Ref<VYScanner> Instance;

    ScannerView *m_scanner = nullptr;
    Node *CancelBTN = nullptr;
    Node *ButtonGroupRT = nullptr;
};
