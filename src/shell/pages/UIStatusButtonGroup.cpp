/*
 * Runs a region's header: sliding titles, a stack of back actions and buttons by key.
 * ShowBackButton pushes the action of a view, and OnClick_BackButton takes the last one off and
 * calls it after m_onBack. The size of that stack is the depth, under which AskBefore stores its
 * question. Adding or removing a title first completes the running slides, so that their final
 * handlers have run before new ones start.
 */
#include "shell/pages/UIStatusButtonGroup.h"

#include "platform/input/Pointer.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/WelmarUtility.h"

// Positions of a title's centre, as a fraction of the bar.
constexpr double covered = 0, shown = 0.5, outside = 1;

static const QString slide = "slide";

// The title is as wide as the bar: a middle of 0.5 gives anchors 0 and 1, which fill it, and 1
// gives 0.5 and 1.5, half of it past the end.
static void place(Node *title, double middle)
{
    title->setAnchorMin({middle - 0.5, 0});
    title->setAnchorMax({middle + 0.5, 1});
}

// Starts from the title's current anchors, so it needs no record of where the title was. A title
// on its way to `covered` fades out in 0.16 seconds, before its slide of 0.2 seconds ends.
static void move(Node *title, double to, QEasingCurve::Type ease = QEasingCurve::OutQuad,
                 std::function<void()> done = {})
{
    constexpr double duration = UIStatusButtonGroup::Duration;
    title->component<CanvasGroup>()->fade(to == shown, {.seconds = to == covered ? 0.16 : duration});
    const double from = title->anchorMin().x() + 0.5;
    Tweens::run(title, slide, {.seconds = duration, .ease = ease, .done = std::move(done)},
                [=](double way) { place(title, from + (to - from) * way); });
}

UIStatusButtonGroup *UIStatusButtonGroup::Load(const QString &HierarchyName,
                                               std::function<void()> OnClick_BackBTN,
                                               std::function<void()> OnClick_MenuBTN)
{
    auto *bar = UIBase::Load<UIStatusButtonGroup>();
    if (!HierarchyName.isEmpty())
        bar->node()->setObjectName(HierarchyName);
    bar->m_onBack = std::move(OnClick_BackBTN);
    bar->m_backBTN->onClick.add([bar] {
        // The question is looked up at each click, by the depth at that moment. It gets goBack as
        // a function, so it can continue later or not at all.
        const auto goBack = [bar] { bar->OnClick_BackButton(); };
        if (const auto ask = bar->m_questions.value(bar->Depth()))
            ask(goBack);
        else
            goBack();
    });
    if (OnClick_MenuBTN)
        bar->m_menuBTN->onClick.add(std::move(OnClick_MenuBTN));
    bar->ShowBackButton(false);
    return bar;
}

void UIStatusButtonGroup::onEnable()
{
    // Taps the button instead of calling OnClick_BackButton, so that the question of the view is
    // asked here too.
    m_backKey = Stage::onBack().subscribe([this] { Pointer::tap(m_backBTN->node()); });
}

void UIStatusButtonGroup::onDisable() { m_backKey = {}; }

void UIStatusButtonGroup::ShowBackButton(bool Visible, std::function<void()> OnClick)
{
    // A call without an action changes the visibility only and leaves the depth as it is.
    if (OnClick)
        m_backActions << std::move(OnClick);
    m_backBTN->node()->setActive(Visible);
    SetVisible_MenuBTN(!Visible);
}

void UIStatusButtonGroup::OnClick_BackButton()
{
    if (IsRoot())
        return;
    // Must come before takeLast, which lowers Depth() to that of the view below.
    m_questions.remove(Depth());
    const auto action = m_backActions.takeLast(); // remove it first, since it may open the next view
    if (m_onBack)
        m_onBack();
    action();
}

void UIStatusButtonGroup::AskBefore(std::function<void(const std::function<void()> &)> ask)
{
    // A second question at the same depth replaces the first.
    m_questions.insert(Depth(), std::move(ask));
}

void UIStatusButtonGroup::AddTitle(const QString &Title)
{
    finishSlides();
    Node *title = Templates::load("_tessaroui/HeaderTitle");
    title->setObjectName(Title);
    Graphics::setText(title, Title);
    title->setParentNode(m_titleContainerRT);
    // The first title has nothing to cover, so it stands in place at once and touches stay
    // enabled.
    if (!m_titles.isEmpty()) {
        SetInteractable(false); // its buttons still receive touches, so that messages leave room for them
        place(title, outside);
        title->component<CanvasGroup>()->setAlpha(0);
        move(title, shown, QEasingCurve::OutBack, [this] { SetInteractable(true); });
        move(m_titles.last(), covered);
    }
    m_titles << title;
}

void UIStatusButtonGroup::RemoveLastTitle()
{
    finishSlides();
    if (m_titles.isEmpty())
        return;
    SetInteractable(false);
    // Leaves the list at once, so TitleCount() falls before the slide ends and the node is
    // destroyed.
    Node *title = m_titles.takeLast();
    move(title, outside, QEasingCurve::OutQuad, [this, title] {
        SetInteractable(true);
        title->destroyNow();
        if (IsRoot()) // going back may have opened another view
            ShowBackButton(false);
    });
    if (!m_titles.isEmpty())
        move(m_titles.last(), shown);
}

void UIStatusButtonGroup::finishSlides()
{
    // Loops over a copy, because completing a slide can destroy its title and so change the
    // children.
    for (const Node *title : QList(m_titleContainerRT->children()))
        Tweens::complete(title);
}

void UIStatusButtonGroup::AddChild(const QString &Key, UIStatusBarItem *Child)
{
    if (CheckButton(Key)) {
        Child->node()->destroy();
        return;
    }
    Child->node()->setObjectName(Key);
    Child->node()->setParentNode(m_buttonGroupRT);
    m_buttons.insert(Key, Child);
}

void UIStatusButtonGroup::ShowButton(const QString &Key, bool SetAsFirstSibling, bool DeactiveOther,
                                     bool RemoveOther)
{
    // A null key hides all buttons but removes none, whatever the flags say.
    if (Key.isNull())
        return showOnly({}, true, false);
    if (UIStatusBarItem *button = GetButton(Key)) {
        button->SetIsActive(true);
        if (SetAsFirstSibling)
            button->node()->setSiblingIndex(0);
    }
    showOnly({Key}, DeactiveOther, RemoveOther);
}

void UIStatusButtonGroup::ShowButtons(const QStringList &Keys, bool DeactiveOther, bool RemoveOther)
{
    for (const QString &key : Keys) {
        // Each button goes to the front in turn, so the keys A, B end up in the order B, A.
        if (CheckButton(key))
            ShowButton(key, true);
    }
    showOnly(Keys, DeactiveOther, RemoveOther);
}

void UIStatusButtonGroup::showOnly(const QStringList &keys, bool DeactiveOther, bool RemoveOther)
{
    for (const auto &[key, button] : m_buttons) {
        if (DeactiveOther && !keys.contains(key))
            button->SetIsActive(false);
    }
    // Waits until the loop is done, since it changes m_buttons.
    if (RemoveOther)
        RemoveButtonsWithout(keys);
}

void UIStatusButtonGroup::RemoveButtons(const QStringList &Keys)
{
    for (const QString &key : Keys) {
        if (const UIStatusBarItem *button = GetButton(key))
            button->node()->destroy();
        m_buttons.remove(key);
    }
}

void UIStatusButtonGroup::RemoveButtonsWithout(const QStringList &Keys)
{
    // A separate list of keys, because RemoveButtons changes the map while it goes through them.
    QStringList others = ButtonKeys();
    others.removeIf([&](const QString &key) { return Keys.contains(key); });
    RemoveButtons(others);
}

UIStatusButtonGroup::Buttons UIStatusButtonGroup::ButtonStates() const
{
    Buttons states;
    for (const auto &[key, button] : m_buttons)
        states.insert(key, button->IsActive());
    return states;
}

void UIStatusButtonGroup::Restore(const Buttons &states)
{
    // Done first, so that each button left has an entry in `states`. A button removed since then
    // isn't created again.
    RemoveButtonsWithout(states.keys());
    for (const auto &[key, button] : m_buttons)
        button->SetIsActive(states.value(key));
}

void UIStatusButtonGroup::Clear()
{
    // Destroys the nodes and then drops the pointers to them. The back actions go without being
    // called, which brings the depth to 0.
    Welmar::Utility::DestroyImmediateAllChild(m_titleContainerRT);
    Welmar::Utility::DestroyImmediateAllChild(m_buttonGroupRT);
    m_titles.clear();
    m_buttons.clear();
    m_backActions.clear();
    m_questions.clear();
    SetInteractable(true); // the title may have been removed during its animation
    ShowBackButton(false);
}
