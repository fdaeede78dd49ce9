#pragma once

#include "platform/input/Button.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/display/Marked.h"
#include "ui/widgets/selectors/TickBox.h"

// A row in a list for counting facilities, with the counts that it represents.
class UIChecker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER Check)
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)
    Q_PROPERTY(Node *title MEMBER TXT)
    Q_PROPERTY(Node *subtitle MEMBER TXT1)
    Q_PROPERTY(Button *detail MEMBER DetailBTN)

public:
    using Counts = QList<std::shared_ptr<DB_Inventory_Check_Record>>;

    struct Arguments {
        Marked Text0 = {};
        QString Text1 = {};
        Counts Records = {};
        std::function<void(bool)> OnValueChanged = {}; // also called when a row is created as on
        bool IsOn = false;
        std::function<void()> OnClick_DetailBTN = {};
    };
    static UIChecker *Load(const Arguments &arguments);

    bool IsOn() const { return Check->isOn(); }
    void SetIsOn(bool on) { Check->setOn(on); }
    void SelectAll(bool on) { SetIsOn(on); }
    const Counts &GetRecords() const { return Records; }

private:
    Counts Records;
    TickBox *Check = nullptr;
    Node *QR = nullptr;
    Node *DEL = nullptr;
    Node *TXT = nullptr;
    Node *TXT1 = nullptr;
    Button *DetailBTN = nullptr;
};
