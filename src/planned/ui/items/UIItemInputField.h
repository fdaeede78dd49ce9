#pragma once

#include "platform/input/InputField.h"
#include "ui/viewerkit/UIItemBase.h"

// A row with an input field.
class UIItemInputField : public UIItemBase {
    Q_OBJECT

public:
    UIItemInputField() : UIItemBase(TypeEnum::InputField) {}

    enum LineTypeEnum { SingleLine, MultiLineSubmit, MultiLineNewline }; // for several lines, what Enter does

    struct Arguments {
        QString Text = {}, Placeholder = {}, InputText = {};
        std::optional<QColor> InputTextColor = {};
        InputField::ContentType ContentType = InputField::Standard;
        TextAnchor Alignment = TextAnchor::MiddleLeft;
        std::optional<QColor> TextColor = {};
        bool SupportRichText = false;
        std::optional<QColor> MainColor = {};
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> Height = {}; // points
        std::function<void(const QString &)> OnEndEdit = {};
        QString TextR = {}; // text after the field, such as a unit
        QString ID = {};
        LineTypeEnum LineType = SingleLine;
        TextAnchor AlignmentInputField = TextAnchor::MiddleLeft;
        bool Interactable = true;
    };
    static UIItemInputField *Load_InputField(const Arguments &arguments);

    QString GetInput() const { return input()->text(); }
    QString InputText() const { return input()->text(); }
    void SetInputText(const QString &text) { input()->setText(text); }
    InputField::ContentType ContentType() const { return input()->contentType(); }
    void SetContentType(InputField::ContentType type) { input()->setContentType(type); }
    QString Placeholder() const;
    void SetPlaceholder(const QString &text);

    void OnEndEdit(); // calls the callback with the current text, as after editing

private:
    void setHeight(float points); // for several lines, the minimum
    InputField *input() const { return node()->componentBelow<InputField>(); }

    std::function<void(const QString &)> m_onEndEdit;
};
