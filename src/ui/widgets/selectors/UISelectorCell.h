#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/selectors/TickBox.h"

#include <any>

// A part of a checked item, with a box of its own or without.
class UISelectorCell : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER Check)
    Q_PROPERTY(Node *label MEMBER TXT)

public:
    // The page's record of the part; the cell keeps IsOn up to date.
    struct Data {
        QString Text = {}; // with the app's tags
        bool IsOn = false;
        std::function<void(bool)> OnValueChanged = {}; // also while the cell of one that is on is made
        std::function<void()> OnClick = {};
        QString Key = {};  // its own in the row, however it looks
        std::any Obj = {}; // what the page keeps with it
        bool EnableCheck = false;
    };
    // `OnChanged` comes before what the record itself calls.
    static UISelectorCell *Load(const std::shared_ptr<Data> &D, const std::function<void()> &OnChanged = {});

    bool IsOn() const { return Check && Check->isOn(); }
    void SetIsOn(bool on); // tells nobody
    bool EnableCheck() const { return bool(Check); }

private:
    std::shared_ptr<Data> m_data;
    TickBox *Check = nullptr; // null where there is nothing to tick
    Node *TXT = nullptr;
};
