/*
 * Connects the scroll view with the optional parts of a page and moves the page in and out.
 * Scrolling shows or hides the upper bar, places the Goto buttons and, beyond the top, pulls the
 * hourglass. A full pull and SetLoading(true) take the same path: the hourglass starts its
 * animation and its OnAnim leads to showLoading, which makes room and calls OnLoading. The
 * references to the parts also serve as the state: a part is supported while its reference is set.
 */
#include "planned/ui/page/WelmarUIPage.h"

#include "platform/tree/Tweens.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

using Welmar::UI::UIPage;

constexpr float rowHeight = 44; // height of a bar's row in points

void UIPage::onCreate()
{
    // SetContent copies the layout of "default", so it must be registered before any other content
    // is created.
    m_Contents.insert("default", rows());
    watch(m_scroll->node());
    watch(rows());
    m_scroll->onScroll.add([this] { placeGoto(); });
}

void UIPage::onStart()
{
    m_scroll->OnMoveUpToDown = [this] { showBar(true); };
    m_scroll->OnMoveDownToUp = [this] { showBar(false); };
    m_scroll->OnVisible_Handle = [this](bool visible) { showGoto(visible); };
    // Called last, so that the owner finds the handlers of the scroll view in place.
    if (OnStart)
        OnStart();
}

void UIPage::onDestroy()
{
    // If the page goes away in the middle of a fade, arrive() may not come, and the frame would go
    // on blocking touches. A page that isn't fading leaves the shield alone, as another page may
    // have raised it.
    if (m_fading)
        shield(false);
}

void UIPage::SetFade(FadeEnum fade)
{
    const bool in = fade == FadeEnum::FadeIn_ToLeft || fade == FadeEnum::FadeIn_ToRight ||
                    fade == FadeEnum::FadeInWithoutMove;
    // Relies on the order of FadeEnum: the four values with a movement come first.
    const bool moves = fade < FadeEnum::FadeInWithoutMove;
    const bool toLeft = fade == FadeEnum::FadeIn_ToLeft || fade == FadeEnum::FadeOut_ToLeft;
    StopMovement();
    for (const char *former : {"position", "scale"})
        Tweens::kill(node(), former);
    // The page takes no touches until arrive() has shown it.
    CG()->setBlocksRaycasts(false);
    shield(true);
    if (in)
        node()->setActive(true);

    // With a width of 1080, FadeIn_ToLeft moves from 1080 to 0 and FadeOut_ToLeft from 0 to -1080.
    // To the right, the signs are swapped.
    const double y = node()->anchoredPosition().y(), side = toLeft ? node()->width() : -node()->width();
    const double seconds = moves ? FadeTime : FadeTime / 2;
    const float small = 1, large = 1.25;
    node()->setAnchoredPosition({moves && in ? side : 0, y});
    // Without a movement, the page shrinks from 1.25 to 1 when it appears and grows from 1 to 1.25
    // when it disappears.
    node()->setLocalScale({fade == FadeEnum::FadeInWithoutMove ? large : small, small, 1});
    if (moves)
        Tweens::move(node(), {in ? 0 : -side, y}, {.seconds = seconds});
    else
        Tweens::scale(node(), in ? small : large, {.seconds = seconds});
    CG()->fade(in, {.seconds = seconds, .done = [this, in] { arrive(in); }});
}

void UIPage::arrive(bool in)
{
    CG()->setBlocksRaycasts(in);
    // A page that grew while fading out gets its normal size back before it is hidden.
    node()->setLocalScale({1, 1, 1});
    shield(false);
    if (!in)
        node()->setActive(false);
}

void UIPage::shield(bool on)
{
    m_fading = on;
    if (g_UIMain)
        g_UIMain->SetShield(on);
}

void UIPage::SetContent(const QString &ContentID)
{
    if (ContentID.isEmpty())
        return;
    // A reference into the map: a new ID gets a null entry, which the assignment below fills.
    Node *&content = m_Contents[ContentID];
    if (!content) {
        const Node *first = m_Contents["default"];
        const auto *column = first->component<VerticalLayoutGroup>();
        content = Templates::load("UI/UIPage/Content");
        content->setObjectName("Content." + ContentID);
        // Takes the place of the first content among the siblings, so that parts after it stay in
        // front.
        content->setParentNode(m_scroll->node(), first->siblingIndex());
        auto *own = content->component<VerticalLayoutGroup>();
        own->setPaddingLeft(column->paddingLeft());
        own->setPaddingRight(column->paddingRight());
        own->setPaddingTop(column->paddingTop());
        own->setPaddingBottom(column->paddingBottom());
        own->setSpacing(column->spacing());
        watch(content);
    }
    for (Node *each : std::as_const(m_Contents))
        each->setActive(each == content);
    // Must come before offerGoto(), which measures the content that is current in the scroll view.
    m_scroll->setContent(content);
    offerGoto();
    // The former content may have been scrolled down with the bar hidden.
    showBar(true);
}

void UIPage::SetSpacing(float points)
{
    m_spacing = points;
    // Changes the visible content. Contents created later copy the spacing of "default" instead.
    VLG()->setSpacing(double(Extensions::ToPixel(points)));
}

void UIPage::SetSupportControllBar(bool support)
{
    if (support == SupportControllBar())
        return;
    // In points: two rows give 88.
    const float height = support ? rowHeight * float(ControllBarRow) : 0;
    m_scroll->node()->component<Hippo>()->Set({.Top = height});
    m_scroll->Boundary = 0;
    if (!support)
        return m_bar->DestroySelf();
    m_bar = UIUtility::Load<UIControllBar>();
    if (ControllBarRow != 1) {
        m_bar->node()->component<Hippo>()->Set({.Height = height});
        m_bar->Row = ControllBarRow;
    }
    m_bar->node()->setParentNode(node());
    // In pixels, unlike the height above. Scrolling down hides the bar once the page has moved by
    // at least the bar's own height.
    m_scroll->Boundary = m_bar->node()->height();
}

void UIPage::showBar(bool show)
{
    using enum UIControllBar::FadeEnum;
    if (m_bar)
        m_bar->SetFade(show ? FadeIn : FadeOut);
}

void UIPage::SetSupportControllBottom(bool support)
{
    if (support == SupportControllBottom())
        return;
    auto *size = m_scroll->node()->component<Hippo>();
    size->Set({.Bottom = support ? rowHeight : 0});
    if (!support)
        return m_bottom->DestroySelf();
    m_bottom = UIUtility::Load<UIControllBottom>();
    m_bottom->RefHippo = size;
    m_bottom->node()->setParentNode(node());
}

void UIPage::SetSupportHourglass(bool support)
{
    if (support == SupportHourglass())
        return;
    if (!support) {
        // Must come first, while the hourglass and its OnAnim still exist, so that the room above
        // the rows is removed and OnLoading is told about the end.
        SetLoading(false);
        m_scroll->OnDrag_Custom = m_scroll->OnEndDrag_Custom = {};
        return m_hourglass->DestroySelf();
    }
    // The pull is read from a negative offset, which needs a page that can be dragged beyond its
    // top.
    SetMovementType(ScrollView::Elastic);
    m_hourglass = UIUtility::Load<UIHourglass>();
    m_hourglass->node()->setParentNode(m_scroll->node(), 0);
    m_hourglass->OnAnim = [this](bool plays) { showLoading(plays); };
    m_scroll->OnDrag_Custom = [this](Node *) { pull(); };
    m_scroll->OnEndDrag_Custom = [this](Node *) {
        // Below 100, this resets the hourglass and OnLoading isn't called.
        if (!Loading())
            m_hourglass->SetPlayAnim(m_hourglass->Energy() >= 100);
    };
}

// The offset is negative while pulled down: -60 with a height of 120 gives 50. Normal scrolling
// gives negative values, which SetEnergy turns into 0.
void UIPage::pull() { m_hourglass->SetEnergy(-m_scroll->offset().y() / m_hourglass->Height() * 100); }

// While loading, there is room for the hourglass above the rows, and it stays visible when they are scrolled.
void UIPage::showLoading(bool loading)
{
    m_scroll->setRoomAbove(loading ? m_hourglass->Height() : 0);
    m_hourglass->node()->setSiblingIndex(loading ? std::numeric_limits<int>::max() : 0);
    if (OnLoading)
        OnLoading(loading);
}

bool UIPage::Loading() const { return m_hourglass && m_hourglass->PlayAnim(); }

void UIPage::SetLoading(bool loading)
{
    if (!m_hourglass || loading == Loading())
        return;
    // Brings the hourglass to the state after a full pull, at its place and upside down, as the
    // animation expects. It must come before SetPlayAnim, because SetEnergy has no effect during
    // the animation.
    if (loading) {
        m_scroll->setOffset({0, 0});
        m_hourglass->SetEnergy(100);
    }
    m_hourglass->SetPlayAnim(loading);
}

void UIPage::watch(const Node *sized)
{
    // A content that isn't visible can also trigger this, but offerGoto() measures the visible
    // one.
    connect(sized, &QQuickItem::heightChanged, this, &UIPage::offerGoto);
}

void UIPage::offerGoto()
{
    constexpr double screens = 3;
    // On a screen 2000 pixels high, the content must exceed 6000. The buttons are created the
    // first time this happens and afterwards just shown or hidden.
    m_supportGoto = rows()->height() > screens * double(IOSDevices::HeightPX());
    if (m_supportGoto && !m_Goto) {
        constexpr double seconds = 0.3;
        m_Goto = UIGotoCtrl::Load(
            m_scroll->node(), [this] { m_scroll->scrollTo({0, 0}, {.seconds = seconds}); },
            [this] { m_scroll->scrollTo(m_scroll->furthest(), {.seconds = seconds}); });
        // There may be no scroll event for a while, so place and opacity are set at once.
        placeGoto();
        showGoto(false);
    }
    if (m_Goto)
        m_Goto->node()->setActive(m_supportGoto);
}

// Keeps the buttons beside the handle of the scroll bar.
void UIPage::placeGoto()
{
    if (!m_Goto)
        return;
    Node *buttons = m_Goto->node();
    // An elastic page can leave the range from 0 to 1 at both ends.
    const QPointF place(1, std::clamp(m_scroll->normalizedPosition().y(), 0.0, 1.0));
    buttons->setRectangle(place, place, place, buttons->anchoredPosition(), buttons->sizeDelta());
}

void UIPage::showGoto(bool moving)
{
    // The buttons stay faintly visible while the scroll bar is hidden.
    if (m_Goto)
        m_Goto->CG()->fade(moving ? 0.75 : 0.25, {.seconds = 0.2});
}
