/*
 * Declares a header button that consists of a text, with optional settings that Load applies to
 * its label.
 */
#pragma once

#include "platform/rect/TextAnchor.h"
#include "ui/widgets/buttons/UIStatusBarItem.h"

#include <QColor>

// A text button in a page's header, such as the one that confirms a form.
class UIStatusBarItem_Text : public UIStatusBarItem {
    Q_OBJECT

public:
    // The order matters: the values 0 to 3 are combined as bits, with Bold as 1 and Italic as 2.
    enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };

    struct Arguments {
        QString Text = {};
        std::optional<TextAnchor> Alignment = {};
        // If empty, the label keeps its font; Normal removes bold and italic.
        std::optional<UIStatusBarItem_Text::FontStyle> FontStyle = {};
        std::optional<QColor> Color = {};
        bool IsActive = true;
        std::function<void(UIStatusBarItem_Text *)> OnClick = {};
        bool Interactable = true;
        bool IsVisible = true;
    };
    static UIStatusBarItem_Text *Load(const Arguments &arguments);

    std::function<void(UIStatusBarItem_Text *)> OnClick;

protected:
    void onCreate() override;
};
