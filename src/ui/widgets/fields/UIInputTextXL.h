#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/fields/FieldRow.h"

// A label with an input field. The field grows with its text, or has one line if a height is given.
class UIInputTextXL : public TessaroUI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Label = {};
        QString Input = {};
        bool SupportRichTextLabel = false;
        std::optional<float> Height = {}; // points
        FieldRow::EndEdit OnEndEdit = {};
        FieldRow::ValueChanged OnValueChanged = {};
        bool EmailCheck = false; // for e-mail addresses: shows whether the text is valid
        std::function<void(QString, bool valid)> OnEmailCheck = {}; // called after editing
        std::optional<InputField::ContentType> contentType = {};    // ignored with EmailCheck
    };
    static UIInputTextXL *Load(const Arguments &arguments);

    InputField *AInputTXT() const { return FieldRow(node()).input(); }
    QString InputText() const { return AInputTXT()->text(); }
    void SetInputText(const QString &text) { AInputTXT()->setText(text); }
};
