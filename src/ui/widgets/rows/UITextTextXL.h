#pragma once

#include "device/Sprite.h"
#include "input/Button.h"
#include "tree/TextAnchor.h"
#include "widgets/TessaroUIBase.h"

#include <QColor>
#include <any>

// The row that most forms and detail views are made of: a label, a value, and a drop-down arrow where the
// value is chosen from a list.
class UITextTextXL : public TessaroUI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Left = {};
        QString Right = {};
        std::optional<TextAnchor> AlignmentLeft = {}, AlignmentRight = {};
        std::optional<QColor> ColorLeft = {}, ColorRight = {};
        Sprite Icon = {}; // at the right end
        std::function<void(UITextTextXL *)> OnClick = {};
        bool ShowDropdown = false;
        bool SupportRichTextL = false, SupportRichTextR = true;
        bool QR = false;  // the record has a QR label
        bool DEL = false; // the record was deleted
        std::optional<std::pair<Sprite, QColor>> IconLeft = {};
        std::any tagItem = {};
    };
    static UITextTextXL *Load(const Arguments &arguments);

    std::any TagItem;                                           // of the page
    Button *BTN() const { return node()->component<Button>(); } // only with OnClick
    void AddOnClick(std::function<void()> Action) { BTN()->onClick.add(std::move(Action)); }

    QString LeftTXT() const;
    void SetLeftTXT(const QString &text);
    QString RightTXT() const;
    void SetRightTXT(const QString &text);

    // The page opens and closes its picker; the arrow turns with it.
    bool OpenDropdown() const { return m_openDropdown; }
    void SetOpenDropdown(bool open);

private:
    Ref<Node> m_dropdown;
    bool m_openDropdown = false;
};
