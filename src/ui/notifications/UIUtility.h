#pragma once

#include "platform/data/DateTime.h"
#include "platform/tree/Templates.h"

class UIUtility {
public:
    // A new widget of the viewer's family, made from the template "UI/" + its class; null when there is none.
    template<class T> static T *Load() { return Templates::load<T>("UI/" + Templates::nameOf<T>()); }

    // In the language of the app: "2021/03/05 Fri PM 03:04:09", "Fri". Without a date nothing.
    static QString To__yyyyMMdd_ddd_tt_hhmmss(const DateTime &DT, bool ShowTime = true);
    static QString Weekday(const DateTime &DT);

    static QString ToString_Other(const QString &STR); // "not classified" in place of an empty name
};
