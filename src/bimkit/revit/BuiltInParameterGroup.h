#pragma once

// The group in which a parameter is listed. The members are listed in resources/revit/.
enum class BuiltInParameterGroup {
#define MEMBER(Name, Number) Name = Number,
#include <revit/BuiltInParameterGroup.list>
#undef MEMBER
};
