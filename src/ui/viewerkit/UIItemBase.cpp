/*
 * Builds menu rows from templates and gives access to their parts. The loaders create the row, put
 * the text in with fill and then call setLook, which adds the optional mark and icon as further
 * children. Parts are found by their child name, so a part has to be added before it is filled or
 * moved. Getters and setters work directly on these children, and no second copy of texts or
 * colours is kept.
 */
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
    // Indexed by the enum value, so the order must match StyleEnum. The names are those of the
    // templates that addPart loads.
    static const QStringList names{"", "ArrowR", "ArrowD", "Info", "ArrowM", "ArrowS", "OnOff"};
    return names[int(style)];
}

UIItemBase *UIItemBase::Load_Button(const Button &arguments)
{
    auto *row = Templates::load<UIItemBase>("UI/UIItemBase/UIItemBase");
    row->m_type = TypeEnum::Button;
    if (arguments.PreferredHeight)
        row->setPreferredHeight(*arguments.PreferredHeight);
    // The callbacks are copied, as the arguments may be gone by the time of a tap. OnClick runs
    // before OnClick_Response.
    row->node()->component<::Button>()->onClick.add(
        [row, OnClick = arguments.OnClick, OnClick_Response = arguments.OnClick_Response] {
            if (OnClick)
                OnClick();
            if (OnClick_Response)
                OnClick_Response(row);
        });

    row->fill("Text", {arguments.Text, arguments.Alignment, arguments.TextColor, arguments.SupporRichText});
    row->setLook({.MainColor = arguments.MainColor,
                  .Icon = arguments.Icon,
                  .IconColor = arguments.IconColor,
                  .ID = arguments.ID,
                  .Style = arguments.Style,
                  .Alignment = arguments.Alignment},
                 {"Text"});
    row->SetInteractable(arguments.Interactable);
    return row;
}

void UIItemBase::addPart(const QString &name)
{
    // The part is looked up later with child(), so the root of the template must have the name
    // that the callers use.
    Templates::load("UI/UIItemBase/" + name)->setParentNode(node());
}

void UIItemBase::setPreferredHeight(float points)
{
    auto *element = node()->add<LayoutElement_Multiresolution>();
    element->_m_PreferredHeightFIX = true;
    element->Set({.PreferredHeight = points});
}

void UIItemBase::setLook(const Look &look, const QStringList &texts)
{
    // Only a null ID is skipped; an empty one that isn't null is still assigned.
    if (!look.ID.isNull())
        ID = look.ID;
    if (look.MainColor)
        SetMainColor(*look.MainColor);
    if (look.Height)
        node()->component<Hippo>()->Set({.Height = look.Height});
    if (look.Style != StyleEnum::none)
        addPart(nameOf(look.Style));
    // Without an icon the texts keep the position of the template.
    if (!look.Icon)
        return;
    addPart("Icon");
    Fill::icon(node()->child("Icon"), look.Icon, look.IconColor);
    // This relies on the anchors being numbered line by line as left, centre, right: MiddleLeft is
    // 3, so 3 % 3 = 0 and the text starts at 40, while MiddleCenter is 4 and gets 32.
    const bool beside = look.Alignment % 3 == 0; // true for left-aligned texts
    for (const QString &text : texts)
        node()->child(text)->component<Hippo>()->Set({.Left = beside ? 40 : 32});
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
    row->m_type = TypeEnum::Text;
    // The template is the same as for Load_Button, so the button is removed to make the row ignore
    // taps.
    row->node()->component<::Button>()->remove();
    // Resolved once because both the text and the offset beside the icon depend on it.
    const TextAnchor alignment = arguments.Alignment.value_or(TextAnchor::MiddleCenter);
    row->fill("Text", {arguments.Text, alignment, arguments.TextColor, arguments.SupportRichText});
    // The values are matched by position, so their order must follow the fields of Look.
    row->setLook({arguments.MainColor, arguments.Icon, arguments.IconColor, arguments.Height, arguments.ID,
                  arguments.Style, alignment},
                 {"Text"});
    return row;
}

UIItemBase *UIItemBase::Load_Lable(TextRow arguments)
{
    // The arguments are a copy, so defaults for headings can be filled in before Load_Text would
    // apply its own, such as centring.
    if (!arguments.Alignment)
        arguments.Alignment = TextAnchor::LowerLeft;
    if (!arguments.TextColor)
        arguments.TextColor = ColorRainbow::Color(IColorEnum::Gray123);
    if (!arguments.MainColor)
        arguments.MainColor = QColor(Qt::transparent);
    UIItemBase *row = Load_Text(arguments);
    // Load_Text has set the type to Text; without this, SetLable would ignore the row.
    row->m_type = TypeEnum::Lable;
    if (arguments.PreferredHeight)
        row->setPreferredHeight(*arguments.PreferredHeight);
    row->node()->child("Text")->component<Hippo>()->Set({.Top = 7, .Bottom = arguments.Bottom});
    return row;
}

UIItemBase *UIItemBase::Load_Space(float Height, const QString &ID)
{
    UIItemBase *row = Load_Text({.MainColor = QColor(Qt::transparent), .Height = Height, .ID = ID});
    // With the type none a spacer isn't taken for a text row.
    row->m_type = TypeEnum::none;
    return row;
}

QString UIItemBase::text(const QString &part) const { return Graphics::text(node()->child(part)); }
void UIItemBase::setText(const QString &part, const QString &text)
{
    Graphics::setText(node()->child(part), text);
}

void UIItemBase::SetLable(const QString &text)
{
    if (m_type == TypeEnum::Lable)
        SetText(text);
}

QColor UIItemBase::color(const QString &part) const
{
    const Node *node = this->node()->child(part);
    // Some parts, such as the icon, exist only in some rows. A missing one reads as white, and
    // setColor ignores it.
    return node ? Graphics::color(node) : QColor(Qt::white);
}

void UIItemBase::setColor(const QString &part, const QColor &color)
{
    if (const Node *node = this->node()->child(part))
        Graphics::setColor(node, color);
}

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

QColor UIItemBase::IconColor() const { return color("Icon"); }
void UIItemBase::SetIconColor(const QColor &color) { setColor("Icon", color); }

bool UIItemBase::Interactable() const
{
    const auto *group = node()->component<CanvasGroup>();
    // A row without a CanvasGroup counts as interactable, so SetInteractable adds one only when
    // the row is first disabled.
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
    // Only this text is dimmed here; the icon and other parts keep their opacity.
    if (Node *text = node()->child("Text"))
        text->setOpacity(interactable ? 1 : 0.5);
}
