#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/fields/FieldRow.h"

// An input field for one line, between a label and a second text.
class UIInputTextLRXL : public TessaroUI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Label = {};
        QString Right = {};
        QString Input = {};
        bool SupportRichTextLabel = false;
        std::optional<float> Height = {}; // points
        FieldRow::EndEdit OnEndEdit = {};
    };
    static UIInputTextLRXL *Load(const Arguments &arguments);

    InputField *AInputTXT() const { return FieldRow(node()).input(); }
    QString InputText() const { return AInputTXT()->text(); }
    void SetInputText(const QString &text) { AInputTXT()->setText(text); }
};
