/*
 * Declares a page that holds a shared list of headings with times and turns its records into rows
 * through two overrides.
 */
#pragma once

#include "planned/bimkit/pages/ui_loop_page.h"
#include "platform/data/DateTime.h"

#include <memory>

namespace ui_corvane {

// A long list of messages with their times.
class ui_msg_page : public ui_loop_page {
    Q_OBJECT

public:
    struct Data {
        QString ui_headtext;
        DateTime time;
    };
    using List = std::shared_ptr<QList<Data>>;

    using ui_loop_page::AddChild;
    // The list is shared and not copied, so later edits by the caller reach the page's records.
    void AddChild(const List &L_Data);

protected:
    ui_item *makeCell(const QString &ui_id) override;
    void fillCell(ui_item *cell, int record, bool isAnother) override;

private:
    List m_data;
};

} // namespace ui_corvane
