#pragma once

#include "platform/input/CanvasGroup.h"
#include "ui/widgets/display/Marked.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// A sheet above the current page, with a record or a list of records.
class UIRecordSheet : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Node *title MEMBER Text0)
    Q_PROPERTY(Node *strip MEMBER m_strip)
    Q_PROPERTY(Node *name MEMBER Text1)
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)
    Q_PROPERTY(Node *area MEMBER m_area)

public:
    // Hides PreCanvas, which may be null, while it is open. The strip for the name is left out if that is
    // empty.
    static UIRecordSheet *Load(CanvasGroup *PreCanvas, const QString &Title, const Marked &Name = {});

    TessaroUI::UIPage *Page() const { return m_page; }
    void FadeOut(std::function<void()> OnComplete = {}); // closes and destroys the sheet

private:
    TessaroUI::UIPage *m_page = nullptr;
    Node *CloseBTN = nullptr;
    Node *Text0 = nullptr;
    Node *m_strip = nullptr;
    Node *Text1 = nullptr;
    Node *QR = nullptr;
    Node *DEL = nullptr;
    Node *m_area = nullptr;
};
