#pragma once

#include "ui/search/UISearchItem.h"

#include <any>

// A group of choices, of which any number or only one may be on. One row of chips is shown until somebody
// asks for more. There are only as many chips as the screen shows, however many choices.
class UISearchPicker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *selectAll MEMBER SelectAllBTN)
    Q_PROPERTY(Node *more MEMBER MoreBTN)
    Q_PROPERTY(Node *moreText MEMBER m_moreText)
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)
    Q_PROPERTY(Node *box MEMBER BoxGLG)

public:
    // A choice as the pages keep it with their filter.
    struct CellData {
        std::any Data = {}; // the page's own
        int Seq = -1;       // of an equipment category; none for a choice that has a name
        bool IsOn = false;
        QString Name = {};
        std::function<void(bool isOn, const CellData &cell, UISearchPicker *picker)> OnValueChanged = {};

        QString GetName() const;
        QString CategoryName() const;
        bool Equals(const CellData &Other) const { return Seq == Other.Seq && IsOn == Other.IsOn; }
    };
    using Cells = QList<std::shared_ptr<CellData>>;
    static Cells CellsOf(const QStringList &Names); // all off

    static UISearchPicker *Load(const QString &Title, const Cells &Data, bool SupportSelectAll = true,
                                bool Multiselect = true, bool AllowSwitchOff = true);

    std::function<void()> OnValueChanged; // somebody chose; not for each chip of "select all"

    QList<int> GetSelectedChild() const;              // the seqs of those that are on
    void SetActiveChildren(const QList<int> &Childs); // switches all others off and hides them
    void ActiveAllChild();
    void Reset(); // all off, and folded as at first
    bool Apply(); // writes the choices into the cells; whether that changed any

    void FixSize() override;

protected:
    void onCreate() override;
    void onStart() override;
    void onLateFrame() override;
    void onDestroy() override;

private:
    struct Choice {
        std::shared_ptr<CellData> cell;
        bool isOn;
        bool allowed = true;
    };
    struct Chip {
        UISearchItem *item = nullptr; // once it is needed
        int place = -1;               // in m_shown
    };

    void setOn(Choice &choice, bool on);
    void onTap(Choice &choice, bool on);
    void setAllOn(bool on);
    void setOpen(bool open);
    int topRow() const; // that somebody sees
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
    std::vector<Choice *> m_shown; // by their places
    std::vector<Chip> m_chips;     // a choice has the chip of its place, counted round
    QSizeF m_cell;                 // with the gaps behind it
    QPointF m_gap;
    int m_margin = 0;
    int MaxCol = 0;
    bool IsOpen = false;
    bool m_multiselect = true;
    bool m_allowSwitchOff = true; // of the only one that is on
    bool m_selectAll = false;     // what "select all" did last
    int m_listener = 0;
};
