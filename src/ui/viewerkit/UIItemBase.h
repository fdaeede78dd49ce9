#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/notifications/WelmarUIBase.h"

#include <QColor>

// A row of the viewer's menu. Its texts are children with the names "Text", "TextL", "Title" and so on.
class UIItemBase : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    UIItemBase() = default;

    enum class TypeEnum { none, TextLR, Text, Lable, Button, InputField, Image, TitleSub, Switch };
    enum class StyleEnum { none, arrowR, arrowD, info, arrowM, arrowS, on_off }; // mark at the right end

    struct Button {
        QString Text = {};
        StyleEnum Style = StyleEnum::none;
        TextAnchor Alignment = TextAnchor::MiddleCenter;
        std::optional<QColor> TextColor = {}, MainColor = {};
        std::function<void()> OnClick = {};
        std::function<void(UIItemBase *)> OnClick_Response = {};
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> PreferredHeight = {}; // points
        bool SupporRichText = false;
        QString ID = {};
        bool Interactable = true;
    };
    static UIItemBase *Load_Button(const Button &arguments);

    struct TextRow { // Load_Text and Load_Lable
        QString Text = {};
        float Bottom = 7; // points below the text of a heading
        StyleEnum Style = StyleEnum::none;
        std::optional<TextAnchor> Alignment = {}; // by default centred, for headings at the lower left
        std::optional<QColor> TextColor = {}, MainColor = {};
        bool SupportRichText = false;
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> Height = {};          // points
        std::optional<float> PreferredHeight = {}; // points, only for headings
        QString ID = {};
    };
    static UIItemBase *Load_Text(const TextRow &arguments);
    static UIItemBase *Load_Lable(TextRow arguments); // a heading: gray text without a background
    static UIItemBase *Load_Space(float Height = 29, const QString &ID = {});

    TypeEnum Type() const { return m_type; }
    QString Text() const { return text("Text"); }
    void SetText(const QString &text) { setText("Text", text); }
    void SetLable(const QString &text); // only changes headings
    QColor Color() const { return color("Text"); }
    void SetColor(const QColor &color) { setColor("Text", color); }
    QColor MainColor() const;
    void SetMainColor(const QColor &color);
    Sprite Icon() const; // empty if the row was created without an icon; SetIcon() has no effect then
    void SetIcon(const Sprite &icon);
    QColor IconColor() const;
    void SetIconColor(const QColor &color);
    bool Interactable() const;
    void SetInteractable(bool interactable);

    // Arguments that all kinds of rows have in common.
    struct Look {
        std::optional<QColor> MainColor = {};
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> Height = {};
        QString ID = {};
        StyleEnum Style = StyleEnum::none;
        TextAnchor Alignment = TextAnchor::MiddleLeft; // alignment of the texts beside the icon
    };
    struct TextLook {
        QString Text = {};
        std::optional<TextAnchor> Alignment = {};
        std::optional<QColor> Color = {};
        bool SupportRichText = false;
    };

protected:
    explicit UIItemBase(TypeEnum type) : m_type(type) {}

    QString text(const QString &part) const;
    void setText(const QString &part, const QString &text);
    QColor color(const QString &part) const; // white if there is no such part
    void setColor(const QString &part, const QColor &color);

    void addPart(const QString &name);
    void setPreferredHeight(float points);
    void setLook(const Look &look, const QStringList &texts); // moves these texts to make room for the icon
    void fill(const QString &part, const TextLook &text);

private:
    TypeEnum m_type = TypeEnum::none;
};
