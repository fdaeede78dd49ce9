#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/input/Button.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

// The header of a region, with the titles of its open views, the button for going back or the side menu, and
// buttons that pages add by key.
class UIStatusButtonGroup : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *titleContainerRT MEMBER m_titleContainerRT)
    Q_PROPERTY(Node *buttonGroupRT MEMBER m_buttonGroupRT)
    Q_PROPERTY(Button *backBTN MEMBER m_backBTN)
    Q_PROPERTY(Button *menuBTN MEMBER m_menuBTN)

public:
    static constexpr double Duration = 0.2; // seconds of a title's animation

    // OnClick_BackBTN is called at every step back, before the action of the view.
    static UIStatusButtonGroup *Load(const QString &HierarchyName, std::function<void()> OnClick_BackBTN,
                                     std::function<void()> OnClick_MenuBTN = {});

    // The back button. Each open view has an action, and the last one is called first.
    void ShowBackButton(bool Visible, std::function<void()> OnClick = {});
    void OnClick_BackButton();
    // Lets the topmost view ask the user before it closes. It must call `goBack` to continue.
    void AskBefore(std::function<void(const std::function<void()> &goBack)> ask);
    int Depth() const { return int(m_backActions.size()); } // number of open views
    bool IsRoot() const { return Depth() == 0; }
    void SetVisible_MenuBTN(bool Visible) { m_menuBTN->node()->setActive(Visible); }

    // Titles.
    void AddTitle(const QString &Title);
    void RemoveLastTitle();
    int TitleCount() const { return int(m_titles.size()); }
    Node *TitleContainerRT() const { return m_titleContainerRT; }

    // Buttons. Unknown keys are ignored. A null key stands for no button.
    void AddChild(const QString &Key, UIStatusBarItem *Child); // destroyed if the key is in use
    bool CheckButton(const QString &Key) const { return m_buttons.contains(Key); }
    UIStatusBarItem *GetButton(const QString &Key) const { return m_buttons.value(Key); }
    QStringList ButtonKeys() const { return m_buttons.keys(); }
    void ShowButton(const QString &Key, bool SetAsFirstSibling = false, bool DeactiveOther = false,
                    bool RemoveOther = false);
    void ShowButtons(const QStringList &Keys, bool DeactiveOther = false, bool RemoveOther = false);
    void RemoveButtons(const QStringList &Keys);
    void RemoveButtonsWithout(const QStringList &Keys);

    // The buttons and their visibility, to restore them when the user goes back.
    using Buttons = QHash<QString, bool>;
    Buttons ButtonStates() const;
    void Restore(const Buttons &states); // removes buttons that were added since

    void Clear(); // resets the header

protected:
    void onEnable() override;
    void onDisable() override;

private:
    void finishSlides();
    void showOnly(const QStringList &keys, bool DeactiveOther, bool RemoveOther);

    Subscription m_backKey;
    std::function<void()> m_onBack;
    QList<std::function<void()>> m_backActions;
    QHash<int, std::function<void(const std::function<void()> &)>> m_questions; // by depth of the view
    QList<Node *> m_titles;
    TextMap<UIStatusBarItem *> m_buttons;
    Node *m_titleContainerRT = nullptr;
    Node *m_buttonGroupRT = nullptr;
    Button *m_backBTN = nullptr;
    Button *m_menuBTN = nullptr;
};
