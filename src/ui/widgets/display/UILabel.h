/*
 * Declares a clickable heading that is built from one set of arguments and whose text can be
 * replaced later.
 */
#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "ui/widgets/UIClickable.h"

#include <QColor>

// The heading of a section.
class UILabel : public UIClickable {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {};
        TextAnchor Alignment = TextAnchor::MiddleLeft;
        std::optional<QColor> TextColor = {};
        // For the heading's own node, not its text.
        std::optional<QColor> Color = {};
        std::optional<float> Height = {}; // points
        // Used only together with Height.
        bool FixScale = false;
        std::function<void()> OnClick = {};
        std::optional<std::pair<Sprite, QColor>> Icon = {};
        bool SupportRickText = false;
    };
    static UILabel *Load(const Arguments &arguments);

    QString Text() const;
    void SetText(const QString &text);
};
