/*
 * Opens a list over the stage, slides it in, and reports the choice when it closes. Open() fills
 * the wheel and starts the animation; the search box filters that wheel, and the buttons and
 * Cancel() all end in close(). The answer is given before the box slides out, so s_instance still
 * blocks another picker while the callback runs.
 */
#include "ui/pickers/UIPicker.h"

#include "platform/device/Keyboard.h"
#include "platform/input/Button.h"
#include "platform/input/InputField.h"
#include "platform/rect/Layout.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "ui/pickers/Wheel.h"
#include "ui/scaling/IOSDevices.h"

constexpr double slide = 0.25; // seconds of the animation

UIPicker *UIPicker::Open(const QStringList &List, int Focus, const Answer &Callback, bool useSearch)
{
    if (s_instance)
        return nullptr;
    auto *picker = UIBase::Load<UIPicker>();
    s_instance = picker;
    picker->m_list = List;
    picker->m_opening = Focus;
    picker->m_callback = Callback;
    picker->m_searchBox->setActive(useSearch);
    picker->node()->setParentNode(Stage::root());
    // The order matters: rise() starts from the height that fit() gives the box.
    picker->fit();
    picker->wheel()->Show(List, Focus);
    picker->rise();
    return picker;
}

void UIPicker::OpenNew(const QStringList &List, const Answer &Callback)
{
    if (s_instance)
        return;
    Open(List, 0, Callback);
    // Index 0 differs from -1, so confirming it reports a change, whereas Open() with focus 0
    // would report none.
    s_instance->m_opening = -1;
}

void UIPicker::onCreate()
{
    listen(Keyboard::onChange(), [this](int) { fit(); });
    listen(IOSDevices::OnOrientationChanged, [this] { fit(); });
    m_searchBox->componentBelow<InputField>()->onValueChanged.add(
        [this](const QString &keyword) { wheel()->Filter(keyword); });
    for (Node *button : {m_backdrop, m_cancel})
        button->component<Button>()->onClick.add([this] { close(false); });
    m_done->component<Button>()->onClick.add([this] { close(true); });
}

Wheel *UIPicker::wheel() const { return m_wheelNode->component<Wheel>(); }

// Shows fewer rows above the keyboard if there is little room.
void UIPicker::fit()
{
    const double systemLine = double(IOSDevices::HeightPX()) - IOSDevices::SafeArea().bottom();
    m_container->setOffsetMin({0, double(Keyboard::covered())});
    m_container->setOffsetMax({0, -systemLine});
    // A box that prefers 900 in a container of 600 gets 600.
    m_box->setSizeDelta({0, std::min(Layout::preferredHeight(m_box), m_container->height())});
}

void UIPicker::rise()
{
    CG()->setInteractable(false);
    auto *backdrop = m_backdrop->component<CanvasGroup>();
    backdrop->setAlpha(0);
    backdrop->fade(1, {.seconds = 0.15, .done = [this] { CG()->setInteractable(true); }});
    m_box->setAnchoredPosition({0, -m_box->height()});
    Tweens::move(m_box, {0, 0}, {.seconds = slide});
}

void UIPicker::close(bool done)
{
    // A second tap during the slide must not call the callback again.
    if (std::exchange(m_closed, true))
        return;
    CG()->setInteractable(false);
    const auto focus = wheel()->Focus();
    // If the filter leaves no row, Focus() has no value, and the answer is false, an empty text
    // and -1.
    if (m_callback)
        m_callback(done && focus && *focus != m_opening, m_list.value(focus.value_or(-1)),
                   focus.value_or(-1));
    m_backdrop->component<CanvasGroup>()->fade(0, {.seconds = slide});
    Tweens::move(m_box, {0, -m_box->height()}, {.seconds = slide, .done = [this] { node()->destroy(); }});
}
