#pragma once

#include "ui/viewerkit/frame/UIStatusBox.h"

class UIBackButton;

namespace Welmar::UI {
class UIPage;
class UIToolbarItemLabel;
} // namespace Welmar::UI

// The frame of an app of the viewer's family: titles with the way back, pages, toolbar.
class UIMain : public UIFrame {
    Q_OBJECT
    Q_PROPERTY(Node *viewer MEMBER s_ViewerRT)
    Q_PROPERTY(Node *toolbar MEMBER s_ToolbarContainerRT)
    Q_PROPERTY(Node *secondShield MEMBER s_SShield)
    Q_PROPERTY(Node *progress MEMBER s_Progress)
    Q_PROPERTY(Node *info MEMBER s_StatusBarInfo)

public:
    void AddUIPage(Welmar::UI::UIPage *Page);
    void AddToolbarItem(Welmar::UI::UIToolbarItemLabel *Item); // the marker stands at the one that is on

    ::UIStatusBox *UIStatusBox() const { return node()->componentBelow<::UIStatusBox>(); }
    QString StatusBarInfo() const; // a line below the titles, as long as there is one
    void SetStatusBarInfo(const QString &text);

    bool VisibleBackBTN() const;
    void SetVisibleBackBTN(bool visible);
    std::function<void()> OnClick_BackBTN;

    double ProgressTop() const { return s_Progress->anchorMax().x(); }
    void SetProgressTop(double progress); // at 0 and 1 the line is hidden

    // One more shield, for whoever needs the whole app to wait.
    bool SShield() const { return s_SShield->active(); }
    void SetSShield(bool on) { s_SShield->setActive(on); }

protected:
    void onCreate() override;

private:
    UIBackButton *m_BackBTN() const;
    void mark(Welmar::UI::UIToolbarItemLabel *item);

    Node *s_ViewerRT = nullptr;
    Node *s_ToolbarContainerRT = nullptr;
    Node *s_SShield = nullptr;
    Node *s_Progress = nullptr;
    Node *s_StatusBarInfo = nullptr;
    Ref<Node> ToolbarHighlightRT;
};
