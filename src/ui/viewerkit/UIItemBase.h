#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/viewerkit/WelmarUIBase.h"

#include <QColor>

// A row of the viewer's menu.
class UIItemBase : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    enum class StyleEnum { none = 0, arrowR = 1, arrowS = 5 }; // the mark at its right end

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

    QString Text() const;
    void SetText(const QString &text);
    QColor MainColor() const;
    void SetMainColor(const QColor &color);
    Sprite Icon() const; // none on a row that was made without
    void SetIcon(const Sprite &icon);
    bool Interactable() const;
    void SetInteractable(bool interactable);

private:
    void addPart(const QString &name);
};
