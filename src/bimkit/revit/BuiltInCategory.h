#pragma once

// The category of a building component. The members are listed in resources/revit/.
enum class BuiltInCategory {
#define MEMBER(Name, Number) Name = Number,
#include <revit/BuiltInCategory.list>
#undef MEMBER
};
