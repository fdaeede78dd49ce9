#pragma once

#include "bimkit/kit/FADE.h"
#include "bimkit/kit/ui_insert_point.h"
#include "bimkit/pages/ui_page.h"
#include "bimkit/panel/ui_little_anim_arrow.h"
#include "bimkit/panel/ui_little_group.h"
#include "bimkit/panel/ui_little_text.h"
#include "bimkit/panel/ui_panel_bottom.h"
#include "bimkit/panel/ui_panel_head.h"

namespace ui_corvane {

// A panel at the side of the viewer that slides in and out. It has a head and a strip of pages, and shows the
// last one. It is part of a scene's template.
class ui_panel : public ui_insert_point, public I_ui_fade_behaviour {
    Q_OBJECT
    Q_PROPERTY(Node *headPlace MEMBER INSERT_POINT_HEAD)
    Q_PROPERTY(Node *shadow MEMBER m_shadow)
    Q_PROPERTY(Node *point MEMBER MpPoint)
    Q_PROPERTY(ui_corvane::ui_little_group *littleGroup READ LittleGroup WRITE setLittleGroup)
    Q_PROPERTY(double animSpeed MEMBER Anim_Speed)
    Q_PROPERTY(QPointF dismissDirection MEMBER Dismiss_Direction)
    Q_PROPERTY(bool hidden MEMBER m_startsHidden)

public:
    enum class HEAD_STYLE {
        text_close,
        close_text,
        btn_text,
        text_btn,
        icon_text_btn,
        text_arrow,
        icon_text,
        arrow_icon_text
    };
    enum class FADE_IN_PAGE { none, right_to_left, left_to_right }; // how the strip moves to a new page

    // Raised by the sliding animations.
    Event<> OnStart_FadeIn, OnUpdate_FadeIn, OnComplete_FadeIn;
    Event<> OnStart_FadeOut, OnUpdate_FadeOut, OnComplete_FadeOut;
    // Raised by the head: by its button (also after the panel has slid out), the row and the arrow.
    Event<> OnStart_ClickHeadBTN, OnComplete_ClickHeadBTN, OnClick_HeadPanelBTN, OnClick_HeadArrowBTN;
    void RemoveAllListeners() override; // keeps the listeners of the arrow

    void FadeIn(const std::function<void()> &OnComplete = {}) override;
    void FadeOut() override;
    void OnClick_HeadBTN();

    bool AddChild(ui_bim *Page) override;
    bool DestroyChild(ui_page *Page);
    bool DestroyChild(const QString &ui_id) override;
    void DestroyAllContentChild() override;
    QStringList L_page() const; // ids of the pages, in the order in which they were added
    void SetFadeInPage(FADE_IN_PAGE way);

    void SetHeadStyle(HEAD_STYLE style);
    ui_panel_head *HeadTitle() const { return m_headTitle.get(); }
    bool OpenSecretBTN() const { return m_openSecret; }
    void SetOpenSecretBTN(bool open); // shows the row that logs out
    void SetEnableTail(bool enable);  // shows an area below the pages
    bool AddChild_Tail(ui_item *Child);
    QColor BackgroundColor() const;
    void SetBackgroundColor(const QColor &color);
    // The end of the line that leads to the component in the 3D view.
    Node *MpPointRT() const { return MpPoint; }

    // Widgets around the pages; null if there are none. Setting null destroys the previous one.
    ui_little_group *LittleGroup() const { return m_littleGroup.get(); } // defined in the scene's template
    ui_little_text *LittleText() const { return m_littleText.get(); }
    void SetLittleText(ui_little_text *text) { keep(m_littleText, text); }
    ui_little_anim_arrow *LittleArrow() const { return m_littleArrow.get(); }
    void SetLittleArrow(ui_little_anim_arrow *arrow) { keep(m_littleArrow, arrow); }
    ui_page_head *LogoutBTN() const { return m_logout.get(); }
    void SetLogoutBTN(ui_page_head *row) { keep(m_logout, row); }
    ui_panel_bottom *Bottom() const { return m_bottom.get(); }
    void SetBottom(ui_panel_bottom *bar);

    struct Attribute : ui_insert_point::Attribute {
        using Panel = ui_panel;
        using Listener = std::function<void()>;
        static AttributeOption FadeInPage(FADE_IN_PAGE way) { return {67, &Panel::SetFadeInPage, way}; }
        static AttributeOption HeadStyle(HEAD_STYLE style) { return {68, &Panel::SetHeadStyle, style}; }
        static AttributeOption OnComplete_ClickHeadBTN(const Listener &Action)
        {
            return {69, &Panel::OnComplete_ClickHeadBTN, Action};
        }
        static AttributeOption OnStart_ClickHeadBTN(const Listener &Action)
        {
            return {70, &Panel::OnStart_ClickHeadBTN, Action};
        }
        static AttributeOption OnClick_HeadPanelBTN(const Listener &Action)
        {
            return {71, &Panel::OnClick_HeadPanelBTN, Action};
        }
        static AttributeOption OpenSecretBTN(bool open) { return {72, &Panel::SetOpenSecretBTN, open}; }
        static AttributeOption OnStart_FadeIn(const Listener &Action)
        {
            return {73, &Panel::OnStart_FadeIn, Action};
        }
        static AttributeOption OnComplete_FadeIn(const Listener &Action)
        {
            return {74, &Panel::OnComplete_FadeIn, Action};
        }
        static AttributeOption OnStart_FadeOut(const Listener &Action)
        {
            return {75, &Panel::OnStart_FadeOut, Action};
        }
        static AttributeOption OnComplete_FadeOut(const Listener &Action)
        {
            return {76, &Panel::OnComplete_FadeOut, Action};
        }
        static AttributeOption BackgroundColor(const QColor &color)
        {
            return {77, &Panel::SetBackgroundColor, color};
        }
        static AttributeOption OnClick_HeadArrowBTN(const Listener &Action)
        {
            return {78, &Panel::OnClick_HeadArrowBTN, Action};
        }
        static AttributeOption OnUpdate_FadeIn(const Listener &Action)
        {
            return {79, &Panel::OnUpdate_FadeIn, Action};
        }
        static AttributeOption OnUpdate_FadeOut(const Listener &Action)
        {
            return {80, &Panel::OnUpdate_FadeOut, Action};
        }
        static AttributeOption EnableTail(bool enable) { return {81, &Panel::SetEnableTail, enable}; }
    };

protected:
    void onCreate() override;

private:
    void setLittleGroup(ui_little_group *group) { m_littleGroup = group; }
    template<class Widget> static void keep(Ref<Widget> &kept, Widget *widget)
    {
        if (kept && !widget)
            kept->DestroyImmediateSelf(true);
        kept = widget;
    }

    double away() const; // the position outside of the view
    void slide(double to, const Event<> &onUpdate, const std::function<void()> &done);

    Node *main() const { return ViewPortTransform->children().constFirst(); }
    Node *strip() const { return main()->child("Container"); }
    double placeOf(qsizetype page) const; // the strip's position that shows this page
    void arrangePages() const;
    void slideStrip(qsizetype page, const std::function<void()> &done);
    void hidePageBefore() const;
    void fitPages(); // above the tail

    Node *INSERT_POINT_HEAD = nullptr, *m_shadow = nullptr, *MpPoint = nullptr;
    Ref<ui_panel_head> m_headTitle;
    Ref<ui_little_group> m_littleGroup;
    Ref<ui_little_text> m_littleText;
    Ref<ui_little_anim_arrow> m_littleArrow;
    Ref<ui_page_head> m_logout;
    Ref<ui_panel_bottom> m_bottom;
    Ref<Node> m_tail;
    Ref<ui_page> m_leaving;
    FADE_IN_PAGE m_fadeInPage = FADE_IN_PAGE::none;
    QPointF Original_Point, Dismiss_Direction{1, 0};
    double Anim_Speed = 0.2;
    bool m_startsHidden = false;
    bool m_openSecret = false;
};

} // namespace ui_corvane
