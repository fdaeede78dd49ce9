#include "maintenance/patrol/PatrolQuestion.h"

#include "maintenance/patrol/OptionText.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/views/SubPage.h"
#include "storage/records/JsonColumn.h"
#include "ui/widgets/fields/UIInputTextXL.h"
#include "ui/widgets/fields/UITextRangeInput.h"

using InputType = PatrolQuestion::InputStyle::InputType;

QString PatrolQuestion::label() const
{
    const InputStyle &style = m_content->inputStyle();
    return (style.required ? "<color=#800000>＊</color>" : "") + style.title;
}

void PatrolQuestion::addTo(SubPage &page) const
{
    switch (m_content->inputStyle().type) {
    case InputType::singleText:
    case InputType::moreText:
        addText(page, m_content->inputStyle().type == InputType::singleText);
        break;
    case InputType::singleOption:
        addChoice(page);
        break;
    case InputType::moreOption:
        addOptions(page);
        break;
    case InputType::range:
        addRange(page);
        break;
    default: // of a newer form
        return;
    }
    page.line();
}

void PatrolQuestion::addText(SubPage &page, bool oneLine) const
{
    page.add(UIInputTextXL::Load({.Label = label(),
                                  .SupportRichTextLabel = true,
                                  .Height = oneLine ? std::optional(30.f) : std::nullopt,
                                  .OnValueChanged = [content = m_content](const QString &text) {
                                      content->inputStyle().value = text;
                                  }}));
}

void PatrolQuestion::addChoice(SubPage &page) const
{
    page.add(ChoiceRow::Load(
        {.Label = label(),
         .Choices = m_content->inputStyle().content,
         .OnChosen = [content = m_content](int index) { content->inputStyle().valuei = index; }}));
}

void PatrolQuestion::addOptions(SubPage &page) const
{
    const QStringList options = m_content->inputStyle().content;
    if (options.isEmpty())
        page.add(UITextTextXL::Load({.Left = label(), .SupportRichTextL = true}));
    for (qsizetype i = 0; i < options.size(); ++i) {
        const auto flip = [content = m_content, option = options[i], i](UITextTextXL *row) {
            bool &isTicked = content->inputStyle().valueb[i];
            isTicked = !isTicked;
            row->SetRightTXT(OptionText::of(option, isTicked));
        };
        page.add(UITextTextXL::Load({.Left = i == 0 ? label() : QString(),
                                     .Right = OptionText::of(options[i], false),
                                     .OnClick = flip,
                                     .SupportRichTextL = true}));
    }
}

void PatrolQuestion::addRange(SubPage &page) const
{
    const auto bound = [this](int number, const QString &form) {
        const QString bound = m_content->inputStyle().content.value(number);
        return bound.isEmpty() ? QString() : "<color=#008000>" + form.arg(bound) + "</color>";
    };
    page.add(UITextRangeInput::Load({.Left = label(),
                                     .RightV1 = bound(0, "%1 <  "),
                                     .RightV2 = bound(1, "  < %1"),
                                     .SupportRichTextL = true,
                                     .OnValueChanged = [content = m_content](const QString &text) {
                                         content->inputStyle().value = text;
                                     }}));
}

bool PatrolQuestion::isText() const
{
    const InputType type = m_content->inputStyle().type;
    return type == InputType::singleText || type == InputType::moreText || type == InputType::range;
}

bool PatrolQuestion::isMissing() const
{
    const InputStyle &style = m_content->inputStyle();
    return isText() && style.required && style.value.isEmpty();
}

QStringList PatrolQuestion::answer() const
{
    const InputStyle &style = m_content->inputStyle();
    if (isText())
        return {style.value};
    if (style.type == InputType::singleOption)
        return style.content.mid(style.valuei, 1);
    QStringList ticked;
    for (qsizetype i = 0; i < style.valueb.size(); ++i) {
        if (style.valueb[i])
            ticked.append(style.content[i]);
    }
    return ticked;
}

PatrolQuestion::InputStyle::mExtra PatrolQuestion::answered() const
{
    const InputStyle &style = m_content->inputStyle();
    auto extra = JsonColumn::record<InputStyle::mExtra>(m_content->extra); // lists that it lacks stay null
    const QString type = codeName(style.type);
    extra.type = type.isEmpty() ? QString::number(int(style.type)) : type;
    extra.title = style.title;
    extra.answer = answer();
    return extra;
}
