#pragma once

#include "platform/rect/TextAnchor.h"
#include "ui/widgets/rows/DropdownRow.h"

// The standard row of forms and detail views: a label, a value, and an arrow if the value is selected from a
// list.
class UITextTextXL : public DropdownRow {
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

    QString RightTXT() const;
    void SetRightTXT(const QString &text);
};
