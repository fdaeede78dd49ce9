#include "planned/ui/bars/UIControllBTN.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Fill.h"

UIControllBTN *UIControllBTN::Load(const Arguments &arguments)
{
    auto *button = UIUtility::Load<UIControllBTN>();
    if (!arguments.ID.isEmpty())
        button->ID = arguments.ID;
    button->SetIcon(arguments.Icon);
    Graphics::label(button->label())->setSupportRichText(arguments.SupportRichText);
    button->SetText(arguments.Text);
    button->OnClick = arguments.OnClick;
    if (arguments.IconColor)
        button->SetIconColor(*arguments.IconColor);
    if (arguments.MainColor)
        button->SetMainColor(*arguments.MainColor);
    button->SetInteractable(arguments.Interactable);
    return button;
}

void UIControllBTN::onCreate()
{
    BTN()->onClick.add([this] {
        if (OnClick)
            OnClick(this);
    });
}

Button *UIControllBTN::BTN() const { return node()->component<Button>(); }
Node *UIControllBTN::icon() const { return node()->child("Icon"); }
Node *UIControllBTN::label() const { return node()->child("Text"); }

Sprite UIControllBTN::Icon() const { return Graphics::picture(icon())->sprite(); }

void UIControllBTN::SetIcon(const Sprite &icon)
{
    Fill::icon(this->icon(), icon);
    this->icon()->setActive(bool(icon)); // without an icon, the text is centred
}

void UIControllBTN::SetText(const QString &text)
{
    m_OriginalTXT = text;
    SetDirty(false);
}

void UIControllBTN::SetDirty(bool Dirty)
{
    Graphics::setText(label(), Dirty ? m_OriginalTXT + '*' : m_OriginalTXT);
    label()->setActive(!Graphics::text(label()).isEmpty());
}

bool UIControllBTN::Interactable() const { return BTN()->interactable(); }
void UIControllBTN::SetInteractable(bool interactable) { BTN()->setInteractable(interactable); }

int UIControllBTN::FontSize() const { return label()->component<Dinosaur>()->MaxSize; }
void UIControllBTN::SetFontSize(int points) { label()->component<Dinosaur>()->Set({.MaxSize = points}); }

QColor UIControllBTN::MainColor() const { return Graphics::color(node()); }
void UIControllBTN::SetMainColor(const QColor &color) { Graphics::setColor(node(), color); }

QColor UIControllBTN::IconColor() const { return Graphics::color(icon()); }
void UIControllBTN::SetIconColor(const QColor &color) { Graphics::setColor(icon(), color); }
