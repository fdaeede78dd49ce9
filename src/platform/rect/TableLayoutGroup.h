#pragma once

#include "platform/rect/LayoutElement.h"
#include "platform/rect/VerticalLayoutGroup.h"

// A column of rows that aligns their labels and values, each with one font size. The label column is wider
// than its minimum only if a label would otherwise need a second line.
class TableLayoutGroup : public VerticalLayoutGroup {
    Q_OBJECT

public:
    void arrange(Axis axis) override;

private:
    QList<Node *> cells(LayoutElement::Cell kind) const;
    void shareWidth() const;
    static void shareLetters(const QList<Node *> &cells, double least);
};
