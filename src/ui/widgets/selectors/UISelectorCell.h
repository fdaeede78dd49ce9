#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/selectors/TickBox.h"

#include <any>

// A part of a checklist item, optionally with a check box.
class UISelectorCell : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER Check)
    Q_PROPERTY(Node *label MEMBER TXT)

public:
    // The data of a part. The cell updates IsOn.
    struct Data {
        QString Text = {}; // can have the app's tags
        bool IsOn = false;
        std::function<void(bool)> OnValueChanged = {}; // also called when the cell is created as on
        std::function<void()> OnClick = {};
        QString Key = {};  // unique in the row
        std::any Obj = {}; // data of the page
        bool EnableCheck = false;
    };
    // `OnChanged` is called before the callback of the data.
    static UISelectorCell *Load(const std::shared_ptr<Data> &D, const std::function<void()> &OnChanged = {});

    bool IsOn() const { return Check && Check->isOn(); }
    void SetIsOn(bool on); // doesn't call callbacks
    bool EnableCheck() const { return bool(Check); }

private:
    std::shared_ptr<Data> m_data;
    TickBox *Check = nullptr; // null without a check box
    Node *TXT = nullptr;
};
