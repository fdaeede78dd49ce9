#pragma once

// Further enumerations of a building model. Their members are listed in resources/revit/planned.tsv.
#define ENUMERATION(Name, ...) enum class Name { __VA_ARGS__ };
#define MEMBER(Name, Number) Name = Number,
#include <revit/Planned.list>
#undef MEMBER
#undef ENUMERATION
