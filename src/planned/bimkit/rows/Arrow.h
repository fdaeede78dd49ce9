#pragma once

#include "bimkit/kit/StyleOptions.h"

namespace ui_corvane {

// The optional arrow at the end of a row.
class Arrow {
public:
    using Options = QList<ArrowOption>;

    void show(Node *container, bool show);
    bool style(const Options &options) const; // false if the row has no arrow

private:
    Ref<Node> m_node;
};

} // namespace ui_corvane
