#pragma once

#include "bimkit/rows/ui_item.h"

namespace ui_corvane {

// The row above a page.
class ui_page_head : public ui_item {
    Q_OBJECT

public:
    QString ParentPage() const { return m_page; } // its id

private:
    friend class ui_page;

    QString m_page;
};

} // namespace ui_corvane
