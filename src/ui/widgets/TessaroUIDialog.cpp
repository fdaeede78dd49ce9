#include "ui/widgets/TessaroUIDialog.h"

#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/input/TextFocus.h"
#include "platform/rect/Layout.h"
#include "platform/time/Task.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"
#include "ui/widgets/UILoadingPanel.h"

using TessaroUI::UIDialog;

constexpr double fadeSeconds = 0.2;

// The visible part of the texts, from 0 to 1, before they are scrolled.
static double shownPart(const Node *texts)
{
    Layout::rebuildNow(texts->parentNode()->parentNode()->parentNode()); // the area of the card
    return texts->parentNode()->height() / texts->height();
}

UIDialog *UIDialog::Load(const QString &Title, const QString &Content,
                         const std::function<void()> &OnClick_Cancel, const std::function<void()> &OnClick_OK,
                         bool OKModeOnly)
{
    auto *dialog = UIBase::Load<UIDialog>();
    dialog->node()->setParentNode(Stage::root());
    Graphics::setText(dialog->Title, Title);
    Graphics::setText(dialog->Content, Content);
    TextFocus::follow(nullptr, {}); // closes the keyboard, which takes the room of the text
    dialog->fit();
    dialog->answerWith(dialog->m_cancel, OnClick_Cancel);
    dialog->answerWith(dialog->m_ok, OnClick_OK);

    CanvasGroup *group = dialog->CG();
    group->setInteractable(false);
    group->setAlpha(0);
    group->fade(1, {.seconds = fadeSeconds, .done = [group] { group->setInteractable(true); }});
    if (OKModeOnly) {
        Node *row = dialog->m_ok->parentNode();
        row->children()[2]->destroyNow(); // the divider
        dialog->m_cancel->destroyNow();
        dialog->m_ok->setAnchorMin({0, 0});
        dialog->m_ok->setOffsetMin({0, 0});
    }
    return dialog;
}

static Task takeTapsLater(CanvasGroup *group)
{
    co_await seconds(0.6);
    group->setInteractable(true);
}

UIDialog *UIDialog::askToDelete(const QString &Title, const QString &Content,
                                const std::function<void()> &OnClick_OK,
                                const std::function<void()> &OnClick_Cancel)
{
    UIDialog *dialog = Load(Title, Content, OnClick_Cancel, OnClick_OK);
    CanvasGroup *group = dialog->CG();
    group->fade(1, {.seconds = fadeSeconds}); // replaces the fade that lets taps through at its end
    dialog->start(takeTapsLater(group));
    return dialog;
}

void UIDialog::onCreate()
{
    listen(IOSDevices::OnOrientationChanged, [this] { fit(); });
    listen(Keyboard::onChange(), [this](int) { fit(); });
}

void UIDialog::fit()
{
    constexpr float edge = 24, statusLine = 28, belowThumb = 96;
    const bool isLow = Screen::landscape();
    const float above = UILoadingPanel::ShownAbove(); // the loading panel stays visible
    const float keyboard = Extensions::ToPoint(float(Keyboard::covered()));
    auto *room = m_room->component<Hippo>();
    room->Fix_Landscape = false;
    room->Set({.Top = above > 0 ? above + edge / 2
                      : isLow   ? edge
                                : edge + statusLine,
               .Bottom = keyboard > 0         ? keyboard + edge / 2
                         : above > 0 || isLow ? edge
                                              : belowThumb});
    // The density of a phone's screen is only known once the app has opened its window.
    m_ok->parentNode()->component<LayoutElement_Multiresolution>()->Redraw();
    fitText();
    // Unless that leaves too little room for the text. A low screen has none for both.
    if (shownPart(Content->parentNode()) < (isLow ? 1 : 0.5))
        room->Set({.Top = edge});
}

// Reduces large letters to their normal size if the text doesn't fit otherwise.
void UIDialog::fitText()
{
    for (const Node *text : {Title, Content})
        text->component<Dinosaur>()->Redraw(); // there may be more room than before
    const int usual = int(Extensions::ToPixel(15.f, false, {}, false));
    for (int size = Graphics::label(Content)->font().pixelSize(); size > usual; --size) {
        if (shownPart(Content->parentNode()) >= 1)
            return;
        Graphics::setFontSize(Content, size - 1);
        Graphics::setFontSize(Title, (size - 1) * 4 / 3);
    }
}

void UIDialog::answerWith(Node *button, const std::function<void()> &OnClick)
{
    button->component<Button>()->onClick.add([this, OnClick] {
        if (std::exchange(m_answered, true))
            return;
        if (OnClick)
            OnClick();
        node()->destroy();
    });
}
