#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/fields/FieldRow.h"

// A label with a text box: several lines that grow with the text, or one line when it gets a height.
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
        bool EmailCheck = false; // an e-mail address, which is shown as valid or not
        std::function<void(QString, bool valid)> OnEmailCheck = {}; // after each edit
        std::optional<InputField::ContentType> contentType = {};    // not with EmailCheck
    };
    static UIInputTextXL *Load(const Arguments &arguments);

    InputField *AInputTXT() const { return FieldRow(node()).input(); }
    QString InputText() const { return AInputTXT()->text(); }
    void SetInputText(const QString &text) { AInputTXT()->setText(text); }
};
