#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

// The main action of a list page. It floats at the lower right of its parent, above all other children.
class UIBottomButton : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER IMG)
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *redDot MEMBER m_redDot)

public:
    struct Arguments {
        ::Sprite Sprite = {};
        QString Text = {};
        std::function<void()> OnClick = {};
        std::optional<float> WidthPT = {};
        bool RedDot = false;
    };
    static UIBottomButton *Load(const Arguments &arguments);

    Button *BTN() const { return node()->component<Button>(); }
    QString Text() const;
    void SetText(const QString &text);
    ::Sprite Sprite() const;
    void SetSprite(const ::Sprite &sprite);
    bool RedDot() const; // a badge on its corner
    void SetRedDot(bool show);

    bool IsVisible() const override { return IsActive(); }
    void SetIsVisible(bool visible) override { SetIsActive(visible); }

protected:
    void onCreate() override;

private:
    void fit();

    float m_least = 100; // points
    Node *IMG = nullptr;
    Node *TXT = nullptr;
    Node *m_redDot = nullptr;
};
