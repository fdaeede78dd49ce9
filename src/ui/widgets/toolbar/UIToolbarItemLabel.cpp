/*
 * Runs a toolbar tab with a box of tool buttons and a bubble that counts collected IDs. Selecting
 * the tab goes through its toggle, which also switches off the others of its group. The box slides
 * and fades between two places that depend on orientation and overhang, and m_boxShown holds the
 * state it is heading for. Adding or removing an ID updates the count, and the bubble appears with
 * the first ID and disappears with the last.
 */
#include "ui/widgets/toolbar/UIToolbarItemLabel.h"

#include "platform/graphics/Picture.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/Floating.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

using TessaroUI::UIToolbarItemLabel;

constexpr double ANIM_DURATION = 0.15;

UIToolbarItemLabel *UIToolbarItemLabel::Load(const Arguments &arguments)
{
    auto *tab = UIBase::Load<UIToolbarItemLabel>();
    tab->SetText(arguments.Text);
    tab->SetSprite(arguments.Sprite);
    tab->m_onSelected = arguments.OnSelected;
    // Comes after m_onSelected is stored, so that a tab created as on calls it.
    tab->SetIsOn(arguments.IsOn);
    // Limits the width of the box to that of the screen.
    const float room = IOSDevices::WidthPX() / Extensions::ToPixel(1.f) - 26;
    // On a screen 390 points wide, 364 remain: four buttons get the full 76 points, five get 72.8
    // each.
    const float width = std::min(76.f, room / float(arguments.ToolButtons.size()));
    for (const ToolButton &tool : arguments.ToolButtons) {
        // The first button finds the parent empty, so dividers stand only between buttons.
        if (!tab->m_tools->children().isEmpty())
            Templates::load(VYAB::_tessaroui + QString("/ToolDivider"))->setParentNode(tab->m_tools);
        const auto click = [tab, OnClick = tool.OnClick] {
            if (OnClick)
                OnClick(tab);
        };
        Node *button = UIToolButton::Load({tool.Sprite, tool.Text, click})->node();
        button->component<Hippo>()->Set({.Width = width});
        button->setParentNode(tab->m_tools);
    }
    tab->TGG()->OnLongclick = arguments.OnLongclick;
    if (arguments.OnClickAgain)
        tab->TGG()->OnClickAgain = [tab, OnClickAgain = arguments.OnClickAgain] {
            OnClickAgain(tab->node());
        };
    return tab;
}

void UIToolbarItemLabel::onCreate()
{
    TGG()->SetOn(false);
    TGG()->onValueChanged.add([this] {
        if (m_onSelected)
            m_onSelected(node());
    });
    listen(IOSDevices::OnOrientationChanged, [this] {
        emit landscapeChanged();
        start(placeBox());
    });
}

// Every orientation other than Portrait counts as landscape.
bool UIToolbarItemLabel::landscape() { return IOSDevices::Orientation() != OrientationEnum::Portrait; }

void UIToolbarItemLabel::SetIsOn(bool on)
{
    TGG()->SetOn(on);
    if (on && m_onSelected)
        m_onSelected(node());
    // A tab may have no group yet, and the list may contain references that have become null.
    for (const auto &other : TGG()->group() ? TGG()->group()->myToggles : QList<Ref<MyToggle>>()) {
        if (other && !(other == TGG()))
            other->SetOn(false);
    }
}

void UIToolbarItemLabel::SetGroup(MyToggleGroup *group)
{
    TGG()->setGroup(group);
    // Setting the same group again must not add the toggle twice.
    if (!group->myToggles.contains(TGG()))
        group->myToggles << TGG();
}

QString UIToolbarItemLabel::Text() const { return Graphics::text(TXT); }
void UIToolbarItemLabel::SetText(const QString &text) { Graphics::setText(TXT, text); }

Sprite UIToolbarItemLabel::Sprite() const { return Graphics::picture(Icon)->sprite(); }
void UIToolbarItemLabel::SetSprite(const ::Sprite &sprite) { Fill::icon(Icon, sprite); }

QRectF UIToolbarItemLabel::GetIconPos() const { return Utility::RectTransformToScreenSpace(Icon); }

void UIToolbarItemLabel::SetSmall(bool small)
{
    m_small = small;
    emit smallChanged();
}

// Also true while the box is still fading out, when m_boxShown is already false.
bool UIToolbarItemLabel::IsVisible() const { return m_box->component<CanvasGroup>()->alpha() > 0; }

// The width by which a box that starts at the tab would exceed the screen.
double UIToolbarItemLabel::boxOverhang() const
{
    // In portrait, a tab at 300 with a box 200 wide on a screen of 390 gives 110. In landscape the
    // box extends along the height instead, so its height is compared with the tab's bottom edge.
    const QRectF tab = node()->mapRectToItem(Stage::root(), node()->boundingRect());
    return std::max(0.0, landscape() ? m_box->height() - tab.bottom()
                                     : tab.left() + m_box->width() - Stage::root()->width());
}

// The box slides up from behind the toolbar, or sideways in landscape orientation.
QPointF UIToolbarItemLabel::boxPlace(bool shown) const
{
    // The overhang shifts the box back onto the screen in both states, and the other coordinate
    // alone moves it in and out.
    if (landscape())
        return {shown ? 0 : m_box->width(), -boxOverhang()};
    return {-boxOverhang(), shown ? 0 : -m_box->height()};
}

void UIToolbarItemLabel::aimBox() const
{
    // The pointer moves against the shift of the box, so that it still points at the middle of the
    // tab. For a tab 80 wide and an overhang of 110 it is at 40 + 110 = 150 in a box that was
    // moved by -110.
    const double edge = double(Extensions::ToPixel(8.f, false, {}, false));
    if (landscape())
        m_pointer->setAnchoredPosition({-edge, node()->height() / 2 + boxOverhang()});
    else
        m_pointer->setAnchoredPosition({node()->width() / 2 + boxOverhang(), edge});
}

Task UIToolbarItemLabel::placeBox()
{
    co_await endOfFrame(); // until the tab has its place on the turned screen
    aimBox();
    // Uses the state the box is heading for, so a hidden box also gets its new hidden place.
    m_box->setAnchoredPosition(boxPlace(m_boxShown));
}

void UIToolbarItemLabel::ShowBox(bool Visible)
{
    // Called before the comparison, so the listener hears of each request, even one that changes
    // nothing.
    if (OnShowBox)
        OnShowBox(Visible);
    if (std::exchange(m_boxShown, Visible) == Visible)
        return;
    aimBox();
    m_box->component<Floating>()->setEnabled(Visible);
    auto *group = m_box->component<CanvasGroup>();
    // Taps are ignored while the box moves, and are accepted again at the end if it is shown.
    group->setBlocksRaycasts(false);
    // Only a fully hidden box starts from the hidden place. One that is still fading out turns
    // round where it is, without a jump.
    if (group->alpha() == 0)
        m_box->setAnchoredPosition(boxPlace(false));
    group->fade(Visible, {.seconds = ANIM_DURATION, .ease = QEasingCurve::OutCirc});
    Tweens::move(m_box, boxPlace(Visible),
                 {.seconds = ANIM_DURATION, .ease = QEasingCurve::OutCirc, .done = [group, Visible] {
                      group->setBlocksRaycasts(Visible);
                  }});
}

UIToolButton *UIToolbarItemLabel::GetButton(int Index) const
{
    // The dividers are skipped, so the index counts tool buttons alone. It must be below their
    // number, as it isn't checked.
    return m_tools->componentsBelow<UIToolButton>()[Index];
}

void UIToolbarItemLabel::AddFacility(const QString &ID)
{
    // An ID counts once, and adding it again neither animates the bubble nor closes the box.
    if (m_ids.contains(ID))
        return;
    m_ids << ID;
    showCount();
    if (m_ids.size() == 1)
        ShowRedBubble(true);
    else if (m_bubble->localScale().x() >= 1) // otherwise the first animation is still running
        pop(0.85);
    ShowBox(false);
}

void UIToolbarItemLabel::RemoveFacitity(const QString &ID)
{
    // An unknown ID leaves the bubble as it is.
    if (m_ids.removeAll(ID) == 0)
        return;
    showCount();
    if (m_ids.isEmpty())
        ShowRedBubble(false);
}

void UIToolbarItemLabel::showCount()
{
    const auto count = m_ids.size();
    // 9 is shown as 9, and 10 or more as 9+, so the text has at most two characters.
    Graphics::setText(m_bubble->children().first(), count > 9 ? QString("9+") : QString::number(count));
}

void UIToolbarItemLabel::ShowRedBubble(bool Visible)
{
    // Starts from nothing, so that the bubble grows even if an earlier animation left it at
    // another size.
    if (Visible)
        m_bubble->setLocalScale({0, 0, 1});
    m_bubble->component<CanvasGroup>()->fade(Visible, {.seconds = ANIM_DURATION});
    Tweens::scale(m_bubble, Visible, {.seconds = ANIM_DURATION, .done = [this, Visible] {
                                          // The pop follows only after growing, since it would
                                          // make a disappearing bubble large again.
                                          if (Visible)
                                              pop(0.7);
                                      }});
}

void UIToolbarItemLabel::pop(double delay)
{
    Tweens::run(m_bubble, "scale",
                {.seconds = ANIM_DURATION, .ease = QEasingCurve::OutElastic, .delay = delay},
                [bubble = m_bubble](double way) {
                    // Starts at 1.2 and ends at 1, with 1.1 halfway. OutElastic overshoots its
                    // end, so the scale swings around 1 first: a value of 1.1 gives 0.98.
                    const float scale = float(1.2 - 0.2 * way);
                    bubble->setLocalScale({scale, scale, 1});
                });
}
