#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QColor>
#include <any>

// The base of rows that can be tapped and can open a picker.
class DropdownRow : public TessaroUI::UIBase {
    Q_OBJECT

public:
    std::any TagItem;                                           // data of the page
    Button *BTN() const { return node()->component<Button>(); } // null if the row can't be tapped
    void AddOnClick(std::function<void()> Action);

    QString LeftTXT() const;
    void SetLeftTXT(const QString &text);

    // Rotates the arrow. The page opens and closes the picker itself.
    bool OpenDropdown() const { return m_openDropdown; }
    void SetOpenDropdown(bool open);

protected:
    virtual Node *label() const;

    template<class Row, class Arguments> static void addParts(Row *row, const Arguments &arguments)
    {
        row->addIcons(arguments.Icon, arguments.IconLeft);
        if (arguments.OnClick)
            row->AddOnClick([row, OnClick = arguments.OnClick] { OnClick(row); });
        if (arguments.ShowDropdown)
            row->addDropdown();
        row->TagItem = arguments.tagItem;
    }

private:
    void addIcons(const Sprite &right, const std::optional<std::pair<Sprite, QColor>> &left) const;
    void addDropdown();

    Ref<Node> m_dropdown;
    bool m_openDropdown = false;
};
