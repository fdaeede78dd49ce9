/*
 * Slides a panel between Original_Point and away(), and runs a strip of pages that lie side by
 * side. Adding a page lays out the strip and slides to the new one; destroying the last page
 * slides back first and deletes it when the slide has ended. Code that changes the pages first
 * completes a running strip animation, as its callback may hide or destroy a page. Bar and tail
 * take room from the bottom through fitPages, and SetHeadStyle swaps the head while the panel's
 * own events stay.
 */
#include "bimkit/panel/ui_panel.h"

#include "bimkit/kit/ui_helper.h"
#include "bimkit/panel/ui_panel_head_arrow.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/WelmarUtility.h"

using namespace ui_corvane;

static constexpr double logoutHeight = 80;
static constexpr double PageAnimTime = 0.2;

QMap<QString, ui_panel *> ui_bim::FindAllPanel()
{
    QMap<QString, ui_panel *> panels;
    for (const auto &[ui_id, widget] : LibID.asKeyValueRange()) {
        if (auto *panel = dynamic_cast<ui_panel *>(widget))
            panels[ui_id] = panel;
    }
    return panels;
}

void ui_panel::onCreate()
{
    // Read before the panel is moved, since away() counts from it.
    Original_Point = node()->anchoredPosition();
    SetHeadStyle(HEAD_STYLE::text_close);
    connect(strip(), &QQuickItem::widthChanged, this, &ui_panel::arrangePages);
    if (!m_startsHidden)
        return;
    node()->setAnchoredPosition({away(), Original_Point.y()});
    SetIsVisible(false);
    Fade = FADE::FadeOutDone;
}

void ui_panel::RemoveAllListeners()
{
    for (Event<> *event : {&OnStart_FadeIn, &OnComplete_FadeIn, &OnStart_FadeOut, &OnComplete_FadeOut,
                           &OnComplete_ClickHeadBTN, &OnStart_ClickHeadBTN, &OnClick_HeadPanelBTN,
                           &OnUpdate_FadeOut, &OnUpdate_FadeIn})
        event->clear();
    for (ui_bim *widget : std::initializer_list<ui_bim *>{LittleArrow(), LittleText(), LogoutBTN()}) {
        if (widget)
            widget->RemoveAllListeners();
    }
}

// With x 0 and a width of 300, direction 1 gives 300 and direction -1 gives -300.
double ui_panel::away() const { return Original_Point.x() + node()->sizeDelta().x() * Dismiss_Direction.x(); }

void ui_panel::slide(double to, const Event<> &onUpdate, const std::function<void()> &done)
{
    // onUpdate is held by reference until the tween ends, so it must be a lasting event such as a
    // member. Starting at the present place lets a fade that interrupts another go on without a
    // jump.
    Tweens::run(node(), "position", {.seconds = Anim_Speed, .done = done},
                [this, &onUpdate, to, from = node()->anchoredPosition()](double way) {
                    node()->setAnchoredPosition({from.x() + (to - from.x()) * way, from.y()});
                    onUpdate.raise();
                });
}

void ui_panel::FadeIn(const std::function<void()> &OnComplete)
{
    Fade = FADE::FadeIn;
    OnStart_FadeIn.raise();
    SetIsVisible(true);
    SetInteractable(false);
    slide(Original_Point.x(), OnUpdate_FadeIn, [this, OnComplete] {
        Fade = FADE::FadeInDone;
        SetInteractable(true);
        if (OnComplete)
            OnComplete();
        OnComplete_FadeIn.raise();
    });
}

void ui_panel::FadeOut()
{
    Fade = FADE::FadeOut;
    OnStart_FadeOut.raise();
    SetInteractable(false);
    slide(away(), OnUpdate_FadeOut, [this] {
        Fade = FADE::FadeOutDone;
        SetIsVisible(false);
        OnComplete_ClickHeadBTN.raise();
        OnComplete_FadeOut.raise();
    });
}

void ui_panel::OnClick_HeadBTN()
{
    // OnStart_FadeOut is thus raised before OnStart_ClickHeadBTN.
    FadeOut();
    OnStart_ClickHeadBTN.raise();
}

QStringList ui_panel::L_page() const
{
    QStringList ids;
    for (const Node *page : strip()->children())
        ids << page->component<ui_bim>()->ui_id;
    return ids;
}

void ui_panel::SetFadeInPage(FADE_IN_PAGE way)
{
    // The sign in placeOf depends on the way, so the pages must be laid out again.
    if (std::exchange(m_fadeInPage, way) != way)
        arrangePages();
}

double ui_panel::placeOf(qsizetype page) const
{
    // With a width of 300, page 2 gives 600 for left_to_right and -600 otherwise. Page -1, which
    // comes up when the strip is empty or its sole page leaves, counts as 0.
    const double width = strip()->width() * double(std::max<qsizetype>(page, 0));
    return m_fadeInPage == FADE_IN_PAGE::left_to_right ? width : -width;
}

// Places the pages side by side, each with the size of the strip.
void ui_panel::arrangePages() const
{
    Tweens::complete(strip(), "position"); // a running animation would end at the former place
    const QList<Node *> &pages = strip()->children();
    // Page and strip have opposite offsets, so page 2 at 600 comes into view when the strip is at
    // -600.
    for (qsizetype i = 0; i < pages.size(); ++i)
        pages[i]->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {-placeOf(i), 0}, {0, 0});
    strip()->setAnchoredPosition({placeOf(pages.size() - 1), 0});
}

void ui_panel::slideStrip(qsizetype page, const std::function<void()> &done)
{
    SetInteractable(false);
    const auto arrived = [this, done] {
        SetInteractable(true);
        done();
    };
    // Without an animation, done runs before this method returns.
    if (m_fadeInPage == FADE_IN_PAGE::none) {
        strip()->setAnchoredPosition({placeOf(page), 0});
        return arrived();
    }
    Tweens::move(strip(), {placeOf(page), 0},
                 {.seconds = PageAnimTime, .ease = QEasingCurve::InExpo, .done = arrived});
}

bool ui_panel::AddChild(ui_bim *Page)
{
    // A page with a known id is destroyed, so the caller must not use Page after false.
    if (LibID.contains(Page->ui_id)) {
        Debug2::LogWarning("Page.ui_id = " + Page->ui_id + "重複!");
        Page->DestroyImmediateSelf(false);
        return false;
    }
    Tweens::complete(strip(), "position"); // end the animation of a page that is sliding out
    // arrangePages jumps to the last page; putting the former place back lets the slide start from
    // the page in view.
    const QPointF place = strip()->anchoredPosition();
    Insert(Page, strip());
    arrangePages();
    strip()->setAnchoredPosition(place);
    slideStrip(strip()->children().size() - 1, [this] { hidePageBefore(); });
    return true;
}

// Runs once the new page has arrived; the one before it stays in the strip and is only made
// invisible.
void ui_panel::hidePageBefore() const
{
    const QList<Node *> &pages = strip()->children();
    if (pages.size() > 1)
        pages[pages.size() - 2]->component<ui_bim>()->SetIsVisible(false);
}

bool ui_panel::DestroyChild(ui_page *Page)
{
    if (!Page || !LibID.contains(Page->ui_id))
        return false;
    // Comes before Tweens::complete, which would finish the slide and destroy the Page that is
    // used below.
    if (m_leaving == Page)
        return true;
    Tweens::complete(strip(), "position");
    const QList<Node *> &pages = strip()->children();
    if (Page->node() != pages.value(pages.size() - 1)) { // it isn't visible
        Page->DestroyImmediateSelf(true);
        arrangePages();
        return true;
    }
    // It must be visible while it slides back into view.
    if (pages.size() > 1)
        pages[pages.size() - 2]->component<ui_bim>()->SetIsVisible(true);
    // Set first, because without an animation the callback below runs within slideStrip.
    m_leaving = Page;
    slideStrip(pages.size() - 2, [this] {
        if (m_leaving)
            m_leaving->DestroyImmediateSelf(true);
    });
    return true;
}

bool ui_panel::DestroyChild(const QString &ui_id)
{
    auto *page = Find<ui_page>(ui_id);
    // The id alone isn't enough: the page must also lie in this panel's strip.
    return page && strip()->isAncestorOf(page->node()) && DestroyChild(page);
}

void ui_panel::DestroyAllContentChild()
{
    Tweens::complete(strip(), "position");
    _DestroyAllContentChild(strip());
    if (m_tail)
        _DestroyAllContentChild(m_tail.get());
    if (LittleGroup())
        LittleGroup()->DestroyAllContentChild();
}

void ui_panel::SetHeadStyle(HEAD_STYLE style)
{
    Welmar::Utility::DestroyImmediateAllChild(INSERT_POINT_HEAD);
    // The number is the position in HEAD_STYLE, 0 for text_close and 7 for arrow_icon_text, so the
    // enum's order has to match the names.
    const QString name = "ui_panel_head_style_" + QString::number(int(style));
    Node *head = ui_helper::Load("ui_panel/" + name);
    head->setObjectName(name);
    head->setParentNode(INSERT_POINT_HEAD);
    HeadText = head->componentBelow<ui_fix_text>();
    showHead();

    m_headTitle = head->component<ui_panel_head>();
    if (m_headTitle->HeadBTN)
        m_headTitle->HeadBTN->onClick.add([this] { OnClick_HeadBTN(); });
    m_headTitle->OnClick.add([this](ui_item *) { OnClick_HeadPanelBTN.raise(); });
    if (auto *arrow = dynamic_cast<ui_panel_head_arrow *>(m_headTitle.get()))
        arrow->OnClick_ArrowBTN.add([this] { OnClick_HeadArrowBTN.raise(); });
}

void ui_panel::SetOpenSecretBTN(bool open)
{
    m_openSecret = open;
    if (LogoutBTN())
        LogoutBTN()->SetIsVisible(open);
    SetInteractable(false);
    // Starts from the present offset, so a change halfway has no jump; opening lowers the top by
    // 80 and closing brings it back to 0.
    const double from = main()->offsetMax().y(), to = open ? -logoutHeight : 0;
    Tweens::run(main(), "top",
                {.seconds = 0.25, .ease = QEasingCurve::OutQuart, .done = [this] { SetInteractable(true); }},
                [this, from, to](double way) { main()->setOffsetMax({0, from + (to - from) * way}); });
}

void ui_panel::SetBottom(ui_panel_bottom *bar)
{
    keep(m_bottom, bar);
    if (bar) {
        bar->node()->setParentNode(node());
        connect(bar->node(), &QQuickItem::heightChanged, this, &ui_panel::fitPages);
    }
    fitPages();
}

void ui_panel::SetEnableTail(bool enable)
{
    if (enable == bool(m_tail))
        return;
    if (enable) {
        m_tail = ui_helper::Load("ui_panel/Tail");
        m_tail->setObjectName("Tail");
        m_tail->setParentNode(node());
        connect(m_tail.get(), &QQuickItem::heightChanged, this, &ui_panel::fitPages);
    } else {
        m_tail->destroyNow();
    }
    fitPages();
}

bool ui_panel::AddChild_Tail(ui_item *Child)
{
    // Unlike in AddChild, a Child refused for its id or for want of a tail isn't destroyed and
    // stays with the caller.
    return m_tail && !LibID.contains(Child->ui_id) && Insert(Child, m_tail.get());
}

void ui_panel::fitPages()
{
    const double bar = Bottom() ? Bottom()->Height() : 0;
    if (m_tail)
        m_tail->setAnchoredPosition({0, bar});
    // With a bar of 50 and a tail of 30, the tail sits at 50 and the pages end 80 above the
    // bottom.
    const double below = bar + (m_tail ? m_tail->height() : 0);
    ViewPortTransform->setOffsetMin({ViewPortTransform->offsetMin().x(), below});
}

QColor ui_panel::BackgroundColor() const { return Graphics::color(m_shadow); }
void ui_panel::SetBackgroundColor(const QColor &color) { Graphics::setColor(m_shadow, color); }
