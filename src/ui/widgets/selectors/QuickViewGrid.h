#pragma once

#include "platform/tree/Component.h"

#include <QColor>

using QuickViews = QList<std::pair<QString, QColor>>; // a text and the colour of its state

// Tags beside each other in its node's row. They share the width of the screen.
class QuickViewGrid : public Component {
    Q_OBJECT
    Q_PROPERTY(int margin MEMBER m_margin)
    Q_PROPERTY(bool tagsGrow MEMBER m_tagsGrow)

public:
    void Show(const QuickViews &views); // and nothing of former ones

private:
    void share(const QuickViews &views) const;

    int m_margin = 0;        // points of the width that they leave free
    bool m_tagsGrow = false; // with the user's size, where the spaces round them don't
};
