#pragma once

#include "bimkit/menu/ArrowAnim.h"
#include "bimkit/menu/PageNameEnum.h"
#include "bimkit/menu/UIPageBIM.h"

// The viewer's menu. It slides in from the left and shows the topmost of its pages.
class UILeftPanel : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *panel MEMBER s_PanelRT)
    Q_PROPERTY(Node *hide MEMBER s_HideBTN)
    Q_PROPERTY(ArrowAnim *arrow MEMBER s_ArrowAnim)
    Q_PROPERTY(Node *head MEMBER s_HeadTXT)
    Q_PROPERTY(Node *pages MEMBER s_PageContainerRT)

public:
    enum class FadeEnum { FadeIn, FadeOut };
    using PageNameEnum = ::PageNameEnum;

    static inline float WidthPX = 0; // of the menu, in pixels

    static UILeftPanel *Load(const QString &HeadText, FadeEnum Fade);

    FadeEnum Fade() const { return m_Fade; }
    void SetFade(FadeEnum fade);

    // Opens a page above its parent. Other pages above that parent are closed.
    void AddPage(UIPageBIM *Page);
    void Clear_ChildPage(); // returns to the main menu without an animation

protected:
    void onStart() override;

private:
    UIPageBIM *current() const;
    static UIPageBIM *drop(UIPageBIM *page); // closes a page and returns its parent

    Node *s_PanelRT = nullptr, *s_HideBTN = nullptr, *s_HeadTXT = nullptr, *s_PageContainerRT = nullptr;
    ArrowAnim *s_ArrowAnim = nullptr;
    FadeEnum m_Fade = FadeEnum::FadeOut;
};
