#pragma once

#include "planned/ui/frame/UIStatusBox.h"

class UIBackButton;

namespace Welmar::UI {
class UIPage;
class UIToolbarItemLabel;
} // namespace Welmar::UI

// The frame of an app with the viewer's widgets: titles with a back button, pages and a toolbar.
class UIMain : public UIFrame {
    Q_OBJECT
    Q_PROPERTY(Node *viewer MEMBER s_ViewerRT)
    Q_PROPERTY(Node *toolbar MEMBER s_ToolbarContainerRT)
    Q_PROPERTY(Node *secondShield MEMBER s_SShield)
    Q_PROPERTY(Node *progress MEMBER s_Progress)
    Q_PROPERTY(Node *info MEMBER s_StatusBarInfo)

public:
    void AddUIPage(Welmar::UI::UIPage *Page);
    void AddToolbarItem(Welmar::UI::UIToolbarItemLabel *Item); // the highlight moves to the selected item

    ::UIStatusBox *UIStatusBox() const { return node()->componentBelow<::UIStatusBox>(); }
    QString StatusBarInfo() const; // a line below the titles; hidden if empty
    void SetStatusBarInfo(const QString &text);

    bool VisibleBackBTN() const;
    void SetVisibleBackBTN(bool visible);
    std::function<void()> OnClick_BackBTN;

    double ProgressTop() const { return s_Progress->anchorMax().x(); }
    void SetProgressTop(double progress); // from 0 to 1; the progress bar is hidden at both ends

    // A second shield, which the app can use to block all touches.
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
