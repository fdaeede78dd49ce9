#pragma once

#include "ui/widgets/selectors/SelectorRow.h"

// A row in a list of e-mail addresses, with name and address.
class UISelector3 : public SelectorRow {
    Q_OBJECT
    Q_PROPERTY(Node *name MEMBER TXT)
    Q_PROPERTY(Node *address MEMBER TXT1)
    Q_PROPERTY(Node *trash MEMBER m_trash)

public:
    struct Metadata {
        QString Text0 = {};
        QString Text1 = {};
        std::function<void()> OnClickTrash = {};
        // Also called when a row shows the item, except in MinusMode.
        std::function<void(bool)> OnValueChanged = {};
        std::function<void(UISelector3 *)> OnClick_Self = {};
        bool IsOn = false;
        bool MinusMode = false; // only a part is selected
        bool EnableCheck = true;
    };
    static UISelector3 *Load() { return UIBase::Load<UISelector3>(); }

    void UpdateData(const std::any &Data) override;
    void Checked(const std::shared_ptr<Metadata> &_Data, bool _IsOn) { check(_Data, _IsOn); }

private:
    Node *TXT = nullptr;
    Node *TXT1 = nullptr;
    Node *m_trash = nullptr;
};
