#pragma once

#include "ui/widgets/display/Marked.h"
#include "ui/widgets/selectors/QuickViewGrid.h"
#include "ui/widgets/selectors/SelectorRow.h"
#include "ui/widgets/selectors/UISelectorCells.h"

// A checklist row with a facility or group and its states. Lists reuse it for their items. In a form it is
// independent and can expand to its parts.
class UISelector2 : public SelectorRow {
    Q_OBJECT
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)
    Q_PROPERTY(Node *title MEMBER TXT)
    Q_PROPERTY(Node *subtitle MEMBER TXT1)
    Q_PROPERTY(Node *detail MEMBER m_detail)
    Q_PROPERTY(Node *quickViews MEMBER m_quickViews)

public:
    struct Metadata {                                             // texts can have the app's tags
        QString Key = {};                                         // unique in the list
        std::any Tag = {};                                        // record of the page
        QList<std::shared_ptr<UISelectorCell::Data>> Childs = {}; // for use by the page
        Marked Text0 = {};
        QString Text1 = {};
        ::QuickViews QuickViews = {};
        // Also called when a row shows the item, except in MinusMode.
        std::function<void(bool)> OnValueChanged = {};
        std::function<void()> OnClick_DetailBTN = {};
        std::function<void(UISelector2 *)> OnClick_Self = {};
        bool IsOn = false;
        bool MinusMode = false; // only a part is selected
        bool EnableCheck = true;
    };
    static UISelector2 *Load() { return UIBase::Load<UISelector2>(); }

    struct Arguments {
        Marked Text0 = {};
        QString Text1 = {};
        ::QuickViews QuickViews = {};
        QList<std::shared_ptr<UISelectorCell::Data>> Cells = {};
        std::function<void(bool)> OnValueChanged = {}; // for the box of the row itself
        bool IsOpen = false;
        std::function<void()> OnClick_DetailBTN = {};
        bool EnableCheck = true;
    };
    static UISelector2 *Load(const Arguments &arguments); // creates a row for a form

    // The second text can use two lines, and large texts each, because the end may be important, such as a
    // number or floor.
    static float HeightPT();

    void UpdateData(const std::any &Data) override;
    void Checked(const std::shared_ptr<Metadata> &_Data, bool _IsOn) { check(_Data, _IsOn); }

    // In a form.
    bool IsOpen() const { return m_isOpen; }
    void SetIsOpen(bool open);
    void SetIsVisible(bool visible) override;
    QList<std::any> GetCheckCells() const; // the data of the selected parts

protected:
    void onCreate() override;
    void onEnable() override { showParts(); }
    void onStart() override;
    void onDisable() override { showParts(); }
    void onDestroy() override;

private:
    void turn();
    void showParts();

    Node *QR = nullptr;
    Node *DEL = nullptr;
    Node *TXT = nullptr;
    Node *TXT1 = nullptr;
    Node *m_detail = nullptr;
    Node *m_quickViews = nullptr;

    QList<std::shared_ptr<UISelectorCell::Data>> Cells;
    Ref<UISelectorCells> Container; // the expanded parts
    bool m_isOpen = false;
    bool m_stands = false; // true once the row has a parent to which its parts can be added
};
