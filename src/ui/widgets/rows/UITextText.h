#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/input/Button.h"
#include "platform/rect/TextAnchor.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

// A label with its value.
class UITextText : public TessaroUI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Left = {}; // if empty, the value uses the whole row
        QString Right = {};
        std::optional<TextAnchor> AlignmentLeft = {}, AlignmentRight = {};
        std::optional<QColor> ColorLeft = {}, ColorRight = {};
        Sprite Icon = {}; // at the right end
        std::function<void()> OnClick = {};
        std::function<void(UITextText *)> OnClick2 = {}; // called with the row
        bool SupportRichTextL = false, SupportRichTextR = false;
    };
    static UITextText *Load(const Arguments &arguments);

    Button *BTN() const { return node()->component<Button>(); } // null without OnClick
};
