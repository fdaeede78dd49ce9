#pragma once

#include "platform/data/DateTime.h"
#include "platform/tree/Templates.h"

class UIUtility {
public:
    // Creates a widget of the viewer family from the template "UI/" + its class. Null if there is no such
    // template.
    template<class T> static T *Load() { return Templates::load<T>("UI/" + Templates::nameOf<T>()); }

    // In the current language: "2021/03/05 Fri PM 03:04:09", "Fri". Empty for an unset date.
    static QString To__yyyyMMdd_ddd_tt_hhmmss(const DateTime &DT, bool ShowTime = true);
    static QString Weekday(const DateTime &DT);

    static QString ToString_Other(const QString &STR); // replaces an empty name by "not classified"
};
