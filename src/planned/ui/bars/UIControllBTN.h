#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

#include <QColor>

class Button;

// A button in a bar with an icon, a text or both.
class UIControllBTN : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        ::Sprite Icon = {};
        QString Text = {};
        std::function<void(UIControllBTN *)> OnClick = {};
        std::optional<QColor> IconColor = {}, MainColor = {};
        bool Interactable = true;
        bool SupportRichText = false;
        QString ID = {};
    };
    static UIControllBTN *Load(const Arguments &arguments);

    std::function<void(UIControllBTN *)> OnClick;

    Sprite Icon() const;
    void SetIcon(const Sprite &icon);
    QString Text() const { return m_OriginalTXT; }
    void SetText(const QString &text);
    void SetDirty(bool Dirty); // adds an asterisk to the text until the next SetText()
    bool Interactable() const;
    void SetInteractable(bool interactable);
    int FontSize() const; // points
    void SetFontSize(int points);
    QColor MainColor() const; // colour of the background
    void SetMainColor(const QColor &color);
    QColor IconColor() const;
    void SetIconColor(const QColor &color);

protected:
    void onCreate() override;

private:
    Button *BTN() const;
    Node *icon() const;
    Node *label() const;

    QString m_OriginalTXT;
};
