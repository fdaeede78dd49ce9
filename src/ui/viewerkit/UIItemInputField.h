#pragma once

#include "platform/input/InputField.h"
#include "ui/viewerkit/UIItemBase.h"

// A row in which something is typed.
class UIItemInputField : public UIItemBase {
    Q_OBJECT

public:
    UIItemInputField() : UIItemBase(TypeEnum::InputField) {}

    enum LineTypeEnum { SingleLine, MultiLineSubmit, MultiLineNewline }; // what Enter does in several lines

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
        QString TextR = {}; // behind the box, such as a unit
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

    void OnEndEdit(); // tells what is in it, as the end of an edit does

private:
    void setHeight(float points); // of several lines at least
    InputField *input() const { return node()->componentBelow<InputField>(); }

    std::function<void(const QString &)> m_onEndEdit;
};
