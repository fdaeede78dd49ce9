/*
 * Sets up the label and input field of a row for several widgets. It holds only the node and looks
 * the field up on each call, so a row that gets its field from addField needs that call before
 * setHeight, setInput or listen.
 */
#include "ui/widgets/fields/FieldRow.h"

#include "core/VYAB.h"
#include "platform/graphics/Label.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"

void FieldRow::setLabel(const QString &text, bool richText) const
{
    Node *label = m_row->child("Label");
    Graphics::label(label)->setSupportRichText(richText);
    Fill::text(label, text);
}

void FieldRow::addField(const QString &kind) const
{
    VYAB::LoadAB(VYAB::_tessaroui).LoadAsset<Node *>("Field/" + kind)->setParentNode(m_row);
}

void FieldRow::setHeight(float points) const
{
    input()->node()->component<LayoutElement_Multiresolution>()->Set({.MinHeight = points});
}

void FieldRow::setInput(const QString &text) const
{
    if (!text.isEmpty())
        input()->setText(text);
}

void FieldRow::listen(const EndEdit &OnEndEdit, const ValueChanged &OnValueChanged) const
{
    // Empty functions are not added, because calling one would throw.
    if (OnEndEdit)
        input()->onEndEdit.add(OnEndEdit);
    if (OnValueChanged)
        input()->onValueChanged.add(OnValueChanged);
}
