#pragma once

#include "platform/tree/Component.h"

#include <QColor>

using QuickViews = QList<std::pair<QString, QColor>>; // a text and the colour of its state

// A row of tags that share the width of the screen.
class QuickViewGrid : public Component {
    Q_OBJECT
    Q_PROPERTY(int margin MEMBER m_margin)
    Q_PROPERTY(bool tagsGrow MEMBER m_tagsGrow)

public:
    void Show(const QuickViews &views); // replaces the previous tags

private:
    void share(const QuickViews &views) const;

    int m_margin = 0;        // free width in points
    bool m_tagsGrow = false; // tags follow the user's scale, although the space around them doesn't
};
