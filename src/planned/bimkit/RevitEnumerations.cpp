#include "planned/bimkit/RevitEnumerations.h"

#include "bimkit/revit/RevitDictionary.h"

#define ENUMERATION(Name, ...)                                                                               \
    QString RevitDictionary::GetText(Name value)                                                             \
    {                                                                                                        \
        static constexpr Member members[] = {__VA_ARGS__};                                                   \
        return text(#Name, members, int(value));                                                             \
    }
#define MEMBER(Name, Number) {Number, #Name},
#include <revit/Planned.list>
#undef MEMBER
#undef ENUMERATION
