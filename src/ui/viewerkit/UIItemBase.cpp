#include "ui/viewerkit/UIItemBase.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"

static QString nameOf(UIItemBase::StyleEnum style)
{
    static const QStringList names{"", "ArrowR", "ArrowD", "Info", "ArrowM", "ArrowS", "OnOff"};
    return names[int(style)];
}

UIItemBase *UIItemBase::Load_Button(const Button &arguments)
{
    auto *row = Templates::load<UIItemBase>("UI/UIItemBase/UIItemBase");
    if (!arguments.ID.isNull())
        row->ID = arguments.ID;
    if (arguments.PreferredHeight) {
        auto *element = row->node()->add<LayoutElement_Multiresolution>();
        element->_m_PreferredHeightFIX = true;
        element->Set({.PreferredHeight = arguments.PreferredHeight});
    }
    if (arguments.MainColor)
        row->SetMainColor(*arguments.MainColor);
    if (arguments.Style != StyleEnum::none)
        row->addPart(nameOf(arguments.Style));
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

void UIItemBase::setLook(const Look &look, const QStringList &texts)
{
    if (!look.ID.isNull())
        ID = look.ID;
    if (look.MainColor)
        SetMainColor(*look.MainColor);
    if (look.Height)
        node()->component<Hippo>()->Set({.Height = look.Height});
    if (look.Style != StyleEnum::none)
        addPart(nameOf(look.Style));
    if (!look.Icon)
        return;
    addPart("Icon");
    Fill::icon(node()->child("Icon"), look.Icon, look.IconColor);
    for (const QString &text : texts)
        node()->child(text)->component<Hippo>()->Set({.Left = 40});
}

void UIItemBase::fill(const QString &part, const TextLook &text)
{
    Node *node = this->node()->child(part);
    Graphics::label(node)->setSupportRichText(text.SupportRichText);
    Fill::text(node, text.Text, text.Alignment, text.Color);
}

UIItemBase *UIItemBase::Load_Text(const TextRow &arguments)
{
    auto *row = Templates::load<UIItemBase>("UI/UIItemBase/UIItemBase");
    row->node()->component<::Button>()->remove();
    row->fill("Text", {arguments.Text, arguments.Alignment.value_or(TextAnchor::MiddleCenter),
                       arguments.TextColor, arguments.SupportRichText});
    row->node()->child("Text")->component<Hippo>()->Set({.Bottom = arguments.Bottom});
    row->setLook({arguments.MainColor, arguments.Icon, arguments.IconColor, arguments.Height, arguments.ID,
                  arguments.Style},
                 {"Text"});
    return row;
}

UIItemBase *UIItemBase::Load_Lable(TextRow arguments)
{
    if (!arguments.Alignment)
        arguments.Alignment = TextAnchor::LowerLeft;
    if (!arguments.TextColor)
        arguments.TextColor = ColorRainbow::Color(IColorEnum::Gray123);
    if (!arguments.MainColor)
        arguments.MainColor = QColor(Qt::transparent);
    return Load_Text(arguments);
}

UIItemBase *UIItemBase::Load_Space(float Height, const QString &ID)
{
    return Load_Text({.MainColor = QColor(Qt::transparent), .Height = Height, .ID = ID});
}

QString UIItemBase::text(const QString &part) const { return Graphics::text(node()->child(part)); }
void UIItemBase::setText(const QString &part, const QString &text)
{
    Graphics::setText(node()->child(part), text);
}

QColor UIItemBase::Color() const { return Graphics::color(node()->child("Text")); }
void UIItemBase::SetColor(const QColor &color) { Graphics::setColor(node()->child("Text"), color); }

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

bool UIItemBase::Interactable() const
{
    const auto *group = node()->component<CanvasGroup>();
    return !group || group->interactable();
}

void UIItemBase::SetInteractable(bool interactable)
{
    if (interactable == Interactable())
        return;
    auto *group = node()->component<CanvasGroup>();
    if (!group)
        group = node()->add<CanvasGroup>();
    group->setInteractable(interactable);
    if (Node *text = node()->child("Text"))
        text->setOpacity(interactable ? 1 : 0.5);
}
