/*
 * Turns a question of a patrol form into input rows and later into the answer that is stored.
 * addTo() picks the rows by type, and their callbacks write what the user enters into the shared
 * content. isMissing() and answered() read the same content, so they see an entry as soon as it is
 * made. The callbacks hold the content, or a copy of the question that shares it, and so stay
 * valid when this object is gone.
 */
#include "maintenance/patrol/PatrolQuestion.h"

#include "shell/forms/Form.h"
#include "storage/records/JsonColumn.h"
#include "ui/widgets/fields/UITextRangeInput.h"

using InputType = PatrolQuestion::InputStyle::InputType;

QString PatrolQuestion::Option(const QString &option, bool isTicked)
{
    return (isTicked ? "<color=#008000>■</color> " : "☐ ") + option;
}

QString PatrolQuestion::label() const
{
    const InputStyle &style = m_content->inputStyle();
    return (style.required ? "<color=#800000>＊</color>" : "") + style.title;
}

// A question of unknown type adds neither rows nor a dividing line. As isText() is false for it,
// it can't block the form as missing either.
void PatrolQuestion::addTo(SubPage &page, FormRows &form) const
{
    const InputStyle &style = m_content->inputStyle();
    const auto write = [content = m_content](const QString &text) { content->inputStyle().value = text; };
    const auto choose = [content = m_content](int index) { content->inputStyle().valuei = index; };
    switch (style.type) {
    case InputType::singleText:
    case InputType::moreText:
        page.add(form.text(label(), {}, write,
                           {.OneLine = style.type == InputType::singleText,
                            .Missing = [question = *this] { return question.isMissing(); }}));
        break;
    case InputType::singleOption:
        page.add(form.choice({.Label = label(), .Choices = style.content, .OnChosen = choose}));
        break;
    case InputType::moreOption:
        addOptions(page, form);
        break;
    case InputType::range:
        addRange(page, form);
        break;
    default: // unknown type of a newer form
        return;
    }
    page.line();
}

// The label stands on the row of the first option, or on a row of its own if there are no options.
// valueb runs parallel to the options and must have an entry for each of them before a tap.
void PatrolQuestion::addOptions(SubPage &page, FormRows &form) const
{
    const QStringList options = m_content->inputStyle().content;
    if (options.isEmpty())
        page.add(UITextTextXL::Load({.Left = label(), .SupportRichTextL = true}));
    for (qsizetype i = 0; i < options.size(); ++i) {
        // The form is held by reference, so it must outlive the rows.
        const auto flip = [&form, content = m_content, option = options[i], i](UITextTextXL *row) {
            bool &isTicked = content->inputStyle().valueb[i];
            isTicked = !isTicked;
            row->SetRightTXT(Option(option, isTicked));
            form.changed();
        };
        page.add(UITextTextXL::Load({.Left = i == 0 ? label() : QString(),
                                     .Right = Option(options[i], false),
                                     .OnClick = flip,
                                     .SupportRichTextL = true}));
    }
}

// content holds the lower limit at index 0 and the upper one at 1. A limit that is absent or empty
// gives no hint: a list with just "5" shows "5 <" and no upper limit.
void PatrolQuestion::addRange(SubPage &page, FormRows &form) const
{
    const auto bound = [this](int number, const QString &pattern) {
        const QString bound = m_content->inputStyle().content.value(number);
        return bound.isEmpty() ? QString() : "<color=#008000>" + pattern.arg(bound) + "</color>";
    };
    const auto *row =
        page.add(UITextRangeInput::Load({.Left = label(),
                                         .RightV1 = bound(0, "%1 <  "),
                                         .RightV2 = bound(1, "  < %1"),
                                         .SupportRichTextL = true,
                                         .OnValueChanged = [&form, content = m_content](const QString &text) {
                                             content->inputStyle().value = text;
                                             form.changed();
                                         }}));
    form.require(row, [question = *this] { return question.isMissing(); });
}

// A range counts as text because its input is kept in value, like that of the text types.
bool PatrolQuestion::isText() const
{
    const InputType type = m_content->inputStyle().type;
    return type == InputType::singleText || type == InputType::moreText || type == InputType::range;
}

// Spaces alone count as empty. Questions with options are never reported, even if they are
// required.
bool PatrolQuestion::isMissing() const
{
    const InputStyle &style = m_content->inputStyle();
    return isText() && style.required && style.value.trimmed().isEmpty();
}

// Gives the texts of the chosen options, not their indexes. With the options A, B and C, a valuei
// of 1 gives {B}, and a valueb of {true, false, true} gives {A, C}.
QStringList PatrolQuestion::answer() const
{
    const InputStyle &style = m_content->inputStyle();
    if (isText())
        return {style.value};
    // mid() gives an empty list for an index past the end, where content[valuei] would be invalid.
    if (style.type == InputType::singleOption)
        return style.content.mid(style.valuei, 1);
    QStringList ticked;
    for (qsizetype i = 0; i < style.valueb.size(); ++i) {
        if (style.valueb[i])
            ticked.append(style.content[i]);
    }
    return ticked;
}

// Starts from the stored extra, so its fields other than type, title and answer keep their values.
PatrolQuestion::InputStyle::mExtra PatrolQuestion::answered() const
{
    const InputStyle &style = m_content->inputStyle();
    auto extra = JsonColumn::record<InputStyle::mExtra>(m_content->extra); // missing lists stay null
    const QString type = codeName(style.type);
    // A type without a code name is stored as its number, so that it can still be told apart.
    extra.type = type.isEmpty() ? QString::number(int(style.type)) : type;
    extra.title = style.title;
    extra.answer = answer();
    return extra;
}
