/*
 * Describes a row by two named texts, "Title" and "Sub". The class stores nothing itself: each
 * getter and setter passes one of these names to the base, so the loaded row must know both.
 */
#pragma once

#include "ui/viewerkit/UIItemBase.h"

// A row with a title and a smaller line below it.
class UIItemTitleSub : public UIItemBase {
    Q_OBJECT

public:
    UIItemTitleSub() : UIItemBase(TypeEnum::TitleSub) {}

    // Every member has a default, so a caller can name just the ones it needs, in the order
    // declared here.
    struct Arguments {
        QString Title = {}, Subtitle = {};
        StyleEnum Style = StyleEnum::none;
        bool SupportRichText_Title = false, SupportRichText_SubTitle = false;
        // An empty optional means that no color was given, which differs from a transparent one.
        std::optional<QColor> TextColor_Title = {}, TextColor_SubTitle = {}, MainColor = {};
        std::function<void()> OnClick = {};
        ::Sprite Icon = {};
        std::optional<QColor> IconColor = {};
    };
    static UIItemTitleSub *Load_TitleSub(const Arguments &arguments);

    QString Title() const { return text("Title"); }
    void SetTitle(const QString &title) { setText("Title", title); }
    QColor TitleColor() const { return color("Title"); }
    void SetTitleColor(const QColor &color) { setColor("Title", color); }
    QString Sub() const { return text("Sub"); }
    void SetSub(const QString &subtitle) { setText("Sub", subtitle); }
    QColor SubColor() const { return color("Sub"); }
    void SetSubColor(const QColor &color) { setColor("Sub", color); }
};
