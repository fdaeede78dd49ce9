/*
 * Gives access to the keyword without exposing where the input field lies in the template.
 */
#pragma once

#include "platform/input/InputField.h"
#include "ui/widgets/TessaroUIBase.h"

// The text field for the keyword of a search.
class UISearchBox : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *placeholder MEMBER m_placeholder)

public:
    static UISearchBox *Load(const QString &Text, const QString &Placeholder = {});

    // Searches the tree at each call. The template must contain an InputField, since the two
    // methods below use the result directly.
    InputField *AInputIF() const { return node()->componentBelow<InputField>(); }
    QString TextInput() const { return AInputIF()->text(); }
    void SetTextInput(const QString &text) { AInputIF()->setText(text); }

private:
    Node *m_placeholder = nullptr;
};
