/*
 * Fills a row that has a label, a value with marks, an icon and up to two icon buttons, all of
 * which its template already contains. Load hides or removes what the arguments leave out and
 * adapts the padding to the buttons that remain. SetIcon can change a button's icon later, but
 * keeps the padding and positions from Load.
 */
#include "ui/widgets/rows/UITextTextIcon.h"

#include "platform/graphics/Label.h"
#include "platform/input/CanvasGroup.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"

UITextTextIcon *UITextTextIcon::Load(const Arguments &arguments)
{
    auto *row = UIBase::Load<UITextTextIcon>();
    // Rich text is switched for both labels separately, before their texts are set.
    Graphics::label(row->m_left)->setSupportRichText(arguments.SupportRichTextL);
    Graphics::label(row->m_right)->setSupportRichText(arguments.SupportRichTextR);
    row->SetLeft(arguments.Left);
    row->QR->setActive(arguments.Right.QR);
    row->DEL->setActive(arguments.Right.DEL);
    if (arguments.Icon)
        Fill::icon(row->Icon, arguments.Icon);
    else
        row->Icon->destroyNow();

    row->setButton(row->m_button0, arguments.Icon0, arguments.Icon0Color, arguments.OnClick_Icon0);
    row->setButton(row->m_button1, arguments.Icon1, arguments.Icon1Color, arguments.OnClick_Icon1);
    if (!arguments.Icon1) // without the second icon, the first one is at the end
        row->m_button0->component<Hippo>()->Set({.PosX = -11});
    auto *paddings = row->node()->component<Cat>();
    // With both buttons the padding grows by 8. With one missing it shrinks by 30, and with none
    // by 60, so that the value uses the free space.
    const int missing = !arguments.Icon0 + !arguments.Icon1, apart = missing ? 0 : 8;
    paddings->Set({.PaddingRight = paddings->Get(Cat::GetEnum::PaddingRight) - 30 * missing + apart});
    row->SetRight(arguments.Right.Text);

    // The action receives the row. Without one, the row's own node stops taking touches.
    if (arguments.OnClick)
        row->BTN()->onClick.add([row, OnClick = arguments.OnClick] { OnClick(row); });
    else
        row->node()->setRaycastTarget(false);
    row->ShowInnerLines(arguments.ShowInnerLines);
    row->SetInteractable(arguments.Interactable);
    return row;
}

static void showIcon(Node *button, const Sprite &sprite, std::optional<QColor> color = {})
{
    // An empty sprite hides the whole button. The image itself is on the button's first child.
    button->setActive(bool(sprite));
    if (sprite)
        Fill::icon(button->children().first(), sprite, color);
}

void UITextTextIcon::SetIcon(SVGIMG image, const Sprite &Icon)
{
    // Any value other than Icon0 means the second button. No colour is passed, unlike in Load.
    showIcon(image == SVGIMG::Icon0 ? m_button0 : m_button1, Icon);
}

void UITextTextIcon::setButton(Node *button, const Sprite &sprite, std::optional<QColor> color,
                               const Click &click)
{
    showIcon(button, sprite, color);
    // Without an action, the button lets touches through instead of swallowing them.
    if (click)
        button->component<Button>()->onClick.add([this, click] { click(this); });
    else
        button->component<CanvasGroup>()->setBlocksRaycasts(false);
}

QString UITextTextIcon::Left() const { return Graphics::text(m_left); }
void UITextTextIcon::SetLeft(const QString &text) { Graphics::setText(m_left, text); }
QString UITextTextIcon::Right() const { return Graphics::text(m_right); }
void UITextTextIcon::SetRight(const QString &text) { Graphics::setText(m_right, text); }
