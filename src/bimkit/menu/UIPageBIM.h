#pragma once

#include "platform/input/ScrollView.h"
#include "ui/viewerkit/IUIPage.h"

// A page of the viewer's menu: a title, scrolling rows, and a button that returns to the parent page.
class UIPageBIM : public Welmar::UI::UIBase, public IUIPage {
    Q_OBJECT
    Q_PROPERTY(Node *head MEMBER s_HeadTXT)
    Q_PROPERTY(Node *back MEMBER s_BackBTN)
    Q_PROPERTY(Node *backBox MEMBER s_BackBox)
    Q_PROPERTY(Node *body MEMBER s_BodySR)
    Q_PROPERTY(Node *container MEMBER s_ContainerRT)

public:
    enum class FadeEnum {
        FadeIn_LeftToRight,
        FadeIn_RightToLeft,
        FadeIn,
        FadeOut_LeftToRight,
        FadeOut_RightToLeft,
        FadeOut
    };
    static constexpr double AnimTime = 0.2; // seconds of each sliding animation

    // A page without a parent is the root and has no back button.
    static UIPageBIM *Load(const QString &HeadTXT, UIPageBIM *Parent, ScrollView::Movement MovementType);

    Ref<UIPageBIM> Parent;
    std::function<void()> OnFadeOut; // called after the page has slid out

    bool IsVisible() const { return m_isVisible; }
    void SetFade(FadeEnum fade); // touches are ignored during the animation

    ScrollView::Movement MovementType() const { return scroll()->movement(); }
    void SetMovementType(ScrollView::Movement movement) { scroll()->setMovement(movement); }
    bool ShowBackBTN() const { return m_ShowBackBTN; }
    void SetShowBackBTN(bool show);
    void OnClick_BackBTN();

protected:
    void onCreate() override;
    void onDestroy() override;
    Node *rows() const override { return s_ContainerRT; }

private:
    ScrollView *scroll() const { return s_BodySR->component<ScrollView>(); }
    void slide(double from, double to);
    void arrive();
    void leave();
    void setSliding(bool sliding);

    Node *s_HeadTXT = nullptr, *s_BackBTN = nullptr, *s_BackBox = nullptr;
    Node *s_BodySR = nullptr, *s_ContainerRT = nullptr;
    bool m_isVisible = false;
    bool m_ShowBackBTN = false;
    bool m_sliding = false;
    static inline int s_sliding = 0; // number of pages that are being animated
};
