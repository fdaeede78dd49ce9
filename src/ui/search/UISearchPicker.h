#pragma once

#include "ui/search/UISearchItem.h"

#include <any>

// A group of options as chips. Either one or any number can be selected. It shows one row until the user
// expands it, and creates only as many chips as fit on the screen.
class UISearchPicker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *selectAll MEMBER SelectAllBTN)
    Q_PROPERTY(Node *more MEMBER MoreBTN)
    Q_PROPERTY(Node *moreText MEMBER m_moreText)
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)
    Q_PROPERTY(Node *box MEMBER BoxGLG)

public:
    // An option, as stored with a page's filter.
    struct CellData {
        std::any Data = {}; // data of the page
        int Seq = -1;       // key of an equipment category; -1 for options with a name
        bool IsOn = false;
        QString Name = {};
        std::function<void(bool isOn, const CellData &cell, UISearchPicker *picker)> OnValueChanged = {};

        QString GetName() const;
        QString CategoryName() const;
        bool Equals(const CellData &Other) const { return Seq == Other.Seq && IsOn == Other.IsOn; }
    };
    using Cells = QList<std::shared_ptr<CellData>>;
    static Cells CellsOf(const QStringList &Names); // none selected

    static UISearchPicker *Load(const QString &Title, const Cells &Data, bool SupportSelectAll = true,
                                bool Multiselect = true, bool AllowSwitchOff = true);

    std::function<void()> OnValueChanged; // called once after "select all", otherwise for each change

    QList<int> GetSelectedChild() const;              // keys of the selected options
    void SetActiveChildren(const QList<int> &Childs); // hides and deselects all others
    void ActiveAllChild();
    void Reset(); // deselects all and collapses the group
    bool Apply(); // writes the selection into the cells; true if something changed

    void FixSize() override;

protected:
    void onCreate() override;
    void onStart() override;
    void onLateFrame() override;

private:
    struct Choice {
        std::shared_ptr<CellData> cell;
        bool isOn;
        bool allowed = true;
    };
    struct Chip {
        UISearchItem *item = nullptr; // created when needed
        int place = -1;               // index in m_shown
    };

    void setOn(Choice &choice, bool on);
    void onTap(Choice &choice, bool on);
    void setAllOn(bool on);
    void setOpen(bool open);
    int topRow() const; // first visible row
    void showChips();
    void bind(int chip, int place);
    void showStates();

    Node *TitleTXT = nullptr;
    Node *SelectAllBTN = nullptr;
    Node *MoreBTN = nullptr;
    Node *m_moreText = nullptr;
    Node *ArrowRT = nullptr;
    Node *BoxGLG = nullptr;
    std::vector<Choice> m_choices;
    std::vector<Choice *> m_shown; // visible options in their order
    std::vector<Chip> m_chips;     // reused: option i has chip i modulo their number
    QSizeF m_cell;                 // size including the gaps
    QPointF m_gap;
    int m_margin = 0;
    int MaxCol = 0;
    bool IsOpen = false;
    bool m_multiselect = true;
    bool m_allowSwitchOff = true; // whether the last selected option can be deselected
    bool m_selectAll = false;     // the last action of "select all"
};
