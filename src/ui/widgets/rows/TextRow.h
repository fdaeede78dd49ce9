#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "platform/tree/Node.h"

#include <QColor>

// What the rows of label and value share: a tree with "TextLeft" and "TextRight", to which factories add the
// rest from templates of its own, since most rows have none of it.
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

    void addIcon(const Sprite &sprite) const; // at the right end; the texts keep clear of it
    void addIconLeft(const Sprite &sprite, const QColor &color) const;
    Node *addDropdown() const;
    void addMarks(bool qr, bool deleted) const; // behind the value, or below a narrow one
    void dropValue() const;                     // the label gets its room

private:
    Node *add(const QString &part) const;

    Node *m_row;
};
