/*
 * Describes a row by the texts "TextL" and "TextR", which the getters and setters look up by name
 * in the base. Load_TextLR creates a plain row from the arguments; a derived row loads its own
 * template and passes the same arguments to fillTexts.
 */
#pragma once

#include "ui/viewerkit/UIItemBase.h"

// A row with a text at the left and one at the right.
class UIItem_TextLR : public UIItemBase {
    Q_OBJECT

public:
    UIItem_TextLR() : UIItemBase(TypeEnum::TextLR) {}

    struct Arguments {
        QString TextL = {}, TextR = {};
        std::optional<QColor> MainColor = {};
        bool SupportRichTextL = false, SupportRichTextR = false;
        StyleEnum Style = StyleEnum::none;
        // UIItem_TextLR_Dropdown calls both this and OnClick_Response, in this order.
        std::function<void()> OnClick = {};
        std::function<void(UIItem_TextLR *)> OnClick_Response = {}; // not called if there is an OnClick
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> Height = {}; // points
        std::optional<QColor> TextLColor = {}, TextRColor = {};
        QString ID = {};
    };
    static UIItem_TextLR *Load_TextLR(const Arguments &arguments);

    QString Left_Text() const { return text("TextL"); }
    void SetLeft_Text(const QString &text) { setText("TextL", text); }
    QColor Left_Color() const { return color("TextL"); }
    void SetLeft_Color(const QColor &color) { setColor("TextL", color); }
    QString Right_Text() const { return text("TextR"); }
    void SetRight_Text(const QString &text) { setText("TextR", text); }
    QColor Right_Color() const { return color("TextR"); }
    void SetRight_Color(const QColor &color) { setColor("TextR", color); }

protected:
    // For the loaders, once the template is loaded. The text at the right becomes gray if the
    // arguments have no color for it.
    void fillTexts(const Arguments &arguments);
};
