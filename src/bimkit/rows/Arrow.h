#pragma once

#include "bimkit/kit/StyleOptions.h"

namespace ui_corvane {

// The mark at the end of a row that has one.
class Arrow {
public:
    using Options = QList<ArrowOption>;

    void show(Node *container, bool show);
    bool style(const Options &options) const; // false without an arrow

private:
    Ref<Node> m_node;
};

} // namespace ui_corvane
