/*
 * Declares a header button made of an icon and a badge, whose arguments are applied once by Load.
 */
#pragma once

#include "platform/graphics/Sprite.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

#include <QColor>

// An icon button in a page's header. The red dot marks an active filter.
class UIStatusBarItem_Icon : public UIStatusBarItem {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER m_icon)
    Q_PROPERTY(Node *redDot MEMBER m_redDot)

public:
    struct Arguments {
        ::Sprite Sprite = {};
        std::optional<QColor> Color = {};
        // Goes to SetIsActive, whereas IsVisible goes to SetIsVisible, which fades the button and
        // sets whether it blocks touches.
        bool IsActive = true;
        std::function<void(UIStatusBarItem_Icon *)> OnClick = {};
        bool Interactable = true;
        bool IsVisible = true;
        bool RedDot = false;
    };
    static UIStatusBarItem_Icon *Load(const Arguments &arguments);

    // May be empty, in which case a tap does nothing here.
    std::function<void(UIStatusBarItem_Icon *)> OnClick;
    ::Sprite Sprite() const;
    void SetSprite(const ::Sprite &sprite);
    bool RedDot() const;
    void SetRedDot(bool show);

protected:
    void onCreate() override;

private:
    // Like the red dot's node, this is set through its property and must be there before Load
    // fills it.
    Node *m_icon = nullptr;
    Node *m_redDot = nullptr;
};
