#include "planned/bimkit/pages/ui_group_title.h"

#include "bimkit/kit/ui_helper.h"

void ui_corvane::ui_group_title::SetTime(const DateTime &time)
{
    m_time = time;
    SetTimeText(time.toString(u"yyyy-MM-dd HH:mm:ss ") + ui_helper::Weekday(time));
}
