/*
 * Declares a message row that keeps one time value and shows it in two texts. The stored value is
 * what the getter returns, so nobody has to parse the texts.
 */
#pragma once

#include "bimkit/rows/ui_item.h"
#include "platform/data/DateTime.h"

namespace ui_corvane {

// A message with its day and time.
class ui_msg_cell : public ui_item {
    Q_OBJECT
    Q_PROPERTY(ui_corvane::ui_fix_text *date MEMBER DateTxt)
    Q_PROPERTY(ui_corvane::ui_fix_text *time MEMBER TimeTxt)

public:
    ::DateTime DateTime() const { return m_dateTime; }
    // Both text members must be set before this runs.
    void SetDateTime(const ::DateTime &time);

    struct Attribute : ui_item::Attribute {
        static AttributeOption DateTime(const ::DateTime &time)
        {
            return {188, &ui_msg_cell::SetDateTime, time};
        }
    };

private:
    ui_fix_text *DateTxt = nullptr, *TimeTxt = nullptr;
    ::DateTime m_dateTime;
};

} // namespace ui_corvane
