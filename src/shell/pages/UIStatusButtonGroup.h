#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/input/Button.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

// The header bar of a region: the titles of its open views, the way back or the side menu, and the buttons
// that pages put there by key.
class UIStatusButtonGroup : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *titleContainerRT MEMBER m_titleContainerRT)
    Q_PROPERTY(Node *buttonGroupRT MEMBER m_buttonGroupRT)
    Q_PROPERTY(Button *backBTN MEMBER m_backBTN)
    Q_PROPERTY(Button *menuBTN MEMBER m_menuBTN)

public:
    static constexpr double Duration = 0.2; // of a title's slide

    // What is given for the back button runs at every step back, before the view's own action.
    static UIStatusButtonGroup *Load(const QString &HierarchyName, std::function<void()> OnClick_BackBTN,
                                     std::function<void()> OnClick_MenuBTN = {});

    // The way back. Each open view has one action, the last one on top.
    void ShowBackButton(bool Visible, std::function<void()> OnClick = {});
    void OnClick_BackButton();
    // A tap on it asks the view on top first, which goes back by what it is given.
    void AskBefore(std::function<void(const std::function<void()> &goBack)> ask);
    int Depth() const { return int(m_backActions.size()); } // how many views are open
    bool IsRoot() const { return Depth() == 0; }
    void SetVisible_MenuBTN(bool Visible) { m_menuBTN->node()->setActive(Visible); }

    // Titles.
    void AddTitle(const QString &Title);
    void RemoveLastTitle();
    int TitleCount() const { return int(m_titles.size()); }
    Node *TitleContainerRT() const { return m_titleContainerRT; }

    // Buttons. An unknown key is ignored; a null one stands for none.
    void AddChild(const QString &Key, UIStatusBarItem *Child); // destroyed if the key is taken
    bool CheckButton(const QString &Key) const { return m_buttons.contains(Key); }
    UIStatusBarItem *GetButton(const QString &Key) const { return m_buttons.value(Key); }
    QStringList ButtonKeys() const { return m_buttons.keys(); }
    void ShowButton(const QString &Key, bool SetAsFirstSibling = false, bool DeactiveOther = false,
                    bool RemoveOther = false);
    void ShowButtons(const QStringList &Keys, bool DeactiveOther = false, bool RemoveOther = false);
    void RemoveButtons(const QStringList &Keys);
    void RemoveButtonsWithout(const QStringList &Keys);

    // For the way back: which buttons there are, and which of them are shown.
    using Buttons = QHash<QString, bool>;
    Buttons ButtonStates() const;
    void Restore(const Buttons &states); // those that came since go

    void Clear(); // as it was made

private:
    void finishSlides();
    void showOnly(const QStringList &keys, bool DeactiveOther, bool RemoveOther);

    std::function<void()> m_onBack;
    QList<std::function<void()>> m_backActions;
    QHash<int, std::function<void(const std::function<void()> &)>> m_questions; // by the depth of their views
    QList<Node *> m_titles;
    TextMap<UIStatusBarItem *> m_buttons;
    Node *m_titleContainerRT = nullptr;
    Node *m_buttonGroupRT = nullptr;
    Button *m_backBTN = nullptr;
    Button *m_menuBTN = nullptr;
};
