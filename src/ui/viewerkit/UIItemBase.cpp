#include "ui/viewerkit/UIItemBase.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"

UIItemBase *UIItemBase::Load_Button(const Button &arguments)
{
    auto *row = Templates::load<UIItemBase>("UI/UIItemBase/UIItemBase");
    if (!arguments.ID.isNull())
        row->ID = arguments.ID;
    if (arguments.PreferredHeight) {
        auto *element = row->node()->component<LayoutElement_Multiresolution>();
        element->setEnabled(true);
        element->Set({.PreferredHeight = arguments.PreferredHeight});
    }
    if (arguments.MainColor)
        row->SetMainColor(*arguments.MainColor);
    if (arguments.Style != StyleEnum::none)
        row->addPart(arguments.Style == StyleEnum::arrowR ? "ArrowR" : "ArrowS");
    row->node()->component<::Button>()->onClick.add(
        [row, OnClick = arguments.OnClick, OnClick_Response = arguments.OnClick_Response] {
            if (OnClick)
                OnClick();
            if (OnClick_Response)
                OnClick_Response(row);
        });

    Node *text = row->node()->child("Text");
    Graphics::label(text)->setSupportRichText(arguments.SupporRichText);
    Fill::text(text, arguments.Text, arguments.Alignment, arguments.TextColor);
    if (arguments.Icon) {
        row->addPart("Icon");
        Fill::icon(row->node()->child("Icon"), arguments.Icon, arguments.IconColor);
        const bool left = arguments.Alignment % 3 == 0;
        text->component<Hippo>()->Set({.Left = left ? 40 : 32});
    }
    row->SetInteractable(arguments.Interactable);
    return row;
}

void UIItemBase::addPart(const QString &name)
{
    Templates::load("UI/UIItemBase/" + name)->setParentNode(node());
}

QString UIItemBase::Text() const { return Graphics::text(node()->child("Text")); }
void UIItemBase::SetText(const QString &text) { Graphics::setText(node()->child("Text"), text); }

QColor UIItemBase::MainColor() const { return Graphics::color(node()); }
void UIItemBase::SetMainColor(const QColor &color) { Graphics::setColor(node(), color); }

Sprite UIItemBase::Icon() const
{
    const Node *icon = node()->child("Icon");
    return icon ? Graphics::picture(icon)->sprite() : Sprite();
}

void UIItemBase::SetIcon(const Sprite &icon)
{
    if (Node *holder = node()->child("Icon"))
        Fill::icon(holder, icon);
}

bool UIItemBase::Interactable() const { return node()->component<CanvasGroup>()->interactable(); }

void UIItemBase::SetInteractable(bool interactable)
{
    node()->component<CanvasGroup>()->setInteractable(interactable);
}
