#pragma once

#include "platform/rect/VerticalLayoutGroup.h"
#include "ui/viewerkit/IUIPage.h"
#include "ui/viewerkit/bars/UIControllBar.h"
#include "ui/viewerkit/bars/UIControllBottom.h"
#include "ui/viewerkit/page/UIFrame.h"
#include "ui/viewerkit/page/UIGotoCtrl.h"
#include "ui/viewerkit/page/UIHourglass.h"
#include "ui/viewerkit/page/UIScrollRect.h"

namespace Welmar::UI {

// A page of rows that scrolls. It can have several contents, of which one is shown, and around them a bar
// above that gives way while one reads on, a bar below, pull to refresh, and the way to both ends of a long
// content. UIMain shows it.
class UIPage : public UIBase, public IUIPage {
    Q_OBJECT
    Q_CLASSINFO("InTemplates", "WelmarUIPage")
    Q_PROPERTY(UIScrollRect *scroll MEMBER m_scroll)

public:
    enum class FadeEnum {
        FadeIn_ToLeft,
        FadeIn_ToRight,
        FadeOut_ToLeft,
        FadeOut_ToRight,
        FadeInWithoutMove,
        FadeOutWithoutMove
    };
    static constexpr double FadeTime = 0.3; // seconds

    Ref<UIFrame> g_UIMain; // takes no touches while the page moves
    void SetFade(FadeEnum fade);

    std::function<void()> OnStart;
    QString StatusTXT; // these three are the owner's
    Ref<UIPage> ParentPage, ChildPage;

    CanvasGroup *CG() const { return node()->component<CanvasGroup>(); }
    UIScrollRect *SR() const { return m_scroll; }
    Node *RT() const { return node(); }

    // Rows go into the content that is shown; at first it is "default".
    void SetContent(const QString &ContentID);
    VerticalLayoutGroup *VLG() const { return rows()->component<VerticalLayoutGroup>(); }
    float Spacing() const { return m_spacing; }
    void SetSpacing(float points);
    bool ChildControlSizeHeight() const { return VLG()->controlHeight(); }
    void SetChildControlSizeHeight(bool control) { VLG()->setControlHeight(control); }

    ScrollView::Movement MovementType() const { return m_scroll->movement(); }
    void SetMovementType(ScrollView::Movement movement) { m_scroll->setMovement(movement); }
    bool Vertical() const { return m_scroll->scrolls(Axis::Y); }
    void SetVertical(bool vertical) { m_scroll->setProperty("vertical", vertical); }
    bool MaskOn() const { return node()->clip(); }
    void SetMaskOn(bool on) { node()->setClip(on); }
    void StopMovement() { m_scroll->stop(); }
    void SetOnDrag_Back(decltype(UIScrollRect::OnDrag_Back) handler)
    {
        m_scroll->OnDrag_Back = std::move(handler);
    }

    int ControllBarRow = 1; // of 44 points; before the bar comes
    bool SupportControllBar() const { return bool(m_bar); }
    void SetSupportControllBar(bool support);
    UIControllBar *ControllBar() const { return m_bar.get(); }

    bool SupportControllBottom() const { return bool(m_bottom); }
    void SetSupportControllBottom(bool support);
    UIControllBottom *ControllBottom() const { return m_bottom.get(); }

    bool SupportHourglass() const { return bool(m_hourglass); }
    void SetSupportHourglass(bool support);
    UIHourglass *Hourglass() const { return m_hourglass.get(); }
    bool Loading() const;
    void SetLoading(bool loading);
    std::function<void(bool)> OnLoading; // it begins, also by a full pull, or ends

    bool SupportGoto() const { return m_supportGoto; } // more than three screens of rows

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;
    Node *rows() const override { return m_scroll->content(); }

private:
    void shield(bool on);
    void arrive(bool in);
    void showBar(bool show);
    void pull();
    void showLoading(bool loading);
    void watch(const Node *sized);
    void offerGoto();
    void placeGoto();
    void showGoto(bool moving);

    UIScrollRect *m_scroll = nullptr;
    float m_spacing = 0;
    bool m_fading = false;
    bool m_supportGoto = false;
    QMap<QString, Node *> m_Contents;
    Ref<UIControllBar> m_bar;
    Ref<UIControllBottom> m_bottom;
    Ref<UIHourglass> m_hourglass;
    Ref<UIGotoCtrl> m_Goto;
};

} // namespace Welmar::UI
