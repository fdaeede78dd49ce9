/*
 * Splits one time into a day text and a clock text that ends with the weekday.
 */
#include "planned/bimkit/rows/ui_msg_cell.h"

#include "bimkit/kit/ui_helper.h"

void ui_corvane::ui_msg_cell::SetDateTime(const ::DateTime &time)
{
    m_dateTime = time;
    DateTxt->SetText(time.toString(u"yyyy/MM/dd"));
    TimeTxt->SetText(time.toString(u"HH:mm:ss ") + ui_helper::Weekday(time));
}
