#pragma once

#include "planned/ui/bars/UIControllBar.h"
#include "planned/ui/bars/UIControllBottom.h"
#include "planned/ui/page/UIFrame.h"
#include "planned/ui/page/UIGotoCtrl.h"
#include "planned/ui/page/UIHourglass.h"
#include "planned/ui/page/UIScrollRect.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "ui/viewerkit/IUIPage.h"

namespace Welmar::UI {

// A scrolling page of rows for UIMain. It can have several contents, one of which is visible. Optional parts
// are a bar at the top that hides while scrolling down, a bar at the bottom, and pull to refresh. Long pages
// have buttons to scroll to both ends.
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

    Ref<UIFrame> g_UIMain; // blocks touches while the page moves
    void SetFade(FadeEnum fade);

    std::function<void()> OnStart;
    QString StatusTXT; // for use by the owner, like the two pages
    Ref<UIPage> ParentPage, ChildPage;

    CanvasGroup *CG() const { return node()->component<CanvasGroup>(); }
    UIScrollRect *SR() const { return m_scroll; }
    Node *RT() const { return node(); }

    // Shows a content, which is created if necessary. New rows are added to the visible content. The initial
    // one is "default".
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

    int ControllBarRow = 1; // number of rows of 44 points; set it before the bar is created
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
    std::function<void(bool)> OnLoading; // called when loading starts, also by a full pull, or ends

    bool SupportGoto() const { return m_supportGoto; } // true if the content is higher than three screens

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
