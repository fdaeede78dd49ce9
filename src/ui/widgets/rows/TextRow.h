#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "platform/tree/Node.h"

#include <QColor>

// Common code of rows with label and value. Their nodes contain "TextLeft" and "TextRight". Other parts have
// templates of their own and are only added where needed.
class TextRow {
public:
    struct Text {
        QString text;
        bool richText = false;
        std::optional<TextAnchor> anchor = {};
        std::optional<QColor> color = {};
    };

    explicit TextRow(Node *row) : m_row(row) {}
    Node *left() const { return m_row->child("TextLeft"); }
    Node *right() const;
    void setTexts(const Text &left, const Text &right) const;

    void addIcon(const Sprite &sprite) const; // at the right end; leaves room beside the texts
    void addIconLeft(const Sprite &sprite, const QColor &color) const;
    Node *addDropdown() const;
    void addMarks(bool qr, bool deleted) const; // after the value, or below it if there is little room
    void dropValue() const;                     // removes the value, so that the label can use its space

private:
    Node *add(const QString &part) const;

    Node *m_row;
};
