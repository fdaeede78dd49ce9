/*
 * Turns the JSON of a form question into the state of an input field. inputStyle() parses at the
 * first call and then hands out the same object, so answers written through the reference stay
 * there. A later change of `extra` has no effect on it.
 */
#include "storage/records/DB_Patrol_Check_Form_Content.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/data/Reflect.h"

REFLECT(DB_Patrol_Check_Form_Content)
REFLECT(DB_Patrol_Check_Form_Content::InputStyle::mExtra)

using InputStyle = DB_Patrol_Check_Form_Content::InputStyle;

static InputStyle read(const QString &extra)
{
    InputStyle style;
    const auto question = J_ServerResponseBase_Convert::ToV2<InputStyle::mExtra>(extra);
    // Unreadable JSON gives the default style: a single-line text without a title.
    if (!question)
        return style;
    bool isNumber = false;
    const int number = question->type.toInt(&isNumber); // may be a type that only newer versions know
    const auto type = codeFrom<InputStyle::InputType>(question->type);
    if (!type && !isNumber)
        return style;
    // An unknown number is kept: "7" becomes InputType(7), which matches none of the named types.
    // Unknown text has already returned the default above.
    style.type = type.value_or(InputStyle::InputType(number));
    style.title = question->title;
    style.content = question->content.value_or(QList<QString>());
    style.tag = question->tag.value_or(QList<QString>());
    style.required = style.tag.contains("require");
    // One tick for each option, at the same index: three options start as three times false.
    if (style.type == InputStyle::InputType::moreOption)
        style.valueb.fill(false, style.content.size());
    return style;
}

InputStyle &DB_Patrol_Check_Form_Content::inputStyle()
{
    if (!m_inputStyle)
        m_inputStyle = read(extra);
    return *m_inputStyle;
}
