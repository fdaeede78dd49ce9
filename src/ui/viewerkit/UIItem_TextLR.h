/*
 * Declares a row that holds two texts, which are filled from one set of arguments when it loads
 * and can be read or replaced later.
 */
#pragma once

#include "ui/viewerkit/UIItemBase.h"

// A row with a text at each end.
class UIItem_TextLR : public UIItemBase {
    Q_OBJECT

public:
    struct Arguments {
        QString TextL = {}, TextR = {};
        std::optional<QColor> MainColor = {};
        bool SupportRichTextL = false, SupportRichTextR = false;
        StyleEnum Style = StyleEnum::none;
        std::function<void()> OnClick = {};
        // It is handed a row, so one handler can serve several rows and tell them apart.
        std::function<void(UIItem_TextLR *)> OnClick_Response = {}; // unless there is an OnClick
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
        std::optional<float> Height = {}; // points
        std::optional<QColor> TextLColor = {}, TextRColor = {};
        QString ID = {};
    };
    static UIItem_TextLR *Load_TextLR(const Arguments &arguments);

    // Getter and setter must name the same child, "TextL" here and "TextR" below.
    QString Left_Text() const { return text("TextL"); }
    void SetLeft_Text(const QString &text) { setText("TextL", text); }
    QString Right_Text() const { return text("TextR"); }
    void SetRight_Text(const QString &text) { setText("TextR", text); }

protected:
    void fillTexts(const Arguments &arguments);
};
