#pragma once

#include <QObject> // must be first: moc fails if a file begins with <coroutine>

#include "platform/time/Task.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

class ScannerView;

// A sheet that scans a QR code and returns its text.
class VYScanner : public Component {
    Q_OBJECT
    Q_PROPERTY(ScannerView *scanner MEMBER m_scanner)
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *buttonGroup MEMBER ButtonGroupRT)

public:
    using Receiver = std::function<void(const QString &type, const QString &text)>;

    // No effect if one is already open. OnComplete isn't called if the user closes the sheet. PreCanvas is
    // hidden meanwhile. `Buttons` are added to the head of the sheet.
    static void Load(Receiver OnComplete, CanvasGroup *PreCanvas = nullptr,
                     const QList<UIStatusBarItem *> &Buttons = {});

private:
    Task open(Receiver OnComplete, Ref<CanvasGroup> PreCanvas);

    static inline Ref<VYScanner> Instance;

    ScannerView *m_scanner = nullptr;
    Node *CancelBTN = nullptr;
    Node *ButtonGroupRT = nullptr;
};
