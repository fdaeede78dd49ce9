#pragma once

#include "platform/rect/LayoutElement.h"
#include "platform/rect/VerticalLayoutGroup.h"

// A column of rows in which labels and values stand below each other, each in letters of one size. Labels get
// more than their least width only where one needs it to stay on its line.
class TableLayoutGroup : public VerticalLayoutGroup {
    Q_OBJECT

public:
    void arrange(Axis axis) override;

private:
    QList<Node *> cells(LayoutElement::Cell kind) const;
    void shareWidth() const;
    static void shareLetters(const QList<Node *> &cells);
};
