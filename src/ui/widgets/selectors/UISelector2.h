#pragma once

#include "ui/widgets/display/Marked.h"
#include "ui/widgets/selectors/QuickViewGrid.h"
#include "ui/widgets/selectors/SelectorRow.h"
#include "ui/widgets/selectors/UISelectorCells.h"

// A row of a check list: a facility or group with its states. A list binds it to its items; in a form it
// stands by itself and opens its parts below it.
class UISelector2 : public SelectorRow {
    Q_OBJECT
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)
    Q_PROPERTY(Node *title MEMBER TXT)
    Q_PROPERTY(Node *subtitle MEMBER TXT1)
    Q_PROPERTY(Node *detail MEMBER m_detail)
    Q_PROPERTY(Node *icons MEMBER m_icons)
    Q_PROPERTY(Node *texts MEMBER m_texts)
    Q_PROPERTY(Node *quickViews MEMBER m_quickViews)

public:
    struct Metadata {                                             // texts with the app's tags
        QString Key = {};                                         // its own in the list, however it looks
        std::any Tag = {};                                        // the page's record behind the row
        QList<std::shared_ptr<UISelectorCell::Data>> Childs = {}; // kept for the page
        Marked Text0 = {};
        QString Text1 = {};
        ::QuickViews QuickViews = {};
        std::function<void(bool)> OnValueChanged = {}; // also whenever a row is bound, unless in MinusMode
        std::function<void()> OnClick_DetailBTN = {};
        std::function<void(UISelector2 *)> OnClick_Self = {};
        bool IsOn = false;
        bool MinusMode = false; // partly ticked
        bool EnableCheck = true;
    };
    static UISelector2 *Load() { return UIBase::Load<UISelector2>(); }

    struct Arguments {
        Marked Text0 = {};
        QString Text1 = {};
        ::QuickViews QuickViews = {};
        QList<std::shared_ptr<UISelectorCell::Data>> Cells = {};
        std::function<void(bool)> OnValueChanged = {}; // of the row's own box
        bool IsOpen = false;
        std::function<void()> OnClick_DetailBTN = {};
        bool EnableCheck = true;
    };
    static UISelector2 *Load(const Arguments &arguments); // into a form

    // Large texts get a second line: a title may end with a number, a place with its floor.
    static float HeightPT();

    void UpdateData(const std::any &Data) override;
    void Checked(const std::shared_ptr<Metadata> &_Data, bool _IsOn) { check(_Data, _IsOn); }

    // In a form.
    bool IsOpen() const { return m_isOpen; }
    void SetIsOpen(bool open);
    void SetIsVisible(bool visible) override;
    QList<std::any> GetCheckCells() const; // what the page keeps with the parts that are ticked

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
    Node *m_icons = nullptr;
    Node *m_texts = nullptr;
    Node *m_quickViews = nullptr;

    QList<std::shared_ptr<UISelectorCell::Data>> Cells;
    Ref<UISelectorCells> Container; // the open parts
    bool m_isOpen = false;
    bool m_stands = false; // somewhere, so that parts can stand below it
};
