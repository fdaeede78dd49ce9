#pragma once

// The meaning of a parameter. The members are listed in resources/revit/.
enum class BuiltInParameter {
#define MEMBER(Name, Number) Name = Number,
#include <revit/BuiltInParameter.list>
#undef MEMBER
};
